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
  // In a record of a list, values are stored under the uids of their fields.
  if (kind === dataKinds.loopItem)
    return [kind, ...[id, ...path].map(step => fields.get(String(step)) ?? step)]
  return [kind, (kind === dataKinds.component && uids.get(String(id))) || id, ...path]
}

/** Gives a new number to a default name such as "文本1234", so that the copy has a different one. */
function renewName({ title, compAttr }: ComponentNode) {
  const { label, labelI18n } = compAttr
  if (!title || !label?.startsWith(title) || !/^\d{4}$/.test(label.slice(title.length))) return
  delete compAttr.label
  ensureDefaultLabel(compAttr, title)
  if (labelI18n?.zhCn === label) compAttr.labelI18n = { ...labelI18n, zhCn: compAttr.label! }
}

const withInner = (node: ComponentNode) => [...collectContainers([node]), ...collectComponents([node])]

/** Copies a component with new uids. References between its inner components are updated. */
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
