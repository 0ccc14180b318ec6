// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { $conf } from '@/common/config'
import { fromJson } from './messagebean'

/**
 * The URI encoding comes first because btoa takes no characters beyond Latin-1.
 */
const plain = (text: string, MT = '0') => ({ MT, M: btoa(encodeURIComponent(text)) })
const rich = (record: object) => plain(JSON.stringify(record), '22')
const stored = `${$conf.URL_UPLOAD}/common_read?path=a/http.jpg`

// The text test is valid Base64, but its bytes are no text, so it stays as it came. The encoded
// 100% is decoded once; its bare percent sign then fails the URI decoding, which leaves 100%. The
// picture's path contains http without starting with it, so it counts as a stored file.
test.each([
  [plain('林 100%'), { msg: '林 100%', isRich: false, receiverName: '' }],
  [{ M: '不是编码' }, { msg: '不是编码' }],
  [{ M: 'test' }, { msg: 'test' }],
  [{ M: btoa('100%') }, { msg: '100%' }],
  [plain('{&quot;type', '1'), { msg: '不支持的消息, 可在PC端查看', isRich: false, msgType: '0' }],
  [plain('{"type', '1'), { msg: '{"type', isRich: false, msgType: '0' }],
  [rich({ type: 'pic', pic: 'a/http.jpg' }), { isPic: true, data: { pic: stored } }],
  [
    rich({ type: 'video', video: 'https://a/b' }),
    { isVideo: true, data: { video: 'https://a/b' } },
  ],
  [rich({ type: 'face', face: 'emo_03.gif' }), { isFace: true, isBigFace: false }],
  [rich({ type: 'link', stype: 'ORD' }), { isLink: true, isGoodsLink: false, isOrderLink: true }],
])('reads %j', (wire, expected) => {
  expect(fromJson(wire)).toMatchObject(expected)
})
