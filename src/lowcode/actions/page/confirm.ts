import type { ActionOf, ConfirmParams } from '../../records/actions'
import { askMember } from '../../service/words'
import { getI18nText } from '../../texts'
import type { EventManage } from '../EventManage'

/** Shows a confirm dialog. The run does not wait: the actions for "yes" or "no" run after the tap. */
export default function confirm(manage: EventManage, { params }: ActionOf<'setSystemAction'>) {
  if (!manage.page.profile.asks) return
  const { type, title, titleI18n, content, contentI18n, showCancel, ok, cancel } = params as ConfirmParams
  const since = manage.beforeAnswer()
  const answer = askMember({
    type,
    title: getI18nText(titleI18n, title),
    message: manage.textOf(content, contentI18n),
    confirm: getI18nText(ok?.textI18n, ok?.text),
    cancel: showCancel ? getI18nText(cancel?.textI18n, cancel?.text) : undefined,
  })
  void answer.then(isConfirmed => since().runLater((isConfirmed ? ok : cancel)?.actions))
}
