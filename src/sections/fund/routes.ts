/*
 * Gives the fund pages one base path and an opener bound to it.
 */
import { openerOf } from '@/common/router'

export const FUND = '/pages/mall-r386/mine/fund'

export const openFundPage = openerOf(FUND)
