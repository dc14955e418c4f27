import { describedValue } from '@/lowcode/components/describedValue'
import type { ComponentNode } from '@/lowcode/records/nodes'
import { dataKinds } from '@/lowcode/records/references'
import { ensureDefaultLabel, genUniqueId } from '@/lowcode/values/baseUtils'
import { collectComponents, collectContainers } from '@/lowcode/values/nodes'
import { withReferences } from './withReferences'

type Uids = ReadonlyMap<string, string>

const holdsValue = ({ type, compAttr }: ComponentNode) =>
  type === 'form' || Boolean(compAttr.definedSaaSData || describedValue(compAttr).dataType)

function renewReference([kind, id, ...path]: unknown[], uids: Uids, fields: Uids): unknown[] {
  // The record of a list's item has the values of its fields under their uids.
  if (kind === dataKinds.loopItem)
    return [kind, ...[id, ...path].map(step => fields.get(String(step)) ?? step)]
  return [kind, (kind === dataKinds.component && uids.get(String(id))) || id, ...path]
}

/** Who points at a component that nobody has named knows it by the digits behind its kind. */
function renewName({ title, compAttr }: ComponentNode) {
  const { label, labelI18n } = compAttr
  if (!title || !label?.startsWith(title) || !/^\d{4}$/.test(label.slice(title.length))) return
  delete compAttr.label
  ensureDefaultLabel(compAttr, title)
  if (labelI18n?.zhCn === label) compAttr.labelI18n = { ...labelI18n, zhCn: compAttr.label! }
}

const withInner = (node: ComponentNode) => [...collectContainers([node]), ...collectComponents([node])]

/** A copy that stands for itself: it has its own uids, and what pointed at one of its components points at the copy's. */
export function renewUids(node: ComponentNode): ComponentNode {
  const all = withInner(node)
  const uids = new Map(all.map(({ compAttr }) => [compAttr.uid, genUniqueId()]))
  const fields = new Map(
    all.filter(holdsValue).map(({ compAttr }) => [compAttr.uid, uids.get(compAttr.uid)!]),
  )
  const copy = withReferences(node, reference => renewReference(reference, uids, fields), uids)
  withInner(copy).forEach(renewName)
  return copy
}
