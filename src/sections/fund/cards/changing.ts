/** Replacing the bound card. */
import { same } from '@/common/codes'
import { $conf } from '@/common/config'
import RegionField from '@/components/fields/RegionField.vue'
import { unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import type { CascadeResult } from '@/components/qx/cascade'
import type { Row } from '@/components/rows/rows'
import { readSigningState } from '@/sections/fund/signing/signing'
import { queryCityList } from '@/services/areas'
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

/**
 * What a replacement needs beyond the card itself. `areaId` goes to the branch search and is
 * checked, but isn't part of the request; `areaName` is only for display.
 */
interface CardChange extends Card {
  oldNumber: string
  /** The kind of member as the bank has it: "0" a person. */
  custopentype: string
  areaId: string
  areaName: string
}

const AREA_ROW: Row<CardChange> = {
  label: '新开户地区',
  field: 'areaId',
  star: true,
  control: RegionField,
  hint: '请选择新开户地区',
  // A function of the card, so the names shown follow the present choice. Two levels are the depth
  // to which the branch search cuts an area's path as well.
  props: (card) => ({
    names: card.areaName,
    maxLevel: 2,
    load: queryCityList,
    // Id and names are written together, so that the field never shows one area while the search
    // uses another.
    onChange: ({ labels, value }: CascadeResult) =>
      Object.assign(card, { areaName: labels.join(' '), areaId: String(value) }),
  }),
}

/**
 * Shared by the final checks and by `beforeBank`, as `HAS_AREA` is by `beforeBranch`, so the same
 * gap gets the same message in both places.
 */
const HAS_NUMBER: Check<CardChange> = [unset('cardNumber'), '请输入新银行账号']
const HAS_AREA: Check<CardChange> = [unset('areaId'), '请选择新开户地区']

const numberRow = (label: string, field: 'oldNumber' | 'cardNumber'): Row<CardChange> => ({
  label,
  field,
  ...CARD_NUMBER,
  hint: `请输入${label}`,
})

/**
 * `FIRMKIND` decides once, when the form is made, whether the account class is asked for. It also
 * serves as `custopentype` until `prefill` has read the bank's own value.
 */
export function changing({ FIRMKIND = '' }: Member): CardTask<CardChange> {
  return {
    name: '更换绑卡',
    button: '提交',
    form: {
      ...emptyCard(same(FIRMKIND, 0)),
      oldNumber: '',
      custopentype: FIRMKIND,
      areaId: '',
      areaName: '',
    },
    // Holder and `custopentype` take the bank's values even when these are empty, while an old
    // number already typed stays. If the reading fails, nothing is assigned and `custopentype`
    // remains `FIRMKIND`.
    async prefill(card) {
      const { record } = await readSigningState()
      card.holder = record.FIRMNAME ?? ''
      card.custopentype = record.CUSTOPENTYPE ?? ''
      card.oldNumber ||= String(record.BANKCARDNUMBER ?? '')
    },
    rows: [
      { label: '客户名称', text: ({ holder }) => holder },
      { label: '变更类型', star: true, text: () => '银行账号' },
      numberRow('旧银行账号', 'oldNumber'),
      numberRow('新银行账号', 'cardNumber'),
      bankRow('新开户银行'),
      AREA_ROW,
      { slot: 'typedBranch' },
      ...lastRows('请输入银行预留手机号'),
    ],
    checks: [
      [unset('oldNumber'), '请输入旧银行账号'],
      HAS_NUMBER,
      [unset('bankName'), '请选择或输入新开户银行'],
      HAS_AREA,
      [unset('branchId'), '请选择新开户支行'],
      ...lastChecks('请输入新银行预留手机号', '请输入正确的新银行预留手机号'),
    ],
    beforeBank: [HAS_NUMBER],
    beforeBranch: [[unset('bankName'), '请选择开户银行'], HAS_AREA],
    areaOf: ({ areaId }) => areaId,
    // The account class is sent only if both sources agree on a person: `custopentype` is "0"
    // here, and `asksAccountClass` is true inside `accountClassOf`. With `twoKindAccount` "1" that
    // gives `{ issecacc: '1' }`; otherwise the record is empty.
    request: (card) => ({
      BANKID: $conf.IOMONEY_SYSID,
      CUSTBANKACCTNO: card.oldNumber,
      OPTTYPE: '0',
      ...newCardFields(card),
      NBANKSUBID: card.branchId,
      BANKNUMBER: card.branchId,
      ACCBANKNAME: card.bankName,
      SIGN: card.ownBankOrNot,
      ORDERNO: '',
      ORDERCODE: '',
      // A record here, where a binding sends a JSON text.
      JSONDATA: same(card.custopentype, 0) ? accountClassOf(card) : {},
    }),
    refusal: (reason) => `变更绑卡失败: ${reason}`,
  }
}
