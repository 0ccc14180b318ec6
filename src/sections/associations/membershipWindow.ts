/** When an association takes applications: between two times, or for ever. */
import { isUnset } from '@/common/blank'
import { same } from '@/common/codes'
import type { Code } from '@/common/codes'
import SwitchField from '@/components/fields/SwitchField.vue'
import { onlyIf, unset } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import type { Row } from '@/components/rows/rows'

export interface MembershipWindow {
  id: Code
  /** Whether it was open when it was read; empty for an association that has none yet. */
  statusText: string
  /**
   * While this is true, `windowChecks` ignores both times.
   */
  isForever: boolean
  /** "yyyy-MM-dd hh:mm:ss" */
  gmtStart: string
  gmtEnd: string
  remark: string
}

/**
 * What the platform sends. Anything may be missing, and `windowOf` fills the gaps.
 */
interface StoredWindow {
  id?: Code
  /** 0 is no, as in `isForever`. */
  isOpen?: Code
  isForever?: Code
  gmtStart?: string
  gmtEnd?: string
  remark?: string
}

/**
 * 0 and "0" are off, and so is a missing flag, which would otherwise pass for on because it isn't
 * 0. Everything else is on, such as "1".
 */
const isOn = (flag: unknown) => !isUnset(flag) && !same(flag, 0)

/**
 * Without a stored window this still gives a complete form: an empty id, no status text, not for
 * ever and no times. The checks then ask for a start.
 */
export function windowOf(stored?: StoredWindow | null): MembershipWindow {
  const openness = isOn(stored?.isOpen) ? '已开启' : '未开启'
  return {
    id: stored?.id ?? '',
    statusText: isUnset(stored?.isOpen) ? '' : openness,
    isForever: isOn(stored?.isForever),
    gmtStart: stored?.gmtStart ?? '',
    gmtEnd: stored?.gmtEnd ?? '',
    remark: stored?.remark ?? '',
  }
}

function timeRow(name: string, field: 'gmtStart' | 'gmtEnd'): Row<MembershipWindow> {
  return {
    label: `${name}：`,
    field,
    control: 'minute',
    hint: `请选择${name}`,
    props: { start: '2020-01-01 00:00', end: '2100-12-31 00:00' },
    changed(form) {
      // The picker works to the minute, so "2026-03-01 12:00" becomes "2026-03-01 12:00:00". This
      // relies on the field having just been replaced by the picker's value, as a second run on
      // the same text would add another ":00".
      form[field] += ':00'
      // A chosen time and an endless window exclude each other, and the latest choice wins.
      form.isForever = false
    },
  }
}

export const windowRows: Row<MembershipWindow>[] = [
  { label: '开启状态：', text: ({ statusText }) => statusText },
  {
    label: '永久开启：',
    field: 'isForever',
    control: SwitchField,
    // Switching on clears both times. Switching off doesn't bring them back, so the checks ask for
    // them again.
    changed: (form) => form.isForever && Object.assign(form, { gmtStart: '', gmtEnd: '' }),
  },
  timeRow('开始时间', 'gmtStart'),
  timeRow('结束时间', 'gmtEnd'),
  { label: '备注：', field: 'remark', control: 'lines', hint: '请输入备注', maxlength: 500 },
]

/** With "-" some browsers can't read a local time. */
const momentOf = (text: string) => new Date(text.replaceAll('-', '/')).getTime()

/**
 * The comparison comes after the checks for missing times. A text that isn't a date gives NaN, for
 * which `>` is false, so it passes, and so do equal times. 12:01 to 12:00 fails, and the failure
 * is reported at `gmtEnd`.
 */
export const windowChecks: Check<MembershipWindow>[] = [
  onlyIf(
    ({ isForever }) => !isForever,
    [
      [unset('gmtStart'), '开始时间不能为空!'],
      [unset('gmtEnd'), '结束时间不能为空!'],
      [
        ({ gmtStart, gmtEnd }) => momentOf(gmtStart) > momentOf(gmtEnd),
        '结束时间不能早于开始时间!',
        'gmtEnd',
      ],
    ],
  ),
]
