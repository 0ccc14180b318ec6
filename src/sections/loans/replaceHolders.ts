import { showDialog } from '@/host/dialogs'
import type { KindName } from '@/sections/finance/loanKinds'
import type { Application } from './application'
import { hasEntries } from './collateralRecords'
import type { Holder } from './collateralRecords'

const QUESTION = { title: '提示', content: '已填写的权利人、权证和相关附件将被清除，是否继续？' }

/** Puts others in the place of all holders; what the member has entered goes only with their consent. */
export async function replaceHolders(form: Application, kind: KindName, holders: Holder[]) {
  const asks = hasEntries(form.collateralUserList, kind)
  if (!asks || (await showDialog(QUESTION)) === 'confirm') form.collateralUserList = holders
}
