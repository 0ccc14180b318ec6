/*
 * Builds a detail from a small record and compares the text of a single fact. Each row of the
 * table picks one of three builders and a label, and says what that label should show. Together
 * the rows hold the two ways of masking apart and settle how missing codes read.
 */
import { expect, test } from 'vitest'
import { organisationDetail, personDetail } from './associationMember'
import { enterpriseDetail } from './enterprise'

/**
 * Distinct letters show which places are masked: an enterprise loses C to H, an association's
 * member only C to G.
 */
const CODE = 'ABCDEFGHIJKLMNOPQR'
const details = {
  enterprise: (record: object) => enterpriseDetail(record),
  organisation: (record: object) => organisationDetail(record, ''),
  person: (record: object) => personDetail(record),
}

test.each([
  ['enterprise', '统一社会信用代码：', { creditCode: CODE }, 'AB********IJKLMNOPQR'],
  ['enterprise', '法定代表人姓名：', { legalPerson: '司马长松' }, '司***'],
  ['enterprise', '联系电话：', { linkmanPhone: 13800000012 }, '13*********'],
  ['enterprise', '是否规上企业：', { id: 1 }, '是'],
  ['enterprise', '是否规上企业：', {}, ''],
  ['enterprise', '类型层级：', { enterpriseSize: 0 }, '国家级'],
  ['organisation', '统一信用代码', { creditCode: CODE }, 'AB******HIJKLMNOPQR'],
  ['organisation', '法定代表人姓名', { legalPerson: '刘青' }, '刘**'],
  ['organisation', '联系人手机', { linkmanPhone: '13800000012' }, '13******0012'],
  ['organisation', '是否规上企业', {}, ''],
  ['organisation', '类型层级', { enterpriseSize: null }, ''],
  ['organisation', '机构标签', { organizationType: '3,1' }, '康养基地,林下经济'],
  ['person', '身份证号', { idCard: CODE }, 'AB******HIJKLMNOPQR'],
  ['person', '性别', {}, ''],
  ['person', '职务', { post: 0 }, '务农'],
] as const)('%s, %s of %j', (kind, label, record, text) => {
  const { facts } = details[kind](record)
  // Labels must match exactly, colon included; one that isn't found gives undefined and fails even
  // where an empty text is expected.
  expect(facts.find(([name]) => name === label)?.[1]).toBe(text)
})
