/**
 * Opens and saves trading files. Their addresses hold the member's token, so the app fetches them
 * itself and hands the browser nothing but the file.
 */
import { $conf } from '@/common/config'
import { Refusal } from '@/common/failures'
import { showLoading, showToast } from '@/host/dialogs'
import { openFile, saveFile } from '@/host/files'
import { download } from '@/host/http'
import { SIGN_IN_ENDED } from '@/services/transports/http'
import { withRenewal } from '@/services/transports/withRenewal'
import { saysSignInEnded } from './endedSignIn'
import { tradingFileAddress } from './uploads'

/** For the few files that are read at another path, or with another token than `AUTH_TOKEN`. */
interface Reading {
  readPath?: string
  token?: () => string
}

const DOWNLOAD_FAILED = '下载失败，请稍后再试'

const failure = (text: string) => new Refusal(text, showToast)

/** Fails with a `Refusal` for `endFailure` to tell. */
export async function openStored(kept: unknown, reading?: Reading): Promise<void> {
  const file = await fetched(kept, reading)
  openFile(file, file.name)
}

/** Saves a file among the downloads of the device and gives its name. Fails as `openStored`. */
export async function saveStored(kept: unknown, reading?: Reading): Promise<string> {
  const file = await fetched(kept, reading)
  saveFile(file, file.name)
  return file.name
}

async function fetched(
  kept: unknown,
  { readPath = $conf.IMG_PATH, token }: Reading = {},
): Promise<File> {
  const parts = typeof kept === 'string' ? kept.replace(/^\//, '').split('/') : []
  const name = parts.at(-1)
  if (!name) throw failure('文件不存在')
  const path = parts.join('/')
  const address = () =>
    parts.length === 4
      ? tradingFileAddress(path, 'action=down&', token?.()).replace($conf.IMG_PATH, readPath)
      : $conf.URL_UPLOAD + path

  const uncover = showLoading('下载中...')
  const answer = await withRenewal(() => download(address()), saysSignInEnded)
    .catch((reason: unknown) => {
      throw failure(reason === SIGN_IN_ENDED ? reason : DOWNLOAD_FAILED)
    })
    .finally(uncover)
  if (answer.status !== 200 || (await saysSignInEnded(answer))) throw failure(DOWNLOAD_FAILED)
  return new File([answer.body], name, { type: answer.body.type })
}
