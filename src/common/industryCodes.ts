/** The codes in which the industry services describe organisations, people and their families. */
import type { CodeTable } from './codes'

/**
 * Counted from 1, as `businessStatuses` is. The other tables here start at 0, so there a 0 is a
 * real value and must not be taken for a missing one.
 */
export const institutionTypes: CodeTable = {
  1: '政府机关',
  2: '事业单位',
  3: '社会团体',
  4: '国有独资企业',
  5: '国有控股企业',
  6: '国有参股企业',
  7: '私有企业',
  8: '外资企业',
  9: '集体组织',
}

/** A record joins the codes of several tags by ",". */
export const organisationTags: CodeTable = {
  0: '龙头企业',
  1: '康养基地',
  2: '示范园区',
  3: '林下经济',
}

export const scales: CodeTable = { 0: '国家级', 1: '省级' }

export const businessStatuses: CodeTable = {
  1: '存续',
  2: '在业',
  3: '吊销',
  4: '注销',
  5: '迁入',
  6: '迁出',
  7: '停业',
  8: '清算',
}

export const occupations: CodeTable = {
  0: '务农',
  1: '务工',
  2: '事业',
  3: '企业',
  4: '公务员',
  5: '个体公商户',
}

export const sexes: CodeTable = { 0: '男', 1: '女' }
/**
 * Runs from best to worst, so a higher code means poorer health.
 */
export const healthConditions: CodeTable = { 0: '健康', 1: '优', 2: '良', 3: '一般', 4: '差' }
export const educations: CodeTable = {
  0: '研究生及以上',
  1: '本科',
  2: '大专',
  3: '高中及以下',
  4: '其他',
}
/**
 * Rises with the code, unlike `educations`, where 0 is the highest level.
 */
export const incomeBands: CodeTable = {
  0: '1万以下',
  1: '1万-5万',
  2: '5万-10万',
  3: '10万以上',
}
export const politicalOutlooks: CodeTable = { 0: '非中共党员', 1: '中共党员' }

/**
 * Each code names a pair, such as father and son, and doesn't say which of the two the record
 * describes.
 */
export const familyRelations: CodeTable = {
  0: '父子',
  1: '父女',
  2: '母子',
  3: '母女',
  4: '兄弟',
  5: '姊妹',
  6: '夫妻',
  7: '其他',
}
