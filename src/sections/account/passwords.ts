/** What the account pages accept as new passwords. */

export const UNFIT_PASSWORD = '输入密码不符合要求'

/** Fields don't cut a longer password: the member would never learn what it has become. */
export const LONGEST_PASSWORD = 16

/** At least 8 characters with a letter and a digit, and no white space. */
export function hasPasswordFormat(password: string): boolean {
  return /^(?=.*\d)(?=.*[a-z])\S{8,}$/i.test(password)
}

/** 8 to 16 characters with a letter and a digit. */
export function hasPasswordLength(password: string): boolean {
  return /^(?=.*\d)(?=.*[a-z]).{8,}$/i.test(password) && password.length <= LONGEST_PASSWORD
}

/** Whether the password typed again differs. It is emptied then, so that it can be typed anew. */
export function isRepeatedWrongly(form: { pwd1: string; pwd2: string }): boolean {
  if (form.pwd1 === form.pwd2) return false
  form.pwd2 = ''
  return true
}
