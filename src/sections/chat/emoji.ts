/** The emoji that members can send, in the two pages of their panel. */

const LABELS = [
  '饿 累 吓 汗 高兴 闲 努力 骂 疑问 秘密 乱 疯 哀 鬼 打击 bye 汗 抠 鼓掌 恶搞 累 累 累 累',
  '饿 累 吓 汗 高兴 闲 努力 骂 秘密 乱 疯 哀 鬼 打击 bye 汗 抠 鼓掌 糟糕 恶搞 什么 什么 累 累',
]
const PER_PAGE = 24

export interface Emoji {
  /** What a message names. */
  file: string
  src: string
  alt: string
}

export const emojiPages: Emoji[][] = LABELS.map((labels, page) =>
  labels.split(' ').map((label, index) => {
    const file = `emo_${String(page * PER_PAGE + index + 1).padStart(2, '0')}.gif`
    return { file, src: `/static/img/emoji/${file}`, alt: `[${label}]` }
  }),
)

const byFile = new Map(emojiPages.flat().map((emoji) => [emoji.file, emoji]))

export const emojiNamed = (file: string) => byFile.get(file)
