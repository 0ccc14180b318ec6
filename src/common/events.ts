/** What open pages tell each other. One line for each event: who sends it, who listens. */
import { defineEvent } from '@/host/events'

/** From every map that can be tapped to the form that opened the point picker. */
export const qxMapCoordinate = defineEvent<{ latitude: string; longitude: string }>()
/** From the marker page, once, to the raw-material form: a position text. */
export const getMapLocation = defineEvent<{ geo: string }>()
/** To the marker page: the position text to start from. */
export const getGeoInfo = defineEvent<{ geo?: string }>()
/** From registration to the sign-in page: the phone number of the new member. */
export const registerPhone = defineEvent<{ phone: string }>()
/** From the finance forms to the finance tab and the member's finance items: a record has changed. */
export const changeRefreshList = defineEvent<boolean>()
/** From an entrusted loan application to the agency's list of them. */
export const changeRefresh = defineEvent<boolean>()
/** From the publishing form of raw materials to the member's listings: one has been submitted. */
export const needRefreshData = defineEvent()
/** From the forms of a raw-material order to the lists of orders and contracts: it has changed. */
export const needRefreshPage = defineEvent()
/** From a membership application and the industry forms to the lists of what the member has sent. */
export const forestryNeedRefresh = defineEvent()
/** From the price report to the list of tasks. */
export const priceNeedRefresh = defineEvent()
/** From the form of an investment project to the member's list of them. */
export const investAttractRefreshData = defineEvent()
