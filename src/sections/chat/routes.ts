export const CHAT = 'pages/mall-r386/chat/http-chat'
export const CONVERSATIONS = 'pages/mall-r386/chat/http-chat-list'
