/** Publishing a raw material, and what its detail asks for besides the listing. */
import { Refusal, success } from '../../frame.ts'
import type { Params, Subject } from '../../frame.ts'
import { addressesOf } from '../members/addresses.ts'
import type { Member } from '../members/members.ts'
import { keepTradingFile } from '../platform/files.ts'
import { fieldsOfCategory } from './listingFields.ts'
import { listingById } from './listings.ts'
import { amountsOf } from './orderRecords.ts'
import { newListing, ownListing, staff, valuesOf } from './publishing.ts'
import { fieldsOfRawMaterial } from './rawMaterialFields.ts'
import { costOf } from './rawMaterialTakes.ts'

/** The states in which a listing can be submitted again. */
const MENDABLE = ['0', '1', '3', '7']

const DISCLAIMER = `<p>本平台展示的原料信息由发布方自行提供，其真实性、合法性和质量由发布方负责。</p>
<p>交易前请核实货物和对方资质；因交易产生的争议，可通过订单的“申请异议”处理。</p>`

/**
 * Written as a negated comparison so that NaN is refused too; `value <= 0` would let it pass. An
 * empty text counts as 0 and is refused.
 */
function positive(value: unknown, name: string): number {
  if (!(Number(value) > 0)) throw new Refusal(`${name}须为大于0的数字`)
  return Number(value)
}

/** The price comes in fen. */
function rawValuesOf(sent: Params): Params {
  // The empty `inYuan` turns off the conversion in `valuesOf`, which would otherwise multiply the
  // price by 100.
  const values = valuesOf(sent, { inYuan: [] })
  values.SAME_PRICE = positive(values.SAME_PRICE, '单价')
  values.STOCKNUM = positive(values.STOCKNUM, '挂牌量')
  // Both limits are optional: `&&=` leaves an empty one as it is, and `checkQuantity` then ignores
  // it.
  values.MINNUM &&= positive(values.MINNUM, '最小摘牌量')
  values.MAXNUM &&= positive(values.MAXNUM, '最大摘牌量')
  // A listing that breaks this could never be taken, since `checkQuantity` would refuse every
  // quantity. With stock 20 and no maximum, a minimum of 30 is compared with 20 and refused; with
  // a maximum of 3, a minimum of 5 is.
  if (values.MINNUM > Math.min(values.MAXNUM || Infinity, values.STOCKNUM)) {
    throw new Refusal('最小摘牌量不能大于最大摘牌量或挂牌量')
  }
  return { ...values, AREAFULLNAME: sent.AREAFULLNAME, AREAIDS: sent.AREAIDS }
}

/**
 * Values are checked while `fields` is built, before a stored listing is looked up or changed.
 * Submitting again always leads back to review, whatever the state was.
 */
function publish(sent: Params, member: Member): Params {
  const { GOODS_ID, LMID, TRADEMODE, BUYORSAL } = sent
  const fields = {
    ...fieldsOfRawMaterial(rawValuesOf(sent), addressesOf(member)),
    ...fieldsOfCategory(LMID),
    TRADEMODE,
    BUYORSAL,
    GOODS_STATE: '1',
  }
  if (GOODS_ID) return Object.assign(ownListing(GOODS_ID, member, MENDABLE), fields)
  // Only a new listing starts with these; on a resubmission the quantity already sold is kept.
  // `SALENUM` must be a number from the start, because `takeFromStock` adds to it.
  const untaken = { TRADETYPE: '2', SFIRMID: member.FIRMID, SALENUM: 0, CAN_SALE: 0 }
  return newListing(member, { ...untaken, ...fields })
}

/** The lister's own file, or else the platform's form. The mark tells viewers that it is UTF-8. */
function contractFileOf({ GOODS_NAME, SAME_PRICE, PRICEUNIT, GOODS_PARA }: Params): string {
  // The form below is made only when the lister gave no file; it shows the listing's price at the
  // time of the request, turned from fen to yuan.
  if (GOODS_PARA.CONTRACT_FILE) return GOODS_PARA.CONTRACT_FILE
  const lines = [
    '\uFEFF原料购销合同（样本）',
    `标的：${GOODS_NAME}`,
    `单价：${SAME_PRICE / 100}元/${PRICEUNIT}`,
    '数量、交货地点和附属条款以双方的订单为准。',
  ]
  return keepTradingFile(new File([lines.join('\n\n')], '购销合同.txt', { type: 'text/plain' }))
}

export const rawMaterials: Subject = {
  transactions: {
    // The listing has to be stored in state '1' before it is handed in, since that is the state
    // from which `staff` has a step.
    B2CV230001: (sent, { member }) => staff.handIn(publish(sent, member)),
    /** Both sides give the same bail. */
    B2CV230012: ({ GOODS_ID, STOCKNUM }) => {
      // This is only a quote. Nothing is reserved, and the stock and the limits are checked when
      // the take itself arrives. At 250 fen, a quantity of 20 costs 5000 fen.
      const SAME_PRICE = costOf(listingById(GOODS_ID), positive(STOCKNUM, '摘牌量'))
      const { ORDER_MONEY } = amountsOf(SAME_PRICE)
      return { data: { SAME_PRICE, B_EARNET_PRICE: ORDER_MONEY, S_EARNET_PRICE: ORDER_MONEY } }
    },
    B2CV223009: ({ GOODS_ID }) => ({ data: contractFileOf(listingById(GOODS_ID)) }),
  },
  paths: {
    '/platform/api/qxservercore-ims-common/qxservercoreFimPagecode/getOneByCode/disclaimerYljy':
      () => success({ zhContent: DISCLAIMER, enContent: DISCLAIMER }),
  },
}
