/** What the platform's web site holds for the investment pages: two clauses and a banner. */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { success } from '../../frame.ts'
import type { Subject } from '../../frame.ts'

const CLAUSE = `<p>本单位在平台发布招商引资项目，郑重承诺：</p>
  <p>一、所填信息和所附材料真实、准确、完整，不含虚假或误导性内容。</p>
  <p>二、项目符合国家产业政策和林地、环保方面的规定，权属清楚。</p>
  <p>三、项目情况发生变化时，及时更新或下架。</p>
  <p>四、违反以上承诺的，自行承担由此产生的责任。</p>`

const DISCLAIMER =
  '<p>项目信息由发布单位提供，平台不对其真实性和收益作任何保证。请在合作前自行核实，审慎决定。</p>'

/**
 * The last part of the address is the code of the text.
 */
const TEXTS = '/platform/api/qxservercore-ims-common/qxservercoreFimPagecode/getOneByCode'
/**
 * Resolved from this module's folder, so the working directory doesn't matter. The picture is read
 * at each request, so a missing file shows only then.
 */
const BANNER = join(import.meta.dirname, '../../investment-banner.png')

export const investmentTexts: Subject = {
  paths: {
    // The web site's texts are HTML, and the line breaks inside `CLAUSE` are sent along.
    [`${TEXTS}/inAtDisclaimerClause`]: () => success({ zhName: '信用承诺书', zhContent: CLAUSE }),
    // Both language fields hold the same Chinese text.
    [`${TEXTS}/disclaimer`]: () => success({ zhContent: DISCLAIMER, enContent: DISCLAIMER }),
    '/platform/img/ad5.93c9e7c1.png': () =>
      new Response(readFileSync(BANNER), { headers: { 'content-type': 'image/png' } }),
  },
}
