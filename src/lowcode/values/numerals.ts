/**
 * Spells each digit with its place and group, then tidies the joined text in a fixed order.
 */
const digits = '零一二三四五六七八九'
const places = ['', '十', '百', '千']
const groups = ['', '万', '亿']

/** A number as Chinese readers say it: 21 is 二十一. */
export function toChineseNumeral(number: number): string {
  const text = String(number)
  if (text.length > 12) throw new Error('too big')
  const said = [...text].map((digit, index) => {
    const place = text.length - 1 - index
    const own = digits[Number(digit)]! + (digit === '0' ? '' : places[place % 4]!)
    return place % 4 ? own : own + groups[place / 4]!
  })
  // 10010 joins to 一万零零一十零; collapsing zeros first lets the next step drop the last one whole,
  // giving 一万零一十.
  return said
    .join('')
    .replace(/零+/g, '零')
    .replace(/零(?=[万亿]|$)/g, '')
    .replace('亿万', '亿')
    .replace(/^一十/, '十')
}
