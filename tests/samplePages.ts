/** How the walks over the page table open the pages that need more than their route. */

export interface Sample {
  /** The member who has something to see there; 13800000001 unless named. */
  phone?: string
  /** The parameter record, as the page's opener hands it over. */
  params?: Record<string, unknown>
  /** Plain query values. */
  query?: Record<string, string>
  /** For a page that gets a whole record from its opener: that page, and the texts tapped from there. */
  from?: { route: string; taps: (string | RegExp)[] }
}

/**
 * Handed over whole under `contract`, not as a number to look up, to the pages that confirm,
 * change and preview a contract. All three get this same object, so a field changed here changes
 * for each of them, and code that wrote to it would alter what the others receive. Signing has a
 * record of its own holding only SETNO HT72000107, so it opens on a different contract from
 * HT72000106. `params` takes unknown values, so the compiler won't notice a misspelt or missing
 * field.
 */
const sampleContract = { SETNO: 'HT72000106', TITLE: '桥头村大垄杉木林流转合同', TRADETYPE: '1' }

/**
 * Goes under `service` to both the agency's detail page and the page that books it, so the two
 * open on the same shop. Neither entry names a phone, which means the default member visits them.
 * SHOPID is a string, like the other shop ids in this table, while FOLLOWNUM is a number; keep
 * those types when changing the values, because the unknown-typed `params` will not enforce them.
 */
const sampleShop = { SHOPID: '38600005', SHOPNAME: '云岭市翠禾林权服务有限公司', FOLLOWNUM: 36 }
/**
 * Serves as the entire parameter record of ts-insurance-apply, with no wrapping key, so each field
 * added here becomes a parameter of that page. For claim-apply it is spread into a new object and
 * `company` is added, giving name, fkBankId '43', fkProductId '7503' and the company. Keep
 * `company` out of this constant, or the application page would receive it too. Both ids are
 * strings and belong to the same product as the name, so change the three together.
 */
const oilTeaInsurance = { name: '油茶特色保险', fkBankId: '43', fkProductId: '7503' }

