interface ClampOptions {
  /** The maximum number of lines. */
  clamp?: number
  compAttr?: { newLine?: boolean }
  text?: string
  showLeftIcon?: boolean
  showRightIcon?: boolean
}

function lineHeightOf(element: HTMLElement) {
  const { lineHeight, fontSize } = getComputedStyle(element)
  return parseFloat(lineHeight) || parseFloat(fontSize) * 1.2
}

/**
 * Cuts the text in an element's first span to a number of lines. Only for old web views, which don't support
 * `line-clamp`.
 */
export async function clampText(
  element: HTMLElement,
  { clamp = 1, compAttr = {}, text = '', showLeftIcon, showRightIcon }: ClampOptions,
) {
  if ('webkitLineClamp' in document.body.style) return
  await Promise.resolve()
  const span = [...element.children].find((child): child is HTMLElement => child.tagName === 'SPAN')
  if (!span) return
  element.style.whiteSpace = compAttr.newLine ? 'inherit' : 'nowrap'
  if (!compAttr.newLine) return void (span.textContent = text)

  const show = (shown: string) =>
    span.replaceChildren(
      ...shown.split('\n').flatMap((line, index) => (index ? [document.createElement('br'), line] : line)),
    )
  const most = clamp * lineHeightOf(element)
  const cut = showLeftIcon || showRightIcon ? 3 : 2
  for (let length = 0; length <= text.length; length++) {
    show(text.slice(0, length))
    if (element.scrollHeight <= most) continue
    element.style.overflow = 'hidden'
    return show(`${text.slice(0, Math.max(0, length - cut))}…`)
  }
}
