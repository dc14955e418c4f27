import { closeDialog, showDialog } from 'vant/es/dialog'
import 'vant/es/dialog/style'
import type { VNode } from 'vue'
import { t } from '../texts/i18n'
import { useCountdown } from '../utils/useCountdown'
import { isAsking } from './busy'
import { addLayer } from './wayBack'

export interface Box {
  title?: string
  /** A function is rendered again when its reactive values change. */
  message: string | (() => VNode)
  confirm?: string
  /** Only shows the cancel button. */
  hidesConfirm?: boolean
  /** Without it there is only the confirm button. */
  cancel?: string
  /** Going back confirms, for questions where "no" does something that cannot be undone. */
  isConfirmedByWayBack?: boolean
}

let last: Promise<unknown> = Promise.resolve()

/**
 * A dialog that stays open until it is answered, also when the page changes. The control kit has only one dialog, and a
 * second call would replace the first: so dialogs are shown one after another.
 */
export function openBox({
  title = t('lkh.105046'),
  message,
  confirm = t('lkh.105045'),
  hidesConfirm,
  cancel,
  isConfirmedByWayBack = !cancel,
}: Box) {
  let settle!: (confirmed: boolean) => void
  const answer = new Promise<boolean>(resolve => (settle = resolve))
  let isClosed = false
  let isShown = false
  last = last.then(async () => {
    if (isClosed) return
    isShown = true
    showDialog({
      title,
      message: message as string,
      confirmButtonText: confirm,
      showConfirmButton: !hidesConfirm,
      showCancelButton: Boolean(cancel),
      cancelButtonText: cancel,
      closeOnPopstate: false,
    }).then(
      () => settle(true),
      () => settle(false),
    )
    // Going back means "no", or closes a message.
    const remove = addLayer(() => close(isConfirmedByWayBack))
    isAsking.value = true
    await answer
    isAsking.value = false
    remove()
  })
  /** Closes the dialog with this answer. */
  function close(isConfirmed = false) {
    isClosed = true
    settle(isConfirmed)
    if (isShown) closeDialog()
  }
  return {
    /** True for the confirm button. */
    answer,
    close,
  }
}

/** A dialog that confirms itself after some seconds. */
export function openTimedBox(
  seconds: number,
  { message, ...box }: Omit<Box, 'message'> & { message: (secondsLeft: number) => VNode },
) {
  const countdown = useCountdown(() => opened.close(true))
  countdown.start(seconds)
  const opened = openBox({ ...box, message: () => message(countdown.left.value) })
  void opened.answer.then(countdown.pause)
  return opened
}

/** Shows a message with a confirm button; nothing if the message is empty. */
export const tell = async (box: Omit<Box, 'cancel'>) => (box.message ? openBox(box).answer : true)

/** Asks a question: `if (await ask({ message: t('lkh.105202') })) ...` */
export const ask = (box: Box) => openBox({ cancel: t('lkh.105041'), ...box }).answer
