/** What the account pages accept as new passwords. */

/** At least 8 characters with a letter and a digit, and no white space. */
export function hasPasswordFormat(password: string): boolean {
  return /^(?=.*\d)(?=.*[a-z])\S{8,}$/i.test(password)
}

/** 8 to 16 characters with a letter and a digit. */
export function hasPasswordLength(password: string): boolean {
  return /^(?=.*\d)(?=.*[a-z]).{8,16}$/i.test(password)
}

/** Whether the password typed again differs. It is emptied then, so that it can be typed anew. */
export function isRepeatedWrongly(form: { pwd1: string; pwd2: string }): boolean {
  if (form.pwd1 === form.pwd2) return false
  form.pwd2 = ''
  return true
}
