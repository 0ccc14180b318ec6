/**
 * The files that the app keeps on the device, by the address that they came from. Without a secure
 * connection browsers have no place for them; then there are none.
 * No page uses it.
 */
const SHELF = 'saved-files'
const CREATE_TIME = 'x-create-time'

export interface SavedFile {
  path: string
  /** In bytes. */
  size: number
}

export const savedFiles = {
  async list(): Promise<SavedFile[]> {
    const shelf = await openShelf()
    if (!shelf) return []
    return Promise.all(
      (await shelf.keys()).map(async ({ url }) => ({
        path: url,
        size: (await (await shelf.match(url))?.blob())?.size ?? 0,
      })),
    )
  },
  /** Keeps a file and gives its path; undefined where there is no place for it. */
  async keep(address: string, file: Blob): Promise<string | undefined> {
    const shelf = await openShelf()
    if (!shelf) return undefined
    const headers = { [CREATE_TIME]: String(Date.now()) }
    await shelf.put(address, new Response(file, { headers }))
    return new URL(address, location.href).href
  },
  async read(path: string): Promise<{ file: Blob; createTime: number } | undefined> {
    const kept = await (await openShelf())?.match(path)
    return kept && { file: await kept.blob(), createTime: Number(kept.headers.get(CREATE_TIME)) }
  },
  async remove(path: string): Promise<void> {
    await (await openShelf())?.delete(path)
  },
}

async function openShelf(): Promise<Cache | undefined> {
  return 'caches' in globalThis ? caches.open(SHELF) : undefined
}
