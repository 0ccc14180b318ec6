/** The contract record, which rights and raw materials share, and what its states allow. */
import { recordOf } from '@/common/answers'
import { same, textOf } from '@/common/codes'
import type { Code } from '@/common/codes'
import { getJsonParams } from '@/common/pageParams'
import type { Fact } from '@/components/page/Facts.vue'
import type { LoadOptions } from '@/host/pageStack'
import { isBuyer } from '@/sections/equity/orders/orders'
import type { Parties } from '@/sections/equity/orders/orders'
import { $mallR386 } from '@/services/market'

export interface Contract extends Parties {
  SETNO: Code
  ORDERID: Code
  TITLE?: string
  /** "1" a right, "2" a raw material. */
  TRADETYPE?: Code
  /** The buyer's and the seller's state. */
  BSTATE?: Code
  SSTATE?: Code
  /** The state in the service's words. */
  STATE_V?: string
  /** When it was drawn up. */
  FQ_TIME?: string
  /** The additional terms. */
  ATTACH?: string
  GOODS_ID?: Code
  GOODS_NAME?: string
  LMID?: Code
  LMNAME?: string
  RIGHT_AREA?: Code
  /** In fen. */
  GOODS_MONEY?: Code
}

/** Each with the state that it asks for. Other pages name a tab by its place. */
export const CONTRACT_TABS = [
  { text: '合同', value: '' },
  { text: '待确认', value: '0' },
  { text: '已确认', value: '1' },
  { text: '双方已确认', value: '3' },
  { text: '签署完成', value: '4' },
]

const STAMPS = {
  待确认: '/static/img/mark/contract_dqr.png',
  已确认: '/static/img/mark/contract_yqr.png',
  双方已确认: '/static/img/mark/contract_sfyqr.png',
  签署完成: '/static/img/mark/contract_qswc.png',
}

export const contractStampOf = ({ STATE_V }: Contract) => textOf(STAMPS, STATE_V)

const isAboutRight = ({ TRADETYPE }: Contract) => same(TRADETYPE, 1)
export const isAboutRawMaterial = ({ TRADETYPE }: Contract) => same(TRADETYPE, 2)

const ownState = (contract: Contract) => (isBuyer(contract) ? contract.BSTATE : contract.SSTATE)

export const awaitsConfirmation = (contract: Contract) => same(ownState(contract), 0)
export const maySign = (contract: Contract) => isBuyer(contract) && same(ownState(contract), 3)

function partyFacts(contract: Contract, colon: string): Fact[] {
  const [seller, buyer] = isAboutRight(contract) ? ['流出方', '流入方'] : ['卖方', '买方']
  return [
    [seller + colon, contract.SFIRMNAME],
    [buyer + colon, contract.BFIRMNAME],
  ]
}

export function contractRowFacts(contract: Contract): Fact[] {
  return [
    ...partyFacts(contract, '：'),
    ['关联订单号：', contract.ORDERID],
    ['合同类型：', isAboutRight(contract) ? '权益类' : '原料类'],
    ['发起时间：', contract.FQ_TIME],
  ]
}

/** What a member sees of the contract that they confirm or sign. */
export function contractFacts(contract: Contract, colon = '：'): Fact[] {
  return [
    [`合同名称${colon}`, contract.TITLE],
    [`合同编号${colon}`, contract.SETNO],
    ...partyFacts(contract, colon),
  ]
}

/** The row of the list that a page was opened with. */
export const handedContract = (options: LoadOptions) =>
  getJsonParams<{ contract: Contract }>(options).contract

export async function readContract(setNo: Code): Promise<Contract> {
  return recordOf<Contract>(await $mallR386.contractDetails({ setNo }), 'SETNO')
}

export const CONTRACT_LIST = '/pages/mall-r386/mine/contract/contract-list'

/** The options of an action that tells its success and then leaves the page. */
export const toldAndBack = (text: string) => ({
  toast: { text, duration: 2000 },
  back: 2000,
})
