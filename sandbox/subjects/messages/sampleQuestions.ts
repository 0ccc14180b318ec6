/** The questions and answers that the board starts with. */
import { timeFromNow } from '../../days.ts'
import type { Params } from '../../frame.ts'
import { memberByNumber } from '../members/members.ts'
import { pictureAddress } from '../platform/samplePictures.ts'

const [LIN, LVLING, ZHOU, CUIHE] = ['38600001', '38600002', '38600004', '38600005']

/** Newest first; their ids count from 301. */
const ASKED: [title: string, supplement: string, picture: string][] = [
  ['林地流转后，公益林补偿款归谁？', '准备把120亩林地出租20年，其中40亩是公益林。', 'mixed-forest'],
  ['林权证丢了还能挂牌吗？', '老证找不到了，村里有底册。', 'fir-forest'],
  ['有人说能代办假证，该向哪里举报？', '在村口看到的小广告。', 'forest-road'],
  ['毛竹林流转一般签多少年？', '对方想签30年，不知道合不合适。', 'bamboo-forest'],
  ['共有的山场，一个人能做主流转吗？', '兄弟三人共有，两人在外地。', 'pine-forest'],
  ['流转合同需要到哪里备案？', '合同已经签好了。', 'young-forest'],
  ['油茶林的租金怎么估？', '八年生，已经挂果。', 'oil-tea'],
  ['保证金什么时候退回？', '摘牌后没有成交。', 'terraces'],
  ['流转来的林地可以种黄精吗？', '想做林下种植。', 'mushrooms'],
  ['证上面积和实测不一样怎么办？', '实测多出了6亩。', 'economic-forest'],
  ['茶园可以只流转经营权吗？', '茶树想自己留着。', 'tea-garden'],
  ['流转期内可以再转给别人吗？', '还剩12年。', 'walnut-trees'],
]

export const sampleQuestions = (): Params[] =>
  ASKED.map(([questionTitle, questionReplenish, picture], index) => ({
    id: String(301 + index),
    firmId: LIN,
    questionTitle,
    questionReplenish,
    questionAccessory: pictureAddress(picture),
    questionTypeCode: '0001',
    questionTypeName: '土地流转',
    gmtModified: timeFromNow(-2 - index * 3),
  }))

/** Oldest first; their ids count from 401. */
const ANSWERED: [question: number, author: string, text: string, under?: [number, to: string]][] = [
  [301, CUIHE, '看合同怎么约定。建议单列一条，写明补偿款的归属和领取方式。'],
  [301, LIN, '合同里没写的话呢？', [401, CUIHE]],
  [301, CUIHE, '可以签一份补充协议，再到乡镇林业站备案。', [401, LIN]],
  [304, LVLING, '我们社一般签15到20年，不能超过承包期的剩余年限。'],
  [304, ZHOU, '年限长的话，可以约定每五年调一次租金。'],
  [304, CUIHE, '签之前最好先做一次评估。'],
  [302, CUIHE, '先到不动产登记中心补证，拿到新证再挂牌。'],
]

export const sampleAnswers = (): Params[] =>
  ANSWERED.map(([question, userId, content, [parent, to] = [-1, '']], index) => ({
    id: String(401 + index),
    objectId: String(question),
    parentId: String(parent),
    grandfatherId: String(parent),
    userId,
    userName: memberByNumber(userId)!.FIRMNAME,
    userPhoto: '/static/img/avatar.png',
    replyUserId: to,
    replyUserName: memberByNumber(to)?.FIRMNAME ?? '',
    content,
    gmtCreate: timeFromNow(-1.5 + index * 0.13),
  })).toReversed()

/** Their ids count from 501. */
const COMMON: [title: string, text: string, picture?: string][] = [
  [
    '怎样发布林权项目？',
    '完善资料并通过审核后，在林权交易中发布项目。平台审核通过即开始挂牌。',
    'fir-forest',
  ],
  ['摘牌之后要做什么？', '在“我的项目”中交纳保证金，再由双方起草、确认并签署合同。'],
  ['投诉举报多久有结果？', '保存后请在“我的投诉举报”中提交，处理结果也在那里查看。'],
]

export const commonQuestions = (): Params[] =>
  COMMON.map(([title, text, picture], index) => ({
    id: 501 + index,
    title,
    content: `<p>${text}</p><p>如仍有疑问，可在“咨询答疑”中<b>立即提问</b>。</p>`,
    includepic: picture ? pictureAddress(picture) : '',
    createTime: timeFromNow(-40 - index * 9),
    updateTime: timeFromNow(-20 - index * 9),
  }))
