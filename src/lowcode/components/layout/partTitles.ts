import type { CompAttr } from '../../records/nodes'
import { getLabelText } from '../../texts'

/** Returns an error if a tab or step has no title, or the same title as another one. */
export function partTitlesFault(parts: readonly Partial<CompAttr>[] = [], name: string): string | undefined {
  const titles = parts.map(part => getLabelText(part))
  if (new Set(titles).size < titles.length) return `${name}不可重复`
  return titles.every(Boolean) ? undefined : `${name}不可为空`
}
