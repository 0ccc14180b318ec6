/** The files that go with a delivery or an objection. Records keep nothing but their stored names. */
import { getFullDate } from '@/common/dates'
import type { StoredFile } from '@/components/files/documents'
import DocumentsField from '@/components/files/DocumentsField.vue'
import { tradingFilesAt } from '@/components/files/uploads'
import type { FileService } from '@/components/files/uploads'
import type { FieldRowOf } from '@/components/rows/rows'

const KIND = 'AUDIT_URL'
const EXTENSIONS = ['pdf', 'jpg', 'jpeg', 'png']

const keysOfNow = () => ({ MODULE: '20063', DATE: getFullDate(), ORDERKEY: String(Date.now()) })

/** Every upload has keys of its own. */
function orderFiles(path: string, fields = {}): FileService {
  const service = () =>
    tradingFilesAt(path, { uploadImgType: EXTENSIONS.join(), ...keysOfNow(), ...fields })
  return { ...service(), send: (file, onProgress) => service().send(file, onProgress) }
}

/** The one names its kind among the form's fields, the other in the address. */
export const voucherFiles = orderFiles('/gp', { extend: KIND })
export const objectionFiles = orderFiles(`/gp?extend=${KIND}`)

const storedNameOf = ({ id }: StoredFile) => id.slice(id.lastIndexOf('/') + 1)

export const storedNames = (fileList: StoredFile[]) => fileList.map(storedNameOf).join(',')

/** The keys of its upload are lost, so a stored name is asked for under those of now. */
export const referenceOf = (storedName: string) =>
  ['', ...Object.values(keysOfNow()), storedName].join('/')

export function filesRow<Form extends { fileList: StoredFile[] }>(
  service: FileService,
  uploadText: string,
): Pick<FieldRowOf<Form>, 'control' | 'props' | 'changed'> {
  return {
    control: DocumentsField,
    props: {
      service,
      uploadText,
      max: 5,
      extensions: EXTENSIONS,
      removable: true,
      openText: '预览',
    },
    changed(form) {
      const names = form.fileList.map(storedNameOf)
      form.fileList = form.fileList.filter((file, at) => names.indexOf(storedNameOf(file)) === at)
    },
  }
}
