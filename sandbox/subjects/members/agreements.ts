/** The agreements, as texts for the app and as pages of the platform's web site. */
import { Refusal } from '../../frame.ts'
import type { Subject } from '../../frame.ts'

/**
 * Inserts the texts as they are, without escaping, because the agreements carry their own bold
 * headings. Text from users must not pass through here.
 */
const paragraphs = (...texts: string[]) => texts.map((text) => `<p>${text}</p>`).join('')

/**
 * Serves both the transaction, under "101", and the market entry page, so an edit shows in both.
 */
const REGISTRATION = `<h3>翠屏汇用户注册协议</h3>${paragraphs(
  '欢迎使用翠屏汇。本协议说明您注册、登录和使用平台服务时双方的权利与义务，请在注册前仔细阅读。',
  '<b>一、账号</b>　您应当使用本人的手机号码注册，提供真实、准确的资料，并妥善保管密码。',
  '<b>二、服务</b>　平台提供林权流转、林业金融、森林保险和林产品交易的信息与撮合服务。交易由双方自行决定并承担结果。',
  '<b>三、行为规范</b>　您不得发布虚假信息，不得利用平台从事违反法律法规的活动。',
  '<b>四、注销</b>　您可以随时在“设置”中注销账号。注销后账号无法恢复。',
)}`

const PRIVACY = `<h3>翠屏汇隐私政策</h3>${paragraphs(
  '我们只收集提供服务所必需的信息，并按照法律的要求保护它们。',
  '<b>一、我们收集什么</b>　注册时的手机号码；实名认证时的证件信息；办理业务时您填写的资料和上传的附件。',
  '<b>二、我们怎样使用</b>　用于核实身份、办理您申请的业务和联系您。未经您同意，我们不会向无关的第三方提供。',
  '<b>三、您的权利</b>　您可以查询、更正自己的资料，也可以注销账号。',
)}`

const AGREEMENTS: Record<string, string> = { '101': REGISTRATION, '102': PRIVACY }

/**
 * Wraps a fragment in a full page. The character set is declared in the head because the content
 * type names none, and the texts are Chinese.
 */
function page(html: string): Response {
  const head = '<meta charset="utf-8"><meta name="viewport" content="width=device-width">'
  const style = '<style>body{margin:16px;font:15px/1.7 sans-serif;color:#333}</style>'
  return new Response(`<!doctype html>${head}${style}${html}`, {
    headers: { 'content-type': 'text/html' },
  })
}

export const agreements: Subject = {
  transactions: {
    MT1104: ({ EXLINKID }) => {
      const html = AGREEMENTS[EXLINKID]
      // An id without an agreement is refused; the app never gets an empty text.
      if (!html) throw new Refusal('协议不存在')
      return { html }
    },
  },
  paths: {
    '/platform/hybrid/html/market-entry.html': () => page(REGISTRATION),
    '/platform/hybrid/html/privacy-policies.html': () => page(PRIVACY),
  },
}
