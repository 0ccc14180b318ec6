/*
 * Prepares the two ways of sending a publishing form. Both write the derived values into the form,
 * demand the ticked agreement and end alike; saving sends state "0" to goodEdit, while publishing
 * also checks the template's items, asks for the bail and sends state "1" to addWare. They spread
 * the same base object and so hold one lock between them.
 */
import { ref } from 'vue'
import type { Code } from '@/common/codes'
import { money } from '@/common/money'
import { $routerX } from '@/common/router'
import { blank, failureOf } from '@/components/form/checks'
import type { Check } from '@/components/form/checks'
import { useSubmit } from '@/components/form/useSubmit'
import { showToast } from '@/host/dialogs'
import { isOnTop, usePage } from '@/host/pageHooks'
import { acceptsBail } from '@/sections/equity/own/bail'
import { EQUITY } from '@/sections/equity/routes'
import { $mallR386 } from '@/services/market'
import { publishChecks } from './checks'
import { bailTrialOf, derivedValues, goodsRecord, operatorOf } from './record'
import type { Publishing } from './usePublishing'

/** 保存 keeps a listing as it is; 直接提交 checks it, and hands it to the review. */
export function useSending({ form, paramList, lists, categoryName }: Publishing, goodsId?: Code) {
  const page = usePage()
  const agreed: Check<typeof form> = [blank('agree'), '请勾选同意条款']

  // A function, so that each sending reads the form and the template as they are at that moment.
  const record = (state: '0' | '1') => ({
    ...goodsRecord(form, paramList.value),
    GOODS_ID: goodsId,
    GOODS_STATE: state,
    // Whether the bail has been accepted
    earnetMoney: state,
  })

  const both = {
    form,
    lock: ref(false),
    prepare() {
      const operator = operatorOf(lists.value.operatorList, form.values)
      Object.assign(form.values, derivedValues(form, categoryName.value, operator))
    },
    reloadsBelow: true,
    // The member may have left while the request ran. A redirect would then replace some other
    // page, so they get a toast instead.
    after() {
      if (isOnTop(page)) $routerX.redirectTo({ route: `${EQUITY}/add_ware_success` })
      else showToast('发布完成！', { icon: 'success', duration: 2000 })
    },
    list: () => `/pages/mall-r386/mine/project/project-list?mode=${form.transType}`,
  }

  const save = useSubmit({ ...both, checks: [agreed], send: () => $mallR386.goodEdit(record('0')) })
  const publish = useSubmit({
    ...both,
    checks: [({ values }) => failureOf(values, publishChecks(paramList.value)), agreed],
    before: () => acceptsBail(bailTrialOf(form), { title: '交纳保证金', inYuan: money.plain }),
    send: () => $mallR386.addWare(record('1')),
  })
  return { save, publish }
}
