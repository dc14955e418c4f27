/*
 * Cleans up entered numbers, phone numbers and codes: pasted text has spaces, separators and invisible characters, and
 * input methods (IME) type full-width ones.
 */

const plain = (text: string) =>
  text
    .replace(/[\uff01-\uff5e]/g, sign => String.fromCharCode(sign.charCodeAt(0) - 0xfee0))
    .replace(/[\s\p{Cf}]/gu, '')

/** A code of letters and digits. */
export const codeOf = plain

/** The digits of a code or a phone number, without the country code. */
export const digitsOf = (text: string) =>
  plain(text)
    .replace(/\D/g, '')
    .replace(/^(00)?86(?=1\d{10}$)/, '')

/** An entered number without separators and currency, and with a normal decimal point. */
export function numberText(text: string) {
  const number = plain(text)
    .replaceAll('。', '.')
    .replace(/^[¥￥$€]/, '')
    .replace(/,(?=\d{3}(\D|$))/g, '')
  return number && !Number.isNaN(Number(number)) ? number : text
}
