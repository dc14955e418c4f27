import { closeDialog, showDialog } from 'vant/es/dialog'
import 'vant/es/dialog/style'
import type { VNode } from 'vue'
import { t } from '../texts/i18n'
import { useCountdown } from '../utils/useCountdown'
import { isAsking } from './busy'
import { addLayer } from './wayBack'

export interface Box {
  title?: string
  /** A function draws anew when what it reads changes. */
  message: string | (() => VNode)
  confirm?: string
  /** The box can only be cancelled. */
  hidesConfirm?: boolean
  /** Without a text there is one button only. */
  cancel?: string
  /** The way back confirms: "no" does something that cannot be undone. */
  isConfirmedByWayBack?: boolean
}

let last: Promise<unknown> = Promise.resolve()

/**
 * A box that waits for an answer, whatever page comes meanwhile. The control kit has one dialog for all, and a second
 * call would take the first one's answer away: boxes therefore wait for each other.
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
    // The way back says no, or that the member has read it.
    const remove = addLayer(() => close(isConfirmedByWayBack))
    isAsking.value = true
    await answer
    isAsking.value = false
    remove()
  })
  /** Answers in the member's place. */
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

/** A box that confirms itself when its seconds are over. */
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

/** Says something that the member has to confirm; nothing without words. */
export const tell = async (box: Omit<Box, 'cancel'>) => (box.message ? openBox(box).answer : true)

/** Asks before something is done: `if (await ask({ message: t('lkh.105202') })) ...` */
export const ask = (box: Box) => openBox({ cancel: t('lkh.105041'), ...box }).answer
