/** The regional operations centres. */
import { rowsOfPage, success } from '../../frame.ts'
import type { Subject } from '../../frame.ts'
import { pictureAddress } from '../platform/samplePictures.ts'

/**
 * The ids are the keys of `CENTRES`. A kind added here without a list there shows up as an empty
 * page.
 */
const KINDS = [
  { id: '1', name: '区域运营中心' },
  { id: '2', name: '专业运营中心' },
]

/**
 * `linkUrl` falls back to an empty string, so that a centre without a web site still carries the
 * field.
 */
const centre = (id: number, operateCenterName: string, picture: string, linkUrl = '') => ({
  id,
  operateCenterName,
  picUrl: pictureAddress(picture),
  linkUrl,
})

/** The app has pages of its own for the first three; the last one is a web site. */
const CENTRES: Record<string, ReturnType<typeof centre>[]> = {
  '1': [
    centre(16, '生态产品(松川)运营中心', 'terraces'),
    centre(9, '大宗林产品运营中心', 'logs'),
    centre(19, '林产品直供运营中心', 'navel-orange'),
    centre(21, '竹产业运营中心', 'bamboo-forest', 'https://example.com/'),
  ],
  '2': [centre(22, '林业碳汇运营中心', 'mixed-forest', 'https://example.com/')],
}

const CENTRE = '/platform/api/vemra-admin/front/operateCenter'

export const operatingCentres: Subject = {
  paths: {
    [`${CENTRE}/frontSelectForestTypeList`]: () => success(KINDS),
    [`${CENTRE}/frontSelectPageByForestType`]: ({ operateCenterType, current, size }) => {
      // An unknown kind gets an empty page with a total of 0 rather than an error. The total is
      // taken before paging: kind "1" reports 4 even when `size` asks for two rows.
      const found = CENTRES[operateCenterType] ?? []
      return success({ total: found.length, records: rowsOfPage(found, current, size) })
    },
  },
}
