/** What each step of the project form tests. */
import { same } from '@/common/codes'
import { blank, eachOf, onlyIf, unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import { brokenBoundOf, isMissing } from '@/sections/investment/properties'
import { BASICS, CLAUSE, DEMAND } from './projectRecord'
import type { ProjectForm } from './projectRecord'

/**
 * Once another type is chosen, `attrb` may still hold the rows of the one before, and their
 * answers must not pass for the new type.
 */
export const hasItsProperties = (form: ProjectForm) =>
  same(form.typeOfProperties, form.projectTypeId)

/**
 * The bound's words follow the label, as in "面积不能小于1". An optional number that has been erased
 * fails there too, though `isMissing` lets it pass.
 */
const basics: Check<ProjectForm>[] = [
  [unset('projectTypeId'), '请选择项目类型'],
  [unset('projectName'), '请输入项目名称'],
  [unset('listingStartTime'), '请选择招商开始时间'],
  [unset('listingEndTime'), '请选择招商结束时间'],
  [blank('addList'), '请选择项目地点'],
  [unset('projectAddress'), '请输入详细地址'],
  [unset('releaseUnit'), '请输入发布单位'],
  [unset('projectContacts'), '请输入联系人'],
  [unset('contactsPhone'), '请输入联系电话'],
  [unset('totalInvest'), '请输入总投资'],
  [unset('projectPic'), '请上传项目图片'],
  [(form) => !hasItsProperties(form), '项目属性尚未加载', 'attrb'],
  eachOf('attrb', [
    [isMissing, ({ label }) => `${label}不能为空`, 'propertyValue'],
    [brokenBoundOf, (property) => property.label + brokenBoundOf(property), 'propertyValue'],
  ]),
]

/**
 * A text or at least one file is enough for each of the two.
 */
const demand: Check<ProjectForm>[] = [
  [
    ({ projectIntroduce, introduceFiles }) => !projectIntroduce && introduceFiles.length === 0,
    '项目概况不能为空',
    'projectIntroduce',
  ],
  [
    ({ projectDemand, demandFiles }) => !projectDemand && demandFiles.length === 0,
    '项目需求不能为空',
    'projectDemand',
  ],
  [blank('isAgree'), '请勾选免责条款'],
]

/**
 * Step 3 runs the basics again before its own checks, so a project can't be finished with gaps
 * from step 2. The clause is tested at step 1 alone; a stored project opens at step 2, past it.
 */
export const projectChecks: Check<ProjectForm>[] = [
  onlyIf(
    ({ step }) => step === CLAUSE,
    [[blank('isExemptionClause'), '请勾选信用承诺书和免责条款！']],
  ),
  onlyIf(({ step }) => step >= BASICS, basics),
  onlyIf(({ step }) => step === DEMAND, demand),
]
