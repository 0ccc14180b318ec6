/** The cards of the page 签约信息. */
import RegionField from '@/components/fields/RegionField.vue'
import type { CascadeResult } from '@/components/qx/cascade'
import type { Row } from '@/components/rows/rows'
import { queryCityList } from '@/services/areas'
import type { Details } from './details'

interface DetailsCard {
  title: string
  rows: Row<Details>[]
}

/**
 * Builds the row for the area part of an address; the detail is typed in a row of its own, and
 * joinAddress puts the two together when the form is sent.
 */
function areaRow(label: string, field: 'mailingAddress' | 'registeredAddress'): Row<Details> {
  const props = (form: Details) => ({
    names: form[field],
    load: queryCityList,
    // The names are joined without a blank, since splitAddress cuts a stored address at its first
    // one: labels "A" and "B" become "AB", and "AB road" splits back into "AB" and "road".
    onChange: ({ labels }: CascadeResult) => (form[field] = labels.join('')),
  })
  return { label, field, star: true, control: RegionField, hint: '请选择', props }
}

/**
 * These rows have a text and no field, so nothing typed here reaches the form; the values are
 * those that readDetails has filled in.
 */
const BASICS: DetailsCard = {
  title: '基础信息',
  rows: [
    { label: '交易商名称', star: true, text: ({ name }) => name },
    { label: '会员编号', text: ({ memberCode }) => memberCode },
    { label: '银行账号', star: true, text: ({ acctno }) => acctno, hint: '请录入银行账号' },
  ],
}

const PERSON: DetailsCard = {
  title: '个人信息',
  rows: [
    { label: '证件类型', field: 'idType', star: true, choices: { 1: '身份证' } },
    { label: '证件号', field: 'idNo', star: true },
    { label: '国籍', field: 'nationality', star: true, choices: { CN: '中国' } },
  ],
}

const ORGANISATION: DetailsCard = {
  title: '企业信息',
  rows: [
    { label: '法人姓名', field: 'legalName', star: true },
    { label: '法人证件号', field: 'legalIdNo', star: true },
    { label: '社会统一信用代码', field: 'creditCode', star: true },
    areaRow('公司通讯地址', 'mailingAddress'),
    { label: '通讯详细地址', field: 'mailingAddressDetail', star: true },
    areaRow('注册地址', 'registeredAddress'),
    { label: '注册详细地址', field: 'registeredAddressDetail', star: true },
  ],
}

const CONTACT: DetailsCard = {
  title: '联系人信息',
  rows: [
    { label: '联系人姓名', field: 'contactName', star: true },
    { label: '联系人电话', field: 'contactPhone', control: 'tel', star: true },
    { label: '联系人邮箱', field: 'contactEmail', control: 'email', star: true },
    { label: '联系人传真', field: 'contactFax', control: 'tel' },
  ],
}

/**
 * Follows the same isPerson as the two conditional groups in detailsChecks, so a check never
 * complains about a field whose card is hidden.
 */
export const cardsOf = ({ isPerson }: Details) => [
  BASICS,
  isPerson ? PERSON : ORGANISATION,
  CONTACT,
]
