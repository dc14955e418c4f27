/** To the edges of the window, in pixels. */
const gap = 8

/**
 * Puts what belongs to a menu's entry below it, or above where there is more room, and within the window: no box around
 * the menu cuts it off.
 */
export function placeMenu(popup: HTMLElement) {
  const { style } = popup
  Object.assign(style, { top: '0', left: '0', maxHeight: '' })
  const entry = popup.parentElement!.getBoundingClientRect()
  // A box that is moved by a transformation counts as the window.
  const { left, top, width, height } = popup.getBoundingClientRect()
  const [above, below] = [entry.top - gap, innerHeight - entry.bottom - gap]
  const isBelow = below >= height || below >= above
  const room = isBelow ? below : above
  const wanted = getComputedStyle(popup).direction === 'rtl' ? entry.right - width : entry.left
  // It grows by what an entry of it opens.
  style.maxHeight = `${room}px`
  style.top = `${(isBelow ? entry.bottom : entry.top - Math.min(height, room)) - top}px`
  style.left = `${Math.max(gap, Math.min(wanted, innerWidth - width - gap)) - left}px`
}
