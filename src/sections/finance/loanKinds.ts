/** The three kinds of loan, with the code that each part of the platform has for them. */
import { same } from '@/common/codes'
import { FINANCE } from './routes'

export type KindName = 'mortgage' | 'pledge' | 'credit'

export interface LoanKind {
  name: KindName
  /** As products name their kind. */
  label: string
  /** In the store, while an application is under way. */
  loanType: string
  /** In the member's list of applications. */
  CATEGORYID: string
  /** In the application itself, and before the flags of its files. */
  modelCode: string
  /** The route of its form. */
  route: string
  /** Where the finance file service takes its files. */
  uploadPath: string
}

export const loanKinds = {
  mortgage: {
    name: 'mortgage',
    label: '抵押类',
    loanType: '1',
    CATEGORYID: '1',
    modelCode: '00',
    route: `${FINANCE}/loan-apply`,
    uploadPath: '/loan/pledgeUpload',
  },
  pledge: {
    name: 'pledge',
    label: '质押类',
    loanType: '0',
    CATEGORYID: '2',
    modelCode: '01',
    route: `${FINANCE}/zy-loan-apply`,
    uploadPath: '/anon/pledgeUpload',
  },
  credit: {
    name: 'credit',
    label: '信用类',
    loanType: '2',
    CATEGORYID: '3',
    modelCode: '04',
    route: `${FINANCE}/xy-loan-apply`,
    uploadPath: '/loan/creditUpload',
  },
} satisfies Record<KindName, LoanKind>

export const KIND_LABELS = Object.values(loanKinds).map(({ label }) => label)

/** The kind that has this label or code. Whatever is neither mortgage nor pledge counts as credit. */
export function loanKindBy(key: 'label' | 'loanType' | 'CATEGORYID', value: unknown): LoanKind {
  return Object.values(loanKinds).find((kind) => same(kind[key], value)) ?? loanKinds.credit
}
