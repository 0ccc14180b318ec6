/** Binding a first card. */
import { $conf } from '@/common/config'
import { unset } from '@/components/form/checks'
import { readAccount } from '@/sections/profile/storedAccount'
import { isOrganisation } from '@/store/member'
import type { Member } from '@/store/member'
import {
  accountClassOf,
  bankRow,
  CARD_NUMBER,
  emptyCard,
  lastChecks,
  lastRows,
  newCardFields,
} from './cardForm'
import type { Card, CardTask } from './cardForm'

export function binding(member: Member): CardTask<Card> {
  return {
    name: '绑卡',
    button: '确定',
    form: emptyCard(!isOrganisation(member)),
    // The holder has no input field and is simply overwritten. Phone and card number use `||=`, so
    // what was typed while the account was being read stays. A number filled in here changes the
    // card like a typed one, so its bank is looked up too.
    async prefill(card) {
      const { detail } = await readAccount()
      card.holder = detail.FIRMNAME ?? ''
      card.phone ||= String(detail.MOVETEL ?? '')
      card.cardNumber ||= String(detail.BANKACCTNO ?? '')
    },
    rows: [
      { label: '用户名', star: true, text: ({ holder }) => holder },
      { label: '银行卡号', field: 'cardNumber', ...CARD_NUMBER },
      bankRow('开户银行'),
      { slot: 'chosenBranch' },
      ...lastRows('请输入'),
    ],
    checks: [
      [unset('cardNumber'), '银行卡号不能为空'],
      [unset('bankName'), '开户银行不能为空'],
      [unset('branchId'), '开户支行不能为空'],
      ...lastChecks('银行预留手机号不能为空', '请输入正确的银行预留手机号'),
    ],
    beforeBank: [],
    beforeBranch: [[unset('bankName'), '请选择或输入开户银行']],
    // The branch id goes out under two names, the bank id inside `newCardFields`. `JSONDATA` is
    // text: a person's `twoKindAccount` of "1" gives `{"issecacc":"1"}`, an organisation gives
    // `{}`.
    request: (card) => ({
      ...newCardFields(card),
      BANKSUBID: card.branchId,
      BANKNUMBER: card.branchId,
      ACCBANKNAME: card.bankName,
      OPTTYPE: '3',
      BANKID: $conf.IOMONEY_SYSID,
      ORDERNO: '',
      ORDERCODE: '',
      SIGN: card.ownBankOrNot,
      JSONDATA: JSON.stringify(accountClassOf(card)),
    }),
    refusal: () => '绑卡失败，请稍后重试',
  }
}
