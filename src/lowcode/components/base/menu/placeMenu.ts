/** Distance to the edges of the window, in pixels. */
const gap = 8

/**
 * Places a popup below its menu entry, or above where there is more room, and keeps it within the window. With
 * `position: fixed` no box around the menu cuts it off.
 */
export function placeMenu(popup: HTMLElement) {
  const { style } = popup
  Object.assign(style, { top: '0', left: '0', maxHeight: '' })
  const entry = popup.parentElement!.getBoundingClientRect()
  // A parent with a CSS transform replaces the window as the reference of `position: fixed`.
  const { left, top, width, height } = popup.getBoundingClientRect()
  const [above, below] = [entry.top - gap, innerHeight - entry.bottom - gap]
  const isBelow = below >= height || below >= above
  const room = isBelow ? below : above
  const wanted = getComputedStyle(popup).direction === 'rtl' ? entry.right - width : entry.left
  // The popup grows when one of its entries opens.
  style.maxHeight = `${room}px`
  style.top = `${(isBelow ? entry.bottom : entry.top - Math.min(height, room)) - top}px`
  style.left = `${Math.max(gap, Math.min(wanted, innerWidth - width - gap)) - left}px`
}
