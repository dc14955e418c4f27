import type { CompAttr } from '../../records/nodes'

/** Falls back to the first tab or step if the stored key is missing or was deleted. */
export function nameShownPart(compAttr: CompAttr) {
  const keys: unknown[] = (compAttr.tabOptions ?? []).map(({ key }: { key: string }) => key)
  if (!keys.length) return
  for (const name of ['currentTabKey', 'defaultTabKey'])
    if (!keys.includes(compAttr[name])) compAttr[name] = keys[0]
}
