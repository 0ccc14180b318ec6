/** The conversations that the sandbox starts with. */
import { timeFromNow } from '../../days.ts'
import type { Params } from '../../frame.ts'
import { pictureAddress } from '../platform/samplePictures.ts'

const [LIN, LVLING, ZHOU, CUIHE] = ['38600001', '38600002', '38600004', '38600005']

type Said = [from: string, to: string, daysAgo: number, content: string | Params, unread?: true]

/** Enough for three pages of history. */
const aboutParcels = Array.from({ length: 22 }, (_, index): Said[] => [
  [LVLING, LIN, 30 - index, `${index + 1}号小班的面积核对过了吗？`],
  [LIN, LVLING, 29.99 - index, `核对过了，${index + 1}号小班是${18 + ((index * 7) % 23)}亩。`],
]).flat()

const SAID: Said[] = [
  ...aboutParcels,
  [LIN, ZHOU, 6.21, '苗圃的电话我稍后发给您。'],
  [ZHOU, LIN, 6.2, '好的，谢谢您！'],
  [LIN, LVLING, 2.02, { TYPE: 'img', FILENAME: pictureAddress('fir-forest') }],
  [LIN, LVLING, 2.01, '这是上个月拍的，长势不错。'],
  [CUIHE, LIN, 1.3, '评估报告已经出来了，发给您过目。', true],
  [LVLING, LIN, 0.11, { TYPE: 'emo', CONTENT: 'emo_05.gif' }, true],
  [LVLING, LIN, 0.1, '这片杉木林我们想本周去现场看看，方便吗？', true],
]

export const sampleMessages = () =>
  SAID.map(([from, to, daysAgo, said, unread], index) => ({
    id: index + 1,
    from,
    to,
    time: timeFromNow(-daysAgo),
    content: typeof said === 'string' ? { TYPE: 'text', CONTENT: said } : said,
    isRead: !unread,
  }))
