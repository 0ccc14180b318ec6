/** One address answers the dictionaries of insurance and those of subsidies. */
import type { Subject } from '../../frame.ts'
import { insuranceDictionary } from '../insurance/insuranceProducts.ts'
import { FINANCE_FILES } from './financeReplies.ts'
import { SUBSIDY_DICTIONARIES } from './subsidyRegister.ts'

export const financeDictionaries: Subject = {
  paths: {
    [`${FINANCE_FILES}/index/getCategoryCombobox1.action`]: ({ dictCode }) =>
      SUBSIDY_DICTIONARIES[dictCode] ?? insuranceDictionary(dictCode),
  },
}
