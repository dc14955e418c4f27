import { t } from '../texts/i18n'

/** A check of an entered text; `message` is shown if it fails. */
interface Rule {
  test(text: string): boolean
  readonly message: string
}

const rule = (name: string, test: Rule['test']): Rule => ({
  test,
  get message() {
    return t(`lkh.client.validate.${name}`)
  },
})

/** Characters such as ✔ or ☎ are emoji by the standard, but normal characters unless a variation selector follows. */
const emoji =
  /(?![©®™])(\p{Emoji_Presentation}|[\u{1f000}-\u{1faff}]|\p{Extended_Pictographic}(?=\ufe0f)|[\p{Regional_Indicator}\u20e3\ufe0f\u200d])/gu

/** Checks for the texts that members enter. */
export const validators = {
  required: rule('required', text => text.trim() !== ''),
  phone: rule('phone', text => /^1[3-9]\d{9}$/.test(text)),
  email: rule('email', text => /^[^\s@]+@[^\s@.]+(\.[^\s@.]+)+$/.test(text)),
  password: rule('password', text => /^\S{6,20}$/.test(text)),
  /** The name of an account. */
  userName: rule('userName', text => /^[\x21-\x7e]{1,20}$/.test(text)),
  checkEmoji: Object.assign(
    rule('checkEmoji', text => !text.match(emoji)),
    { reg: emoji },
  ),
  maxLength: {
    test: (text: string, limit: number) => text.length <= limit,
    message: (limit: number) => t('lkh.client.validate.maxLength', [limit]),
  },
}
