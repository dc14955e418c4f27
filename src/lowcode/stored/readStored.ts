import type { StoredComponent } from '@/api/lowcode'
import { fromJson } from '@/commons/device/fromJson'
import { componentNamed, isOutsideNode } from '../page/components'
import { guarded } from '../page/guarded'
import type { CompAttr, ComponentNode } from '../records/nodes'
import type { PageConfig } from '../records/pages'
import { genUniqueId } from '../values/baseUtils'
import { tidied, tidiedRecord, type ReadNode } from './tidied'

/** All that is read of components that outside libraries draw; the rest is theirs, and stays as it is. */
const read = new Set([
  'actionModel',
  'boxOptions',
  'childList',
  'customEvents',
  'dynamicHideRules',
  'dynamicShowRules',
  'operator',
  'styleConfig',
  'tabKey',
])
function withoutTheirs<T extends object>(record: T, readChild: ReadNode): T {
  const entries = Object.entries(record)
  const ours = Object.fromEntries(entries.filter(([key]) => read.has(key)))
  const theirs = Object.fromEntries(entries.filter(([key]) => !read.has(key)))
  return { ...theirs, ...tidiedRecord(ours, readChild) } as T
}

/** A component as a page stores it, with what it lacks. */
export function readNode(node: ComponentNode, readChild: ReadNode = readNode): ComponentNode {
  const { compAttr, ...own } = node
  if (isOutsideNode(node))
    return { ...withoutTheirs(own, readChild), compAttr: withoutTheirs(compAttr ?? {}, readChild) }
  const stored = tidiedRecord<CompAttr>(compAttr ?? {}, readChild)
  stored.uid ??= genUniqueId()
  const { defaults, complete } = componentNamed(node.compName) ?? {}
  // An older kind of tabs keeps its components elsewhere.
  const whole = stored.tabs ? stored : { operator: 'show', ...defaults, ...stored }
  guarded(node, () => complete?.(whole))
  return { ...tidiedRecord(own, readChild), compAttr: whole }
}

const emptyPage = {
  name: '',
  pageInfor: [],
  settings: {},
  pageEvents: [],
  global: {},
  currentApps: {},
  pageActions: '',
  permissionsInfo: {},
  errorMessages: {},
}

/** The one door for pages: members, the page centre and the designer take them from here. */
export const readPage = <T extends Partial<PageConfig>>(page: T): T => ({
  ...emptyPage,
  ...tidied(page, node => readNode(node)),
})

/** A component that is stored by itself; its attributes may be JSON text. */
export function readComponent({
  label,
  compAttr,
  ...kind
}: Pick<StoredComponent, 'type' | 'compName' | 'client'> & {
  label?: string
  compAttr: string | CompAttr
}): ComponentNode {
  const attributes = typeof compAttr === 'string' ? fromJson(compAttr, {} as CompAttr) : compAttr
  return readNode({ title: label, ...kind, compAttr: attributes })
}
