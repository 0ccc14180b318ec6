/*
 * Runs the rule sets over one well-filled record, with each row's changes laid over it, and
 * compares both the verdict and the message.
 */
import { expect, test } from 'vitest'
import { formChecker } from './formChecker'
import * as rules from './rules'

const account = {
  phoneNo: '13800000001',
  pwd1: 'secret',
  pwd2: 'secret',
  pwd: 'secret',
  code: '123456',
}

// Where two fields are wrong, the message of the earlier rule is expected: with `pwd2` and `code`
// both empty, that of `pwd2`. The heart is caught by the U+FE0F after it, while 𠮷, digits and "%"
// must pass.
test.each([
  ['手机号或登录账号不能为空', rules.loginRule, { phoneNo: '', pwd: '' }],
  ['请输入密码', rules.loginRule, { pwd: '' }],
  ['请输入4位验证码', rules.loginRule, { code: '123' }],
  ['', rules.loginRule, { code: '1234' }],
  ['请输入6位验证码', rules.smsLoginRule, { code: '12345' }],
  ['手机号不能为空', rules.sendCodeRule, { phoneNo: '' }],
  ['手机号不能为空', rules.sendCodeRule, { phoneNo: undefined }],
  ['手机号格式不正确', rules.sendCodeRule, { phoneNo: '12800000001' }],
  ['确认密码不能为空', rules.resetPwdRule, { pwd2: '', code: '' }],
  ['请输入6位短信验证码', rules.resetPwdRule, { code: '' }],
  ['姓名不能为空', rules.regStep1, { name: ' ' }],
  ['密码不能为空', rules.regAccount, { pwd1: '' }],
  ['请输入至少6位的密码', rules.regAccount, { pwd1: '12345' }],
  ['', rules.regAccount, {}],
  ['内容包含非法字符,请修改后重新提交', rules.desc, { descContent: '好的👍' }],
  ['内容包含非法字符,请修改后重新提交', rules.desc, { descContent: '❤️' }],
  ['', rules.desc, { descContent: '𠮷先生，第1期，100%。' }],
])('"%s"', (message, set, changes) => {
  expect(formChecker.check({ ...account, ...changes }, set)).toBe(message === '')
  // `formChecker` is one shared object, so a passing check must also clear the message of the row
  // before.
  expect(formChecker.error).toBe(message)
})
