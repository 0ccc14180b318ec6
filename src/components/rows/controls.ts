/** The field that draws each kind of row, and what it takes from the row. */
import type { Component } from 'vue'
import ChoiceField from '@/components/fields/ChoiceField.vue'
import ChoicesField from '@/components/fields/ChoicesField.vue'
import DateField from '@/components/fields/DateField.vue'
import RadioField from '@/components/fields/RadioField.vue'
import TextField from '@/components/fields/TextField.vue'
import type { Control } from './rows'

const TO_TYPE = '请输入'

/**
 * The kind of row doubles as the field's `type`: "tel" gives `TextField` the type "tel" and the
 * shared placeholder.
 */
const typed = (type: Control) => ({ is: TextField, props: { type, placeholder: TO_TYPE } })
const dated = (fields: Control) => ({ is: DateField, props: { fields } })

/**
 * The `Record` type demands an entry for each `Control`, so a kind added to that union fails the
 * type check until it has a field here. `props` may be absent, as for the choices.
 */
export const controls: Record<Control, { is: Component; props?: object }> = {
  text: typed('text'),
  number: typed('number'),
  tel: typed('tel'),
  email: typed('email'),
  password: typed('password'),
  lines: { is: TextField, props: { lines: 3, placeholder: TO_TYPE } },
  choice: { is: ChoiceField },
  radio: { is: RadioField },
  choices: { is: ChoicesField },
  day: dated('day'),
  minute: dated('minute'),
  month: dated('month'),
  year: dated('year'),
}
