import type { I18nText } from '../records/i18nText'
import { tagsToPlain } from './tags'

type Owner = Record<string, any>
const emptyText: Required<I18nText> = {
  zhCn: '',
  i18nKey: '',
  isI18n: false,
  i18nKeyId: '',
  lengthRisk: false,
}

/** Creates or completes the translation record of a text. If it has a key in the dictionary, it stays as it is. */
export function ensureI18nText(owner: Owner, key: string, plain = '') {
  const present: unknown = owner[key]
  // Older configurations store only the key of the translation, new ones may store nothing yet.
  if (present === undefined || present === null) owner[key] = { ...emptyText, zhCn: tagsToPlain(plain) }
  else if (typeof present === 'string') owner[key] = { ...emptyText, zhCn: plain, i18nKey: present }
  else if (!(present as I18nText).i18nKey)
    owner[key] = { ...emptyText, ...(present as I18nText), i18nKey: '' }
}

interface HelpInfo {
  text?: string
  type?: 'right' | 'bottom'
}

/** The same for the help text of a field. */
export function ensureHelpInfoI18n(owner: Owner, key: string, { text = '', type }: HelpInfo = {}) {
  const present: { text?: I18nText; type?: HelpInfo['type'] } | undefined = owner[key]
  if (present?.text?.i18nKey) return
  const own = present ? present.text : { zhCn: tagsToPlain(text) }
  owner[key] = { text: { ...emptyText, ...own }, type: present?.type ?? type ?? 'bottom' }
}

/** The buttons between the steps of a form. */
export const stepsStaticI18n = {
  upStep: { zhCn: '上一步', i18nKey: 'lkh.1058501' },
  nextStep: { zhCn: '下一步', i18nKey: 'lkh.1058502' },
}
