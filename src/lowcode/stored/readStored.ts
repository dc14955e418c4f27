import type { StoredComponent } from '@/api/lowcode'
import { fromJson } from '@/commons/device/fromJson'
import { componentNamed, isOutsideNode } from '../page/components'
import { guarded } from '../page/guarded'
import type { CompAttr, ComponentNode } from '../records/nodes'
import type { PageConfig } from '../records/pages'
import { genUniqueId } from '../values/baseUtils'
import { tidied, tidiedRecord, type ReadNode } from './tidied'

/** The only keys that are converted in components of outside libraries. All others stay as they are. */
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

/** Converts a stored component and adds missing defaults. */
export function readNode(node: ComponentNode, readChild: ReadNode = readNode): ComponentNode {
  const { compAttr, ...own } = node
  if (isOutsideNode(node))
    return { ...withoutTheirs(own, readChild), compAttr: withoutTheirs(compAttr ?? {}, readChild) }
  const stored = tidiedRecord<CompAttr>(compAttr ?? {}, readChild)
  stored.uid ??= genUniqueId()
  const { defaults, complete } = componentNamed(node.compName) ?? {}
  // Older tab components store their children in `tabs`. They get no defaults.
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

/** Every stored page is read with this, for members, the page centre and the designer. */
export const readPage = <T extends Partial<PageConfig>>(page: T): T => ({
  ...emptyPage,
  ...tidied(page, node => readNode(node)),
})

/** Reads a component that is stored on its own. Its attributes may be JSON text. */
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
