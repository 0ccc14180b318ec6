/**
 * What the sign-in, registration and booking forms require, by the keys of the record that they
 * send. The order is that of the messages: a field that is empty says so before its form is judged.
 */
export interface Rule {
  name: string
  checkType: 'notnull' | 'string' | 'phoneno' | 'reg' | 'emoticon'
  /** The exact length for "string", the pattern for "reg". */
  checkRule: string
  errorMsg: string
}

function rule(name: string, checkType: Rule['checkType'], errorMsg: string, checkRule = ''): Rule {
  return { name, checkType, checkRule, errorMsg }
}

const phone = [
  rule('phoneNo', 'notnull', '手机号不能为空'),
  rule('phoneNo', 'phoneno', '手机号格式不正确'),
]
const newPassword = rule('pwd1', 'notnull', '密码不能为空')
const repeatedPassword = rule('pwd2', 'notnull', '确认密码不能为空')
const smsCode = rule('code', 'string', '请输入6位短信验证码', '6')

export const loginRule: Rule[] = [
  rule('phoneNo', 'notnull', '手机号或登录账号不能为空'),
  rule('pwd', 'notnull', '请输入密码'),
  rule('code', 'string', '请输入4位验证码', '4'),
]
export const smsLoginRule: Rule[] = [...phone, rule('code', 'string', '请输入6位验证码', '6')]
export const sendCodeRule: Rule[] = phone
export const resetPwdRule: Rule[] = [...phone, newPassword, repeatedPassword, smsCode]
export const regAccount: Rule[] = [
  ...phone,
  newPassword,
  rule('pwd1', 'reg', '请输入至少6位的密码', '^.{6,}$'),
  repeatedPassword,
  smsCode,
]

// ---------------------------------------------------------------- what no page uses

export const regStep1: Rule[] = [rule('name', 'notnull', '姓名不能为空')]
export const desc: Rule[] = [rule('descContent', 'emoticon', '内容包含非法字符,请修改后重新提交')]
