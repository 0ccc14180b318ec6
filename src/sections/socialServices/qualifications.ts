/** What an organisation may be entrusted with. The services know each by its position here. */
export const QUALIFICATIONS = [
  '调查资格',
  '评估资格',
  '担保资格',
  '收储资格',
  '交易代理',
  '检测机构',
  '造林管护',
  '种苗供应',
  '病虫防治',
].map((text, id) => ({ id, text }))
