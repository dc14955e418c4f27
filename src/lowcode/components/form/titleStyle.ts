import type { CSSProperties } from 'vue'
import { px2rem } from '../../page/px2rem'
import type { CompAttr } from '../../records/nodes'

/** In pixels, for a title beside its field. */
export const defaultTitleWidth = 88

const sides = { left: 'start', right: 'end' } as const

/**
 * The style of a title beside its field. "left" means the start of the line, so it also works for right-to-left
 * languages.
 */
export function getTitleStyle({ layoutMode, titleWidth, titleAlign }: CompAttr): CSSProperties | undefined {
  if (layoutMode !== 'horizinal') return undefined
  const isFree = titleWidth === null || titleWidth === ''
  return {
    display: 'flex',
    flex: 'none',
    width: isFree ? 'auto' : px2rem(titleWidth || defaultTitleWidth),
    justifyContent: sides[titleAlign as 'left'] ?? titleAlign,
  }
}
