/** What members may do with the listed associations: apply to one, or found their own. */
import { ifAny } from '@/common/answers'
import { $auth } from '@/common/auth'
import { same } from '@/common/codes'
import { pause } from '@/common/pause'
import { $routerX } from '@/common/router'
import { useAction } from '@/components/page/useAction'
import { showToast } from '@/host/dialogs'
import { isOnTop, usePage } from '@/host/pageHooks'
import { useIndustrySwitch } from '@/sections/industry/entries/useIndustrySwitch'
import { $mallR386 } from '@/services/market'
import { $store } from '@/store'
import { isOrganisation } from '@/store/member'
import type { FoundedAssociation } from './associationEntry'
import { openAssociationPage } from './routes'

/**
 * Also serves as the failure handler that `join` hands to `ifAny`.
 */
const tell = (text: string) => showToast(text, { duration: 2000 })
const signIn = () => $routerX.push({ route: $auth.loginRoute })

/** Whether the platform has associations at all. */
export const useFeatureSwitch = () =>
  useIndustrySwitch($mallR386.guildHasOpenQuery, 'industryassociation')

/** Opens the application to an association, if that takes members just now. */
export function useJoining() {
  // Kept from the start, so that `after` can ask whether the member is still on this page.
  const page = usePage()
  const join = useAction<FoundedAssociation, unknown>({
    // A text stops the action before anything is asked of the platform, and `undefined` lets it go
    // on.
    check: ({ firmid }) =>
      same(firmid, $store.userInfo.FIRMID) ? '不能申请加入自己的协会!' : undefined,
    // The same query as in `useFeatureSwitch`, but narrowed by `firmid` to a single association.
    run: ({ firmid }) => ifAny($mallR386.guildHasOpenQuery({ firmid }), ({ data }) => data, tell),
    endsWithPage: true,
    async after(takesMembers, { firmid, industryAssociationName }) {
      if (!takesMembers) return tell('该协会未开启会员申请!')
      await pause(200)
      const association = { guildFirmId: firmid, guildName: industryAssociationName }
      // The member may have left during the request or the pause, so this is asked after both.
      // Otherwise the application would open over whatever page they had gone to.
      if (isOnTop(page)) openAssociationPage('guild-member-apply', association)
    },
  })
  // The login comes first, as the check for one's own association compares with the `FIRMID` of
  // the member who is signed in.
  return (association: FoundedAssociation) => ($store.hasLogin ? join(association) : signIn())
}

/**
 * The order of the tests decides which obstacle is told: first the login, then the platform's
 * switch, then the kind of member. The last one reads `userInfo`, so it has to follow the login.
 */
export function foundAssociation(hasOpen: boolean): void {
  if (!$store.hasLogin) signIn()
  else if (!hasOpen) tell('行业协会功能未开启!')
  else if (isOrganisation($store.userInfo)) openAssociationPage('guild-apply')
  else tell('个人用户无法申请协会')
}
