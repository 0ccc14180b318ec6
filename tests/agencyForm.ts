/** The form in which the sample cooperative registers as an agency. */
import type { Page } from 'playwright-core'
import { choose, fill, giveFile, pickDay } from './screen'

/**
 * Fills in the text rows, the type and the two days of the period. The files are left to
 * `giveRegistrationFiles`, and sending the form to the calling test.
 */
export async function fillRegistration(page: Page): Promise<void> {
  await fill(page, {
    机构名称: '绿岭合作社',
    统一社会信用代码: '93580102MA0QHLY01L',
    工商登记机关: '松溪县市场监督管理局',
    注册资金: '500',
    注册登记地址: '文化路8号',
    法人姓名: '赵长林',
    法人身份证: '11010519491231002x',
    联系方式: '13800000022',
    邮政编码: '580102',
    '经办人：': '吴晓梅',
    经办人身份证号: '580102199010090049',
    经办人联系方式: '13800000012',
  })
  await choose(page, '机构类型', '法人')
  for (const label of ['经营期限开始日期', '经营期限结束日期']) await pickDay(page, label)
}

/** Each file is named after its row. */
export async function giveRegistrationFiles(page: Page, ...qualifications: string[]) {
  // Four files are given in any case; a caller adds the titles of further rows. Waiting for the
  // file's name to appear keeps one upload from overlapping the next.
  for (const title of ['营业执照', '展示LOGO', '委托合同模板', '委托备案表', ...qualifications]) {
    const slot = page.getByRole('group', { name: title })
    await giveFile(slot.getByRole('button', { name: '上传附件' }), `${title}.jpg`)
    await slot.getByText(`${title}.jpg`).waitFor()
  }
}
