/** What the detail of a listing says about it, part by part. */
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import { $conf } from '@/common/config'
import { masked } from '@/common/masks'
import { money } from '@/common/money'
import { entriesOf } from '@/common/texts'
import { tradingFileAddress } from '@/components/files/uploads'
import type { Fact } from '@/components/page/Facts.vue'
import { choiceWithId } from '@/sections/equity/publishing/template'
import type { DictItem } from '@/sections/equity/publishing/template'
import { OR_NONE } from '@/sections/rawMaterials/display'
import type { RawListing } from '@/sections/rawMaterials/listings'
import { $store } from '@/store'

/**
 * An empty stretch between two commas gives no address, so "a.jpg,,b.jpg" comes to two.
 */
const addressesOf = (files?: string) => entriesOf(files).map((path) => tradingFileAddress(path))

/** Videos only follow pictures. */
export function slidesOf({ GOODS_PIC, MAIN_VIDEO }: RawListing) {
  const pictures = addressesOf(GOODS_PIC)
  // Without a picture the videos are dropped too: the result then has no `videos` at all, and
  // whoever reads it must allow for undefined.
  if (pictures.length === 0) return { pictures: [$conf.URL_NO_IMG] }
  return { pictures, videos: addressesOf(MAIN_VIDEO) }
}

/**
 * The listing holds only the id of its way to pay, so the name depends on `payTypes`; while no
 * choice matches, the value stays undefined.
 */
export function tradeFacts(listing: RawListing, payTypes: DictItem[], place: string): Fact[] {
  return [
    ['保证金', money.fixed2(listing.GPBAILMONEY), { unit: '元', ...OR_NONE }],
    ['所在地', place],
    ['最大摘牌量', listing.MAXNUM],
    ['最小摘牌量', listing.MINNUM],
    ['交易规则', '挂牌模式可直接下单'],
    ['付款方式', choiceWithId(payTypes, listing.PAYTYPE)?.ITEMNAME],
  ]
}

/** The slot "contract" offers the contract's file. */
export function basicFacts({ GOODS_PARA, ISCONTRACT }: RawListing): Fact[] {
  // A contract code of 0 gives a plain 否; otherwise the row also names the slot.
  return [
    ['规格：', GOODS_PARA?.SPECIFICATION, OR_NONE],
    ['品牌：', GOODS_PARA?.BRAND, OR_NONE],
    ['材质：', GOODS_PARA?.TEXTURE, OR_NONE],
    ['生产厂家：', GOODS_PARA?.MANUFACTURER, OR_NONE],
    same(ISCONTRACT, 0) ? ['是否生成合同：', '否'] : ['是否生成合同：', '是', { as: 'contract' }],
  ]
}

/** A guest sees only the first character of a contact. */
const shown = (text?: Code) => ($store.hasLogin ? text : masked(text, 1))

/**
 * A masked phone must not pass for one, so a guest's row names no slot. The login is read on each
 * call, so the facts have to be made anew after it changes.
 */
export function contactFacts(name?: Code, phone?: Code, phoneLabel = '联系电话：'): Fact[] {
  return [
    ['联系人：', shown(name)],
    [phoneLabel, shown(phone), { as: $store.hasLogin ? 'phone' : undefined }],
  ]
}

/**
 * The list has at least one entry, which may be '': "a,b" gives two, and an empty `ADDRESS` falls
 * back to the single address among the parameters.
 */
export function contactAddressesOf({ ADDRESS, GOODS_PARA }: RawListing): string[] {
  return ADDRESS ? ADDRESS.split(',') : [String(GOODS_PARA?.LINK_ADDRESS ?? '')]
}
