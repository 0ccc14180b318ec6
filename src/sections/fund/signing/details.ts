/** What the bank keeps about a member: how it is read, checked and sent. */
import { same } from '@/common/codes'
import { $conf } from '@/common/config'
import { isCreditCode, isIDCard, isPhoneNumber } from '@/common/identity'
import type { ServerRecord } from '@/common/records'
import { recordIn } from '@/common/replies'
import { fieldIs, onlyIf, unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import { lookUpBank } from '@/sections/fund/cards/cardBank'
import { readAccount } from '@/sections/profile/storedAccount'
import type { SigningChange, SigningRecord } from '@/services/fund'
import { $api } from '@/services/trading'
import { isOrganisation } from '@/store/member'
import type { Member } from '@/store/member'
import { readSigningState } from './signing'

/**
 * The type Details is derived from this object, so a new field has to start here. Any kind other
 * than 0 counts as no person. The defaults '1' and 'CN' are the keys of the single choices that
 * the card for persons offers, and readDetails doesn't return these two, so they survive when its
 * result is spread over this object.
 */
export function emptyDetails({ FIRMKIND }: Member) {
  return {
    isPerson: same(FIRMKIND, 0),
    name: '',
    memberCode: '',
    acctno: '',
    /** These two come from the card's number, and have no row. */
    bankname: '',
    branchid: '',
    idType: '1',
    idNo: '',
    nationality: 'CN',
    legalName: '',
    legalIdNo: '',
    creditCode: '',
    mailingAddress: '',
    mailingAddressDetail: '',
    registeredAddress: '',
    registeredAddressDetail: '',
    contactName: '',
    contactPhone: '',
    contactEmail: '',
    contactFax: '',
  }
}

export type Details = ReturnType<typeof emptyDetails>

/** An address travels as its area, one blank, and the rest without any. */
const joinAddress = (area: string, detail: string) => `${area} ${detail.replace(/\s/g, '')}`

/**
 * Undoes joinAddress: "青禾省 文化路8号" gives the area "青禾省" and the detail "文化路8号". A text without a
 * blank can't be divided, so both parts come back empty and the organisation has to fill them in;
 * null and undefined end the same way.
 */
function splitAddress(address: unknown): [area: string, detail: string] {
  const [area = '', detail] = String(address ?? '').split(' ')
  return detail === undefined ? ['', ''] : [area, detail]
}

/** Where the platform doesn't tell these, the organisation types them. */
async function readBusiness(): Promise<Partial<Details>> {
  // Serves twice: as the list of fields in the request, and below as the defaults under the
  // answer, so that a field the answer lacks, or JSON that can't be read, yields an empty text and
  // not undefined.
  const JSONDATA = {
    leglname: '',
    leglcardid: '',
    cardid: '',
    regaddr: '',
    custaddress: '',
    relname: '',
  }
  // A failed request turns into an empty reply. Then no row is found, the code doesn't match and
  // {} is returned, so the form still opens with blanks. Without the catch, one failure here would
  // reject the whole of readDetails.
  const reply = await $api.queryBusinessUsrDtlInfo({ JSONDATA }).catch((): ServerRecord => ({}))
  const [found] = reply.DATA ?? []
  if (!same(found?.RTNNO, '00000')) return {}
  const told = { ...JSONDATA, ...recordIn(found.JSONDATA) }
  const [mailingAddress, mailingAddressDetail] = splitAddress(told.custaddress)
  const [registeredAddress, registeredAddressDetail] = splitAddress(told.regaddr)
  return {
    legalName: told.leglname,
    legalIdNo: told.leglcardid,
    creditCode: told.cardid,
    mailingAddress,
    mailingAddressDetail,
    registeredAddress,
    registeredAddressDetail,
  }
}

/**
 * Gives a partial record that is meant to be spread over emptyDetails. It rejects when the account
 * or the signing state can't be read, while missing business data only leaves blanks.
 */
export async function readDetails(member: Member): Promise<Partial<Details>> {
  const [{ detail }, { record }, business] = await Promise.all([
    readAccount(),
    readSigningState(),
    isOrganisation(member) ? readBusiness() : {},
  ])
  // The form holds texts only: a number becomes its digits, and a missing field becomes '' instead
  // of "undefined".
  const textOf = (field: keyof SigningRecord) => String(record[field] ?? '')
  const acctno = textOf('BANKCARDNUMBER')
  // Only an organisation sends its bank along.
  const bank = isOrganisation(member) ? await lookUpBank(acctno) : undefined
  return {
    ...business,
    name: textOf('FIRMNAME'),
    memberCode: String(detail.MFIRMID ?? ''),
    acctno,
    bankname: bank?.name ?? '',
    branchid: bank?.branchId ?? '',
    idNo: textOf('CARDID'),
    contactName: textOf('NAME'),
    contactPhone: textOf('MOVETEL'),
    contactEmail: textOf('EMAIL'),
    contactFax: textOf('FAXNO'),
  }
}

/**
 * The order decides which message the member reads, because the first failing check is the one
 * told. So each unset stands before the format check of the same field, and the checks for a
 * person or an organisation come before those of the contact, which apply to both.
 */
export const detailsChecks: Check<Details>[] = [
  onlyIf(
    ({ isPerson }) => isPerson,
    [
      [unset('idNo'), '请输入证件号'],
      [fieldIs('idNo', (number) => !isIDCard(number)), '请输入正确的证件号'],
    ],
  ),
  onlyIf(
    ({ isPerson }) => !isPerson,
    [
      [unset('legalName'), '请输入法人姓名'],
      [unset('legalIdNo'), '请输入法人证件号'],
      [fieldIs('legalIdNo', (number) => !isIDCard(number)), '请输入正确的法人证件号'],
      [unset('creditCode'), '请输入社会统一信用代码'],
      [fieldIs('creditCode', (code) => !isCreditCode(code)), '请输入正确的社会统一信用代码'],
      [unset('mailingAddress'), '请输入公司地址'],
      [unset('registeredAddress'), '请输入公司注册地址'],
    ],
  ),
  [unset('contactName'), '请输入联系人姓名'],
  [unset('contactPhone'), '请输入联系人电话'],
  [fieldIs('contactPhone', (phone) => !isPhoneNumber(phone)), '请输入正确的联系人电话'],
  [unset('contactEmail'), '请输入联系人邮箱'],
]

/**
 * Branches on the member, not on the form's isPerson. The contact's name and phone travel inside
 * the JSON text in both branches, and the phone goes a second time as NMOVETEL.
 */
export function detailsRequest(form: Details, member: Member) {
  const contact = { relname: form.contactName, relmovetel: form.contactPhone }
  const common: SigningChange = {
    bankid: $conf.IOMONEY_SYSID,
    acctno: form.acctno,
    CUSTOPENTYPE: member.FIRMKIND,
    NFIRMNAME: form.name,
    NMOVETEL: form.contactPhone,
    EMAIL: form.contactEmail,
    FAXNO: form.contactFax,
    LMOVETEL: '',
  }
  if (!isOrganisation(member)) {
    const identity = { NCARDID: form.idNo, NCARDIDTYPE: form.idType, NATIONALITY: form.nationality }
    return { ...common, ...identity, JSONDATA: JSON.stringify(contact) }
  }
  // For an organisation NCARDID carries the credit code, where a person sends the number of the
  // identity card; the legal representative's number goes into the JSON text.
  return {
    ...common,
    JSONDATA: JSON.stringify({
      regaddr: joinAddress(form.registeredAddress, form.registeredAddressDetail),
      leglname: form.legalName,
      leglcardid: form.legalIdNo,
      ...contact,
    }),
    NCARDID: form.creditCode,
    CUSTADDRESS: joinAddress(form.mailingAddress, form.mailingAddressDetail),
    // Empty texts would overwrite the bank and the branch that are stored.
    bankname: form.bankname || undefined,
    BANKSUBID: form.branchid || undefined,
  }
}
