/** The five file services. Each answers an upload in its own way; the files lie in one store. */
import { randomUUID } from 'node:crypto'
import { extname } from 'node:path/posix'
import { Refusal, remembered } from '../../frame.ts'
import type { Answer, Params, Subject } from '../../frame.ts'
import { memberByNumber, signedInMember } from '../members/members.ts'
import { bankName } from './banks.ts'
import { samplePicture } from './samplePictures.ts'

const MOST_BYTES = 30 * 1024 * 1024

const kept = remembered(() => new Map<string, File>())
/** File ids by the member whose picture it is. */
const avatars = remembered(() => new Map<string, string>())

/** Keeps an uploaded file and gives its id, which ends like the file's name. */
export function keep(file: unknown): string {
  if (!(file instanceof File)) throw new Refusal('没有收到文件')
  if (file.size > MOST_BYTES) throw new Refusal('文件不能超过30MB', '413')
  const id = randomUUID() + extname(file.name)
  kept.value.set(id, file)
  return id
}

/** Keeps a file that the platform has made under its own name, and gives its trading reference. */
export function keepTradingFile(file: File): string {
  const place = `/${randomUUID()}/${file.name}`
  kept.value.set(place, file)
  return `/20063/20260105${place}`
}

/** Gives back a file by its id or by a reference that ends in the id. */
export function read(reference: unknown): Response {
  const path = String(reference ?? '')
  // Several references, joined as records hold them, name no file.
  if (/,(\/|https?:)/.test(path)) throw new Refusal('文件不存在', '404')
  const id = path.slice(path.lastIndexOf('/') + 1)
  const file = kept.value.get(path) ?? kept.value.get(id)
  if (file) {
    const name = encodeURIComponent(file.name)
    return new Response(file, {
      headers: {
        'content-type': file.type,
        'content-disposition': `inline; filename*=UTF-8''${name}`,
      },
    })
  }
  if (path.includes('/SAMPLE/')) return samplePicture(id)
  throw new Refusal('文件不存在', '404')
}

const stored = (data: object) => ({ result: '000000', msg: '上传成功', data })

const TRADING = '/platform/torvel-service/upload'

const tradingFiles: Record<string, Answer> = {
  [`${TRADING}/gp`]: ({ file }) => ({ data: { file_name: keep(file) } }),
  [`${TRADING}/gp_read`]: ({ ORDERKEY, file_name, action, TOKEN }) => {
    if (action === 'down' && TOKEN) signedInMember(TOKEN)
    return read(`/${ORDERKEY}/${file_name}`)
  },
  [`${TRADING}/gp_read_path`]: ({ path }) => read(path),

  // Pictures of the chat: the token of an upload becomes a path by MT1003.
  [`${TRADING}/common`]: ({ file }, { member }) => member && stored({ file_token: keep(file) }),
  [`${TRADING}/common_read`]: ({ path }) => read(path),

  // Document pictures of the profile
  [`${TRADING}/open`]: ({ file }, { member }) =>
    member && stored({ values: [{ path: keep(file) }] }),
  [`${TRADING}/read`]: ({ INFOTYPE, path }, caller) =>
    read(path ?? documentPicture(caller.member.profile, INFOTYPE)),

  [`${TRADING}/avatar`]: ({ file }, { member }) => {
    avatars.value.set(member.FIRMID, keep(file))
    return stored({})
  },
  [`${TRADING}/getImg`]: ({ USERID }) => {
    const chosen = avatars.value.get(USERID)
    if (chosen) return read(chosen)
    const member = memberByNumber(USERID)
    return samplePicture(`avatar-${member?.NICKNAME || member?.FIRMNAME || '客'}`)
  },
}

function documentPicture({ IMAGE = [] }: Params, kind: string): string | undefined {
  const pictures = IMAGE as { INFOTYPE: string; LINKURL: string }[]
  return pictures.find(({ INFOTYPE }) => INFOTYPE === kind)?.LINKURL
}

const ADMINISTRATION = '/platform/api/vemra-admin'

const keepForAdministration: Answer = ({ file }) => ({
  data: { url: `/platform/files/${keep(file)}` },
})

const administrationFiles: Record<string, Answer> = {
  [`${ADMINISTRATION}/common/frontupload`]: keepForAdministration,
  [`${ADMINISTRATION}/front/memberInvestAttract/frontUpload`]: keepForAdministration,
  // The records of the samples name their folder too.
  '/platform/files/:id{.+}': ({ id }) => read(`/${id}`),
}

const FINANCE = '/platform/finance/lyjr'
const BANK_LOGO = '0200'

const filesByOwner = new Map<string, Answer>()

/** For a subject whose files are asked for by owner and kind; each kind begins with its module's code. */
export function answerFilesOf(moduleCode: string, answer: Answer): void {
  filesByOwner.set(moduleCode, answer)
}

const sampleOfOwner: Answer = ({ foreignId, attachFlag }) =>
  samplePicture(attachFlag === BANK_LOGO ? `logo-${bankName(foreignId) ?? '银行'}` : foreignId)

/** Attachments, which have a flag and belong to a record, are a subject of their own. */
const financeFiles: Record<string, Answer> = {
  [`${FINANCE}/index/uploadOK`]: ({ imgFile }) => ({
    error: '0',
    url: `/lyjr/np/attachdownload?attachId=${keep(imgFile)}`,
  }),
  [`${FINANCE}/np/download`]: (asked, caller) =>
    (filesByOwner.get(String(asked.attachFlag).slice(0, 2)) ?? sampleOfOwner)(asked, caller),
}

const FOREST = '/platform/forest/linquan'

/** These ids can't name a folder, so those of the samples begin with "sample-". */
const preview: Answer = ({ id }) => read(id.replace(/^sample-/, '/SAMPLE/'))

const forestFiles: Record<string, Answer> = {
  [`${FOREST}/api/application/upload`]: ({ file }) => ({ fileId: keep(file) }),
  [`${FOREST}/api/application/download/:id`]: ({ id }) => read(id),
  [`${FOREST}/preview/:id`]: preview,
  '/platform/keldo-industry-api/preview/:id': preview,
}

export const files: Subject = {
  transactions: {
    MT1003: ({ file_token }) => ({ path: file_token }),
  },
  paths: { ...tradingFiles, ...administrationFiles, ...financeFiles, ...forestFiles },
}
