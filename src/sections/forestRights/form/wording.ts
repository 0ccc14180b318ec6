/** The words in which transfer review, contract filing and mediation differ. */

/** What a check says of the legal representative's three rows. */
export type RepresentativeWords = [name: string, phone: string, number: string]

export interface Wording {
  applicantTitle: string
  /** What the holders of the parcels are called. */
  holder: string
  hints: {
    managerNumber: string
    holderNumber: string
    unitNumber?: string
    recordNumber?: string
  }
  /** What the checks say of an empty row. */
  missing: {
    name: string
    number: string
    address: string
    representative: RepresentativeWords
    holderRepresentative: RepresentativeWords
    warrantNum: string
    rightType: string
  }
}

export const REVIEW_WORDS: Wording = {
  applicantTitle: '流入方（申请人）',
  holder: '流出方',
  hints: {
    managerNumber: '请输入证件号',
    holderNumber: '请输入身份证件号',
    recordNumber: '请输入合同备案号',
  },
  missing: {
    name: '请填写申请人名称',
    number: '请输入申请人证件号',
    address: '请输入地址',
    representative: [
      '请输入流入方法定代表人名称',
      '请输入流入方法定代表人电话',
      '请输入流入方法定代表人证件号',
    ],
    holderRepresentative: ['请填写法定代表人', '请填写法人电话', '请填写法人身份证件号'],
    warrantNum: '请填写标的权证编号',
    rightType: '请选择标的权属性质',
  },
}

function wordsFor(applicantTitle: string, applicant: string, holder: string): Wording {
  return {
    applicantTitle,
    holder,
    hints: {
      managerNumber: '请输入身份证件号',
      holderNumber: '请输入证件号',
      unitNumber: '请输入单元号/宗地号',
    },
    missing: {
      name: `请填写${applicant}名称`,
      number: `请填写${applicant}证件号`,
      address: '请输入住址',
      representative: [
        `请输入${applicant}法定代表人姓名`,
        `请输入${applicant}法定代表人电话`,
        `请输入${applicant}法定代表人证件号`,
      ],
      holderRepresentative: [
        '请填写流出方法定代表人',
        '请填写流出方法定代表人电话',
        '请填写流出方法定代表人身份证件号',
      ],
      warrantNum: '请填写标的权证编码',
      rightType: '请选择权属性质',
    },
  }
}

export const FILING_WORDS = wordsFor('流入方（申请人）', '流入方', '流出方')
export const MEDIATION_WORDS = wordsFor('纠纷一方', '纠纷一方', '纠纷另一方')
