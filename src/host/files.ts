/**
 * Files that the member chooses on the device, and showing files. A browser opens its file choice
 * only within the tap: await nothing between the tap and a `choose…`.
 */
import { coverPages } from './covers'
import { nameLibraryParts } from './focus'

const LONGEST_SIDE = 1920
const QUALITY = 0.8
const DOUBLE_TAP = 1000

export type Source = 'album' | 'camera'

/**
 * An empty list is the answer of a member who leaves the choice. Browsers before Chromium 113 and
 * Safari 16.4 don't tell of that, and give none.
 */
export function choosePictures(options: { many?: boolean; source?: Source } = {}): Promise<File[]> {
  return choose('image/*', options)
}

export function chooseVideo(options: { source?: Source } = {}): Promise<File[]> {
  return choose('video/*', options)
}

/** Offers documents of these extensions, or of any kind. */
export function chooseDocument(extensions: readonly string[] = []): Promise<File[]> {
  return choose(extensions.map((extension) => `.${extension}`).join(','))
}

/** The choices without an answer. Held by nothing, their fields could be gone before it comes. */
const unanswered = new Set<HTMLInputElement>()
let lastOpened = 0

function choose(
  accept: string,
  { many = false, source }: { many?: boolean; source?: Source } = {},
): Promise<File[]> {
  if (Date.now() - lastOpened < DOUBLE_TAP) return Promise.resolve([])
  lastOpened = Date.now()
  return new Promise((resolve) => {
    const input = document.createElement('input')
    input.type = 'file'
    input.accept = accept
    input.multiple = many
    if (source === 'camera') input.setAttribute('capture', 'environment')

    const finish = () => {
      unanswered.delete(input)
      lastOpened = 0
      resolve([...(input.files ?? [])])
    }
    input.addEventListener('change', finish)
    input.addEventListener('cancel', finish)
    unanswered.add(input)
    input.click()
  })
}

/** A picture small enough for a slow network. What can't be read or wouldn't shrink stays as it is. */
export async function compressImage(file: File): Promise<File> {
  const picture = await decoded(file)
  if (!picture) return file
  const scale = Math.min(1, LONGEST_SIDE / Math.max(picture.naturalWidth, picture.naturalHeight))
  const canvas = document.createElement('canvas')
  canvas.width = Math.round(picture.naturalWidth * scale)
  canvas.height = Math.round(picture.naturalHeight * scale)
  const pen = canvas.getContext('2d')
  if (!pen) return file
  // JPEG knows no transparency and would turn it black.
  pen.fillStyle = '#fff'
  pen.fillRect(0, 0, canvas.width, canvas.height)
  pen.drawImage(picture, 0, 0, canvas.width, canvas.height)
  const small = await new Promise<Blob | null>((resolve) =>
    canvas.toBlob(resolve, 'image/jpeg', QUALITY),
  )
  if (!small || small.size >= file.size) return file
  return new File([small], file.name.replace(/(\.\w+)?$/, '.jpg'), { type: 'image/jpeg' })
}

/** Null for what this browser can't draw. An `<img>` turns the picture as the camera was held. */
export async function decoded(file: File): Promise<HTMLImageElement | null> {
  const picture = new Image()
  picture.src = URL.createObjectURL(file)
  try {
    await picture.decode()
    return picture
  } catch {
    return null
  } finally {
    URL.revokeObjectURL(picture.src)
  }
}

/** Shows pictures over the whole screen, to swipe and to enlarge. */
export async function previewImage(urls: string[], current = urls[0]): Promise<void> {
  const [{ showImagePreview }] = await Promise.all([
    import('vant/es/image-preview'),
    import('vant/es/image-preview/style'),
  ])
  const preview = showImagePreview({
    images: urls,
    startPosition: Math.max(0, urls.indexOf(current ?? '')),
    closeable: true,
    closeOnPopstate: false,
    onClose: () => uncover(),
  })
  const uncover = coverPages(() => preview?.close())
  setTimeout(nameLibraryParts)
}

/** Kinds that a browser shows without running anything in them. */
const SHOWN = /^(application\/pdf|image\/(png|jpeg|gif|webp)|video\/\w+|text\/plain)$/

/** Shows a document in the browser; what it can't show is saved for the device's own viewer. */
export function openFile(file: Blob, name: string): void {
  // Browsers open a new window only soon after a tap, and a slow download takes longer than that.
  const mayOpenWindow = navigator.userActivation?.isActive ?? true
  if (mayOpenWindow && SHOWN.test(file.type)) followLink(file, { target: '_blank' })
  else saveFile(file, name)
}

/** Puts a file among the downloads of the device. */
export function saveFile(file: Blob, name: string): void {
  followLink(file, { download: name })
}

function followLink(file: Blob, how: { target: string } | { download: string }): void {
  const href = URL.createObjectURL(file)
  Object.assign(document.createElement('a'), { href, ...how }).click()
  setTimeout(() => URL.revokeObjectURL(href), 60_000)
}
