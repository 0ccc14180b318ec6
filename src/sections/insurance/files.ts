/** The pictures and documents of applications and claims. All stand in the form's one list `files`. */
import { atRow } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import { openOutside } from '@/host/device'
import AttachmentPictures from '@/sections/finance/attachments/AttachmentPictures.vue'
import AttachmentRow from '@/sections/finance/attachments/AttachmentRow.vue'
import { fileOf, lacksFile, slotName } from '@/sections/finance/attachments/attachments'
import type { PictureSlot } from '@/sections/finance/attachments/attachments'
import { encoded } from '@/services/rest'
import { roots } from '@/services/roots'
import { MODEL_CODE } from './form'
import type { InsuranceForm } from './form'
import { caption } from './rows'
import type { NamedRow } from './rows'

export const FLAG = {
  applicantFront: '00',
  applicantBack: '01',
  applicantLicence: '02',
  authorisation: '03',
  operatorFront: '04',
  operatorBack: '05',
  insuredFront: '06',
  insuredBack: '07',
  insuredLicence: '08',
  applicationForm: '10',
  contract: '12',
  otherMaterials: '16',
}

const path = '/anon/insuranceUpload'

/** Opens a path of the finance file service in the browser. */
export function download(from: string): void {
  openOutside(roots.uploadURLRzdk + from)
}

/** Documents can be added and deleted in every state. */
export function documentsRow(title: string, flag: string): NamedRow<'files'> {
  return {
    label: `${title}：`,
    field: 'files',
    control: AttachmentRow,
    props: { path, flag },
    locked: 'never',
  }
}

function storedPictures(owner: string) {
  return (flag: string) =>
    roots.uploadURLRzdk + encoded`/np/download?foreignId=${owner}&attachFlag=${MODEL_CODE + flag}`
}

export function pictureRows(label: string, pictures: PictureSlot[], tap: 'replace' | 'preview') {
  const tiles: NamedRow<'files'> = {
    label,
    field: 'files',
    control: AttachmentPictures,
    props: ({ picturesOf }: Partial<InsuranceForm>) => ({
      path,
      pictures,
      tap,
      storedAt: picturesOf ? storedPictures(picturesOf) : undefined,
    }),
  }
  return [caption(label), tiles]
}

export function needsDocument(flag: string, message: string): Check<InsuranceForm> {
  return [lacksFile(flag), message]
}

/** A stored record's pictures come without ids, so all of them count as there. */
export function needsPictures(pictures: PictureSlot[], message: string): Check<InsuranceForm>[] {
  return pictures.map(({ flag }) => [
    atRow(slotName(flag), ({ files, picturesOf }) => !picturesOf && !fileOf(files, flag)),
    message,
  ])
}
