/*
 * What comes in as a number, a phone number or a code, read as a person would. It is pasted with blanks, separators and the
 * invisible marks of contacts, and typed with the wide signs of an input method.
 */

const plain = (text: string) =>
  text
    .replace(/[\uff01-\uff5e]/g, sign => String.fromCharCode(sign.charCodeAt(0) - 0xfee0))
    .replace(/[\s\p{Cf}]/gu, '')

/** A code of letters and digits. */
export const codeOf = plain

/** The digits of a code or a phone number, which comes without the country's code where it has one. */
export const digitsOf = (text: string) =>
  plain(text)
    .replace(/\D/g, '')
    .replace(/^(00)?86(?=1\d{10}$)/, '')

/** A number as it is computed with, though it has separators, a currency, or the full stop of an input method. */
export function numberText(text: string) {
  const number = plain(text)
    .replaceAll('。', '.')
    .replace(/^[¥￥$€]/, '')
    .replace(/,(?=\d{3}(\D|$))/g, '')
  return number && !Number.isNaN(Number(number)) ? number : text
}
