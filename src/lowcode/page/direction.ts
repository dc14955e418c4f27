import { directionOf, storedLanguage } from '@/commons/texts/i18n'
import type { ComponentNode } from '../records/nodes'
import { findCompPath } from '../values/nodes'
import type { PageInterface } from './pageInterface'

/**
 * Whether a component is right-to-left: its own setting, then those of its containers and the page, then the member's
 * language.
 */
export function isRightToLeft({ compAttr }: ComponentNode, { pageInfor, appInfor }: PageInterface): boolean {
  const around = findCompPath(pageInfor, compAttr.uid)
    .slice(0, -1)
    .reverse()
    .map(({ comp }) => comp.compAttr.styleConfig)
  const configured = [compAttr.styleConfig, ...around, appInfor.styleConfig]
    .map(style => style?.direction)
    .find(direction => direction && direction !== 'inherit')
  return (configured ?? directionOf(storedLanguage())) === 'rtl'
}
