/*
 * Compares what tables and other lists read with the described fields of their interfaces, and
 * words one warning for each list that has mismatches. Tables are checked by the paths of their
 * columns, other lists by the loop references of the components in them. Where an interface has no
 * described fields, nothing is reported.
 */
import { leafColumns, rowFields, shownColumns } from '@/lowcode/components/list/data-table/columns'
import { replyFields } from '@/lowcode/components/itemFields'
import { compNames, type ComponentNode } from '@/lowcode/records/nodes'
import type { ParamRow } from '@/lowcode/records/params'
import { dataKinds } from '@/lowcode/records/references'
import type { DataTableAttr } from '@/lowcode/records/tables'
import { getLabelText } from '@/lowcode/texts'
import { hasItems, loopFields } from '@/lowcode/values/nodes'
import { placesIn } from './placesIn'
import { referencesIn } from './withReferences'

const nameOf = ({ compAttr, title, compName }: ComponentNode) => getLabelText(compAttr, title ?? compName)

/** True if the path exists in the described fields. Parts without a description count as valid. */
function describe(fields: readonly ParamRow[], [code, ...rest]: readonly string[]): boolean {
  const field = fields.find(one => String(one.code) === code)
  // The first code must exist, but anything below a field without described children passes: if
  // only `reader` is described, `reader.name` gives true and `place` gives false.
  return Boolean(field) && (!rest.length || !field!.children?.length || describe(field!.children, rest))
}

function columnsWithout(attributes: DataTableAttr): string[] {
  const fields = rowFields(attributes)
  return leafColumns(shownColumns(attributes))
    .filter(({ colComputed, parent = [], code = '' }) => {
      // A code may itself be a path, so `reader.name` becomes two steps after those of the parent.
      const way = [...parent, ...code.split('.')]
      return fields.length && !colComputed?.length && !describe(fields, way)
    })
    .map(column => getLabelText(column as never))
}

function readsOther({ compAttr, actionModel }: ComponentNode, known: ReadonlySet<string>) {
  // Inner components are left out, because `placesIn` lists them separately and a container would
  // otherwise be named for what its children read.
  const { childList: _, tabs: __, ...own } = compAttr
  return referencesIn([own, actionModel]).some(
    ([kind, id]) => kind === dataKinds.loopItem && !known.has(String(id)),
  )
}

function componentsWithout(list: ComponentNode): string[] {
  if (!replyFields(list.compAttr).length) return []
  const known = new Set(loopFields(list).map(({ code }) => String(code)))
  // Components of a nested list have that list as `around` and are skipped here. They are checked
  // when `undescribedIn` reaches the nested list.
  return placesIn([list])
    .filter(([node, around]) => around === list && !hasItems(node) && readsOther(node, known))
    .map(([node]) => nameOf(node))
}

function wordOf(node: ComponentNode): string[] {
  const isTable = node.compName === compNames.dataTable
  const names = isTable ? columnsWithout(node.compAttr) : hasItems(node) ? componentsWithout(node) : []
  return names.length ? [`【${nameOf(node)}】绑定的接口没有“${names.join('、')}”所用的数据`] : []
}

/**
 * Warnings for lists that use fields missing in the description of their interface, for example after another interface
 * was bound. They do not prevent saving, because the response may still contain the fields.
 */
export const undescribedIn = (roots: readonly ComponentNode[]): string[] =>
  placesIn(roots).flatMap(([node]) => wordOf(node))
