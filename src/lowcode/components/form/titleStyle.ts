import type { CSSProperties } from 'vue'
import { px2rem } from '../../page/px2rem'
import type { CompAttr } from '../../records/nodes'

/** Of a title beside its field, in pixels. */
export const defaultTitleWidth = 88

const sides = { left: 'start', right: 'end' } as const

/** The place of a title that stands beside its field. "Left" is where reading begins. */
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
