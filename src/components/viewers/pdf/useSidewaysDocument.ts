/*
 * Turns the screen with the phone's tilt while a page is in use, and restores the orientation and
 * the viewport tag when it is left. Following starts during setup and again whenever a kept-alive
 * page is activated.
 */
import { useEventListener } from '@vueuse/core'
import { onActivated, onBeforeUnmount, onDeactivated } from 'vue'
import { useRoute } from 'vue-router'
import { followTilt, turnPhone, turnPhoneBack } from '@/commons/shell/turning'

const viewport = {
  zoomable:
    'width=device-width,height=device-height,initial-scale=1.0, user-scalable=yes, viewport-fit=cover',
  fixed:
    'width=device-width,initial-scale=1.0,minimum-scale=1.0,maximum-scale=1.0,user-scalable=no, viewport-fit=cover',
}

/** Lets documents rotate with the phone. Web views keep the old scale, so it has to be set again. */
export function useSidewaysDocument() {
  const { content } = useRoute().meta
  const tag = document.querySelector<HTMLMetaElement>('meta[name="viewport"]')
  const before = tag?.content
  const resetScale = () => {
    if (tag) tag.content = content === 'pdf' ? viewport.zoomable : viewport.fixed
  }

  let stop = () => {}
  let isTurned = false
  function follow() {
    // `onActivated` also runs after the first mount of a kept-alive page, so the earlier follower
    // is stopped before another starts.
    stop()
    stop = followTilt({
      async enter(side) {
        isTurned = true
        await turnPhone(side, true)
        resetScale()
      },
      leave: () => turnBack().then(resetScale),
    })
  }
  async function turnBack() {
    if (!isTurned) return
    // Cleared before waiting, so that a second call in the meantime does not turn the phone back
    // again.
    isTurned = false
    await turnPhoneBack(true)
  }
  function end() {
    stop()
    void turnBack()
    if (tag && before) tag.content = before
  }

  follow()
  onActivated(follow)
  onDeactivated(end)
  onBeforeUnmount(end)
  useEventListener(window, 'orientationchange', () => {
    const { angle } = screen.orientation ?? { angle: 0 }
    // True for 0 and 180, not for 90 and 270. Without `screen.orientation`, the angle counts as 0.
    if (angle % 180 === 0) resetScale()
  })
}
