import type { Code } from '@/common/codes'
import { $routerX } from '@/common/router'

export const CONVERSATIONS = 'pages/mall-r386/chat/http-chat-list'

export type Partner = {
  toUserId?: Code
  toUserName?: string
  /** "S" an organisation or a shop, "C" a person. */
  rType?: string
}

export function chatWith(partner: Partner): void {
  $routerX.push({ route: 'pages/mall-r386/chat/http-chat', query: partner })
}
