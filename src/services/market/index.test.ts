// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest'
import { request } from '@/host/http'
import { $store } from '@/store'
import { $mallR386 } from '.'

// Vitest hoists this mock above the imports, so the services load with it in place and nothing
// reaches the network. Each call is answered with status 200 and an empty JSON object.
vi.mock('@/host/http', () => ({ request: vi.fn(async () => ({ status: 200, body: '{}' })) }))

// The cases rely on these two values: "member" is expected where the signed-in token goes out,
// "F1" where the firm does.
beforeEach(() => $store.setUserInfo({ FIRMID: 'F1', AUTH_TOKEN: 'member' }))

/** The request as the service reads it: method and path, then every field that it carries. */
function lastRequest() {
  // Reads the latest call, since the mock may still hold those of earlier cases. With no call at
  // all `lastCall` is undefined and this line throws.
  const { method, url, headers, body } = vi.mocked(request).mock.lastCall![0]
  // The base only lets `URL` parse a relative address; the host is not compared.
  const { pathname, searchParams } = new URL(url, 'http://app')
  // A JSON body is parsed as such because it keeps types: 1 stays a number there, while a form or
  // an address turns it into "1".
  const isJson = method === 'POST' && headers?.['Content-Type']?.includes('json')
  const fields = method === 'GET' ? searchParams : new URLSearchParams(body as string)
  // Of repeated names `Object.fromEntries` keeps the last. An unescaped `id=1&flag=9&flag=14`
  // would therefore give the id "1" and fail the last case of the table.
  return [`${method} ${pathname}`, isJson ? JSON.parse(body as string) : Object.fromEntries(fields)]
}

const administration = 'POST /api/vemra-admin'
/**
 * The filters that `forestryListQuery` sends as "" when the caller leaves them out.
 */
const noFilters = {
  type: '',
  isShow: '',
  forestryIndustryName: '',
  linkman: '',
  creditCode: '',
  legalPerson: '',
  linkmanPhone: '',
}

// Each row holds the expected method and path, which is also the test's title, then the call and
// the fields it must carry.
test.each<[string, () => unknown, object]>([
  // Whose credential goes out
  [
    'POST /lyjr/anon/getCollateralInfo',
    () => $mallR386.queryCollateraQz({ id: 7, name: '林' }),
    { authToken: '', obligeeIdentity: '7', obligeeName: '林' },
  ],
  [
    `${administration}/front/qxservercoreForestryIndustry/list`,
    () => $mallR386.forestryListQuery({ current: 1, auditStatus: 0 }),
    { ...noFilters, authToken: '', current: 1, size: '10', auditStatus: '' },
  ],
  [
    `${administration}/front/memberComplaint/submit`,
    () => $mallR386.submitOrEditComplain({ authToken: 'own' }),
    { authToken: 'own' },
  ],
  [
    'GET /element/list',
    () => $mallR386.queryDzMallGoods('/element/list?size=6'),
    { size: '6', authToken: 'member' },
  ],
  ['GET /app/product/list', () => $mallR386.queryGoodsDZAPP('/product/list?pcno=3'), { pcno: '3' }],
  [
    'POST /lyjr/anon/addMortgagePledgeApply1',
    () => $mallR386.submitMortgagePledgeApply({ firmid: 'F2', remark: undefined }),
    { authToken: 'member', firmid: 'F1' },
  ],

  // Defaults, and values that look empty
  [
    `${administration}/keldo/forestRight/queryList`,
    () => $mallR386.queryForestRightList({ pageIndex: 1, applicationType: 0 }),
    { pageNum: 1, pageSize: 20, applicationType: '' },
  ],
  [
    `${administration}/keldo/forestRight/queryList`,
    () => $mallR386.queryForestRightList({ pageIndex: 1, pageSize: 5 }),
    { pageNum: 1, pageSize: 5 },
  ],
  [
    'POST /keldo-financial-api/anon/agencyRegisterPage',
    () => $mallR386.querySocialOrganizationList({ pageIndex: 1, lawCredential: false }),
    { authToken: 'member', page: '1', gotLawCredential: 'false' },
  ],
  [
    `${administration}/front/qxservercoreIndustryAssociationMember/submit`,
    () => $mallR386.guildMemberConfirm({ firmkind: 0, auditStatus: null }),
    expect.objectContaining({ firmkind: 0, auditStatus: '' }),
  ],

  // Typed values in addresses
  [
    'GET /keldo-api/application/warrantNum/1/%E6%9E%97%2F5%3F/A%20B/58',
    () => $mallR386.queryTransfer(1, '林/5?', 'A B', '58'),
    { authToken: 'member' },
  ],
  [
    'GET /lyjr/anon/recordView',
    () => $mallR386.queryRecordView({ id: '1&flag=9', flag: 14 }),
    { id: '1&flag=9', flag: '14', authToken: 'member' },
  ],
])('%s', (line, run, fields) => {
  // The promise is not awaited, so an operation has to call `request` before it returns; the next
  // line reads the mock at once.
  void run()
  expect(lastRequest()).toEqual([line, fields])
})

test('no operation hides another of the same name', () => {
  // Loads the subject files themselves. Each export in them is taken for a group of operations, so
  // an exported helper object or array would add its keys to the names.
  const files = import.meta.glob<Record<string, object>>(['./*.ts', '!./index*.ts'], {
    eager: true,
  })
  const names = Object.values(files).flatMap((file) => Object.values(file).flatMap(Object.keys))
  // Keeps a name whose first position is not its own: of a, b, a the second a remains. Comparing
  // with an empty list makes a failure print the culprits.
  expect(names.filter((name, at) => names.indexOf(name) !== at)).toEqual([])
  // Catches a subject file that was written but not spread into `$mallR386`.
  expect(names.filter((name) => !(name in $mallR386))).toEqual([])
})
