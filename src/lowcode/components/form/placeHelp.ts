type Box = Pick<DOMRect, 'left' | 'right' | 'top' | 'bottom' | 'width' | 'height'>

/** Padding around the help text, in pixels. */
const padding = 10

type Side = 'top' | 'bottom' | 'left' | 'right'
type Placement = Side | `${Side}-${'start' | 'end'}`

/**
 * Chooses the side of the icon with enough room for the help text: below, then right or left, then above. Near the edge
 * of the page the text is aligned to that edge.
 */
export function placeHelp(page: Box, icon: Box, content: Box): Placement {
  const width = content.width + padding
  const height = content.height + padding
  const below = page.height - icon.bottom
  const right = page.width - icon.right
  const side: Side =
    below >= height
      ? 'bottom'
      : right > width && below >= width / 2
        ? 'right'
        : icon.left > width && below >= width / 2
          ? 'left'
          : 'top'
  const [before, after, half] =
    side === 'bottom' || side === 'top' ? [icon.left, right, width / 2] : [icon.top, below, height / 2]
  if (before >= half && after >= half) return side
  return before < half ? `${side}-start` : `${side}-end`
}
