import { openBox, type Box } from '@/commons/feedback/dialogs'

/** The page's own boxes: each takes the place of the one before, which a rule may have overtaken. */
export function usePageBox() {
  let shown: ReturnType<typeof openBox> | undefined
  const close = () => shown?.close()
  function show(box: Box) {
    close()
    shown = openBox(box)
    return shown.answer
  }
  return Object.assign(show, { close })
}
export type ShowBox = ReturnType<typeof usePageBox>
