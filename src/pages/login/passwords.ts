/** What the account pages accept as phone numbers and new passwords. */

/** A mobile number of the ranges that members may register with; some newer ones are not among them. */
export function isMemberPhone(phone: string): boolean {
  return /^(13\d|14[57]|15[0-35-9]|166|17[035-8]|18\d|19[89])\d{8}$/.test(phone)
}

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
