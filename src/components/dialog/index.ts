import { h } from 'vue'
import { openBox } from '@/commons/feedback/dialogs'
import { t } from '@/commons/texts/i18n'
import RichText from '../RichText.vue'

export interface GameDialog {
  /** HTML. */
  message: string
  title?: string
  /** False leaves the button out. */
  confirm?: boolean
  cancel?: boolean
}

/** The dialog of games and draws. It answers with the button that was pressed. */
export default async function openDialog({ message, title, confirm = true, cancel = true }: GameDialog) {
  const { answer } = openBox({
    title,
    message: () => h(RichText, { html: message }),
    confirm: t('lkh.105044'),
    hidesConfirm: !confirm,
    cancel: cancel ? t('lkh.105041') : undefined,
  })
  return (await answer) ? 'confirm' : 'cancel'
}
