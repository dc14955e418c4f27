import { ask } from '../feedback/dialogs'
import { t } from '../texts/i18n'

let question: Promise<boolean> | undefined

/** Asks whether to go on with what was written before. Whoever says no loses it; several parts of a page ask once. */
export const wantsToGoOn = (message = `${t('lkh.214519051219767296')}?`) =>
  (question ??= ask({
    title: t('lkh.105057'),
    message,
    confirm: t('lkh.105044'),
    cancel: t('lkh.client.community.article.dropDraft'),
    isConfirmedByWayBack: true,
  }).finally(() => (question = undefined)))
