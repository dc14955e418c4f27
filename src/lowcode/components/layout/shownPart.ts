import type { CompAttr } from '../../records/nodes'

/** The tab or step that is shown may never have been named, or was deleted since. Then it is the first. */
export function nameShownPart(compAttr: CompAttr) {
  const keys: unknown[] = (compAttr.tabOptions ?? []).map(({ key }: { key: string }) => key)
  if (!keys.length) return
  for (const name of ['currentTabKey', 'defaultTabKey'])
    if (!keys.includes(compAttr[name])) compAttr[name] = keys[0]
}