/** By route, without "pages/mall-r386/". */
export const samplePages: Record<string, Sample> = {
  // Account and profile
  'mine/operator/operator-list': { phone: '13800000002' },

  // Equity trading: deals
  'equity-trading/gp-ware-detail': { params: { goodsId: '586002', shopId: '38500001' } },
  'equity-trading/order-detail': { query: { orderId: '72000101', buyIndex: '0', burorsale: 'B' } },
  'equity-trading/start-contract': { params: { orderId: '72000103' } },
  'mine/contract/contract-confirm': { params: { contract: sampleContract } },
  'mine/contract/contract-change': { params: { contract: sampleContract } },
  'mine/contract/contract-sign': { params: { contract: { SETNO: 'HT72000107' } } },
  'mine/contract/contract-preview': { params: { contract: sampleContract } },
  'mine/bid-detail': { query: { keyId: '901' } },

  // Equity trading: listings and shops
  'equity-trading/add_ware': { params: { goodsId: '586041', buyOrSale: 'S' } },
  'equity-trading/service-agency-detail': { params: { service: sampleShop } },
  'equity-trading/reservation-service': { params: { service: sampleShop } },
  'mine/shop-manage/shop-setting': { phone: '13800000005' },
  'mine/shop-manage/shop-booking-manage': { phone: '13800000005' },

  // Forest-right services
  'move-service/service-apply': { params: { id: '7110', aType: 1, isEdit: 1 } },
  'move-service/contract-record': { params: { id: '7132', aType: 3, isEdit: 1 } },
  'move-service/credit-inquiry': { params: { id: '7143', aType: 4, isEdit: 0 } },

  // Finance hall
  'forest-right-financial/finance-detail': { params: { id: '6043' } },
  'forest-right-financial/financeApply': { query: { id: '6044' } },
  'forest-right-financial/loan-detail': { query: { id: '7001' } },
  'forest-right-financial/bank-detail': { query: { id: '7001', name: '抵押类' } },
  'forest-right-financial/loan_introduce': { query: { id: '7004' } },
  'forest-right-financial/information': { query: { id: '01-580102' } },
  'forest-right-financial/companyInformation': { phone: '13800000002', query: { id: '01-580102' } },
  'forest-right-financial/agentApply': { phone: '13800000005', params: { id: '5001' } },
  'forest-right-financial/select-organization': { params: { id: '8108', bankName: '云岭银行' } },

  // Loan applications
  'forest-right-financial/loan-apply': { query: { appid: '8100', loanState: '0' } },
  'forest-right-financial/zy-loan-apply': {
    phone: '13800000002',
    query: { appid: '8200', loanState: '0' },
  },
  'forest-right-financial/xy-loan-apply': { query: { appid: '8105', loanState: '5' } },
  'mine/entrust-manage': { phone: '13800000005' },
  'forest-right-financial/loan-apply-detail': {
    phone: '13800000005',
    params: { appid: '8110', agencyId: '81100', status: 2 },
  },
  'forest-right-financial/unfreezing-auth-apply': {
    params: { appId: '8117', type: '0', title: '抵押林木采伐' },
  },

  // Insurance and claims
  'forest-right-financial/personal-insurance-apply': { params: { id: '9003' } },
  'forest-right-financial/ts-insurance-apply': { params: oilTeaInsurance },
  'forest-right-financial/agreement/insurance-agreement': {
    params: { name: '林青山', IDNum: '580102198504120039', insuranceName: '商品林综合保险' },
  },
  'forest-right-financial/insurance-info-record': { params: { id: '9015' } },
  'forest-right-financial/claim-apply-detail': { params: { id: '9027', isAdd: '1' } },
  'forest-right-financial/claim-apply': {
    params: { ...oilTeaInsurance, company: '翠屏相互保险社' },
  },
  'forest-right-financial/claim-introduce': { query: { id: '7504' } },
  'forest-right-financial/claim-info-record': { params: { id: '9030' } },

  // Subsidies
  'forest-right-financial/person-discount-apply': { params: { id: '8001', state: 0 } },
  'forest-right-financial/discount-apply': {
    phone: '13800000002',
    params: { id: '8016', state: 0 },
  },

  // Raw materials
  'raw-material/detail': { params: { goodsId: '587001', shopId: '38600002', PRICEUNIT: '立方米' } },
  'raw-material/add_ware': { params: { goodsId: '587015', buyOrSale: 'S' } },
  'raw-material/order-detail': { params: { orderId: '72000118', burOrSale: 'B' } },
  'raw-material/objection-detail': { params: { obId: '73000101' } },
  'raw-material/initiate-contract': {
    from: { route: 'raw-material/buy-order', taps: ['待发起合同', /^\s*发起合同/] },
  },
  'raw-material/apply-objection': {
    from: { route: 'raw-material/buy-order', taps: ['待付款', '申请异议'] },
  },
  'raw-material/sale-deliver': {
    from: { route: 'raw-material/sale-order', taps: ['待发货', '卖家发货'] },
  },

  // Fund account
  'mine/fund/bank-sign': { phone: '13800000004' },
  'mine/fund/bank-rescission': { phone: '13800000005' },
  'mine/fund/card-bind': { phone: '13800000005' },
  'mine/fund/change-customer-info': { phone: '13800000002' },
  'mine/fund/select-branch': { params: { bankname: '云岭银行', bankid: '002' } },
  'mine/fund/card-bind-bus-moneyauth': { params: { acctNo: '6200580000000005678' } },

  // Industry and investment
  'forestry/forestry-detail': { params: { id: 511, title: '龙头企业', isKeldo: '0' } },
  'forestry/association-detail': { params: { id: 1 } },
  'forestry/note-detail': { query: { id: '701', associationId: '1' } },
  'forestry/member-detail': { query: { id: '93580102MA0QHLY01L', firmKind: '1' } },
  'forestry/economic_service': { phone: '13800000002' },
  'forestry/industry-apply': { phone: '13800000002', params: { id: 505 } },
  'forestry/forestry-manager': { phone: '13800000002' },
  'forestry/forestry-apply': { phone: '13800000002', params: { title: '龙头企业申请', type: '1' } },
  'forestry/business-list': { phone: '13800000002' },
  'forestry/business-apply': { phone: '13800000002', params: { id: '801' } },
  'price-detection/index': { phone: '13800000002' },
  'price-detection/update': { phone: '13800000002', params: { id: 9103, submitType: '2' } },
  'invest-attract/detail': { params: { id: 3001, sourceType: '1' } },
  'invest-attract/index': { phone: '13800000002' },
  'invest-attract/public-project/index': { phone: '13800000002', params: { id: 3013 } },

  // Associations and social services
  'social-service/organization-detail': { params: { oranId: '5001' } },
  'social-service/apply-commission': { params: { commissionId: 9106 } },
  'guild/guild-details': { params: { id: 3 } },
  'guild/guild-apply': { phone: '13800000005' },
  'guild/guild-member-apply': { phone: '13800000002', params: { associationId: 1, type: '2' } },
  'guild/guild-member-apply-set': { phone: '13800000005' },
  'guild/guild-member-manager': { phone: '13800000005' },
  'guild/guild-member-manager-editor': {
    phone: '13800000005',
    from: { route: 'guild/guild-member-manager', taps: ['林青山'] },
  },

  // Messages and feedback
  'chat/http-chat': { params: { toUserId: '38600002', toUserName: '绿岭合作社', rType: 'S' } },
  'answer-question/question-details': { params: { id: '301' } },
  'answer-question/common-question-details': { params: { id: '501' } },
  'complaint-report/complaint-report': { params: { id: '9100' } },
}
