/*
 * Turns the configured box of read-only rich text into CSS, with pixel sizes converted to rem.
 */
import type { CSSProperties } from 'vue'
import { px2rem } from '../../../page/px2rem'

/** Style of the box around read-only rich text. */
export interface ContentStyle {
  colorValue?: string
  /** In pixels, like all sizes here. */
  padding?: Partial<Record<'top' | 'right' | 'bottom' | 'left', number>>
  radius?: number
}

/**
 * Transparent and without spacing. As zero sizes are left out, `contentBox` yields only a
 * background for it.
 */
export const plainContent: ContentStyle = {
  colorValue: '#FFFFFF00',
  padding: { top: 0, right: 0, bottom: 0, left: 0 },
  radius: 0,
}

/**
 * If one side of a pair is set, the other is written as zero.
 */
export const contentBox = ({ colorValue, padding = {}, radius }: ContentStyle = {}): CSSProperties => ({
  background: colorValue,
  borderRadius: radius ? px2rem(radius) : undefined,
  paddingBlock:
    padding.top || padding.bottom ? `${px2rem(padding.top || 0)} ${px2rem(padding.bottom || 0)}` : undefined,
  paddingInline:
    padding.left || padding.right ? `${px2rem(padding.left || 0)} ${px2rem(padding.right || 0)}` : undefined,
})
