import { describedValue } from '@/lowcode/components/describedValue'
import type { ComponentNode } from '@/lowcode/records/nodes'
import { dataKinds } from '@/lowcode/records/references'
import { ensureDefaultLabel, genUniqueId } from '@/lowcode/values/baseUtils'
import { collectComponents, collectContainers } from '@/lowcode/values/nodes'

/** Keys whose text is the uid of a component. */
const uidKeys = new Set(['uid', 'target', 'bindCompUid', 'currentCompUid'])
const uidLists = new Set(['validComps'])

type Uids = ReadonlyMap<string, string>

const holdsValue = ({ type, compAttr }: ComponentNode) =>
  type === 'form' || Boolean(compAttr.definedSaaSData || describedValue(compAttr).dataType)

function renewReference([kind, id, ...path]: unknown[], uids: Uids, fields: Uids): unknown[] {
  // The record of a list's item has the values of its fields under their uids.
  if (kind === dataKinds.loopItem)
    return [kind, ...[id, ...path].map(step => fields.get(String(step)) ?? step)]
  return [kind, (kind === dataKinds.component && uids.get(String(id))) || id, ...path]
}

/** Texts hold references as tags and in braces. */
const renewText = (text: string, uids: Uids, fields: Uids) =>
  text.replace(
    /(data-params="|\{)([25]),([^"}]+)/g,
    (_, start: string, kind: string, path: string) =>
      start + renewReference([Number(kind), ...path.split(',')], uids, fields).join(),
  )

/** A fixed value is no reference, even if it is a list that looks like one. */
const isFixed = (owner: Record<string, unknown>) => owner.rightValueType === 0 || owner.assignType === 1

function renew(value: unknown, uids: Uids, fields: Uids): unknown {
  if (typeof value === 'string') return renewText(value, uids, fields)
  if (Array.isArray(value)) {
    const isReference = typeof value[0] === 'number' && typeof value[1] === 'string'
    return isReference ? renewReference(value, uids, fields) : value.map(item => renew(item, uids, fields))
  }
  if (!value || typeof value !== 'object') return value
  const owner = value as Record<string, unknown>
  return Object.fromEntries(
    Object.entries(owner).map(([key, item]) => {
      if (uidKeys.has(key) && typeof item === 'string') return [key, uids.get(item) ?? item]
      if (uidLists.has(key) && Array.isArray(item)) return [key, item.map(uid => uids.get(uid) ?? uid)]
      if (key === 'rightValue' && isFixed(owner) && Array.isArray(item)) return [key, item]
      return [key, renew(item, uids, fields)]
    }),
  )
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
  const copy = renew(node, uids, fields) as ComponentNode
  withInner(copy).forEach(renewName)
  return copy
}
