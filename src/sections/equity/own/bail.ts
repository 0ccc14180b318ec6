/** Before a listing goes to the review, its publisher accepts the bail that it takes. */
import { Refusal } from '@/common/failures'
import { money } from '@/common/money'
import { showDialog } from '@/host/dialogs'
import { $mallR386 } from '@/services/market'

export type BailTrial = Parameters<typeof $mallR386.queryBailMoney>[0]

/** Asks the platform for the bail and the member whether they accept it. */
export async function acceptsBail(
  trial: BailTrial,
  { title = '提示', inYuan = money.fixed2 } = {},
): Promise<boolean> {
  // Null and the empty text are 0; a missing amount is NaN, which has no text.
  const yuan = inYuan(Number((await $mallR386.queryBailMoney(trial)).data))
  if (!yuan) throw new Refusal('未能算出保证金，请稍后再试')
  return (await showDialog({ title, content: `本次操作需要交纳保证金：${yuan}元` })) === 'confirm'
}
