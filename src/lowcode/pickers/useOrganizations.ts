import { ref, shallowRef, triggerRef } from 'vue'
import { pageData, usePage } from '../page/pageInterface'
import { closedDepartment, type OrganizationRecord } from '../records/directory'
import type { CompAttr } from '../records/nodes'
import { dataKinds } from '../records/references'
import { getMenuId } from '../service/pageAddress'
import { orgApi } from '../service/serviceCalls'
import { say } from '../service/words'
import { isEmpty } from '../values/paths'
import { getDataObjectValue } from '../values/references'
import { buildTree, itemsBelow, type OrganizationItem } from './organizationTree'
import { pickerText } from './texts'
import { newestOnly } from '@/commons/utils/calls'

/** The props that all pickers have. */
export interface PickerProps {
  visible: boolean
  /** Shows the departments that the member has rights for, otherwise all below the configured root. */
  isAuth?: boolean
  compAttr?: Partial<CompAttr>
  outerPageId?: string
  isRightToLeft?: boolean
}

const ownDepartment = [dataKinds.system, 'organizationId']

/** The company's departments for a picker. Deeper levels are loaded on demand. */
export function useOrganizations(
  props: Readonly<PickerProps>,
  isShown: (record: OrganizationRecord) => boolean = () => true,
) {
  const page = usePage()
  const tops = shallowRef<OrganizationItem[]>([])
  const isLoading = ref(false)
  const turns = newestOnly()

  /** The children of a hidden department are hidden too. */
  const shownOf = (items: readonly OrganizationItem[]): OrganizationItem[] =>
    items.filter(isShown).map(item => (item.children ? { ...item, children: shownOf(item.children) } : item))

  /** The parameters of the request. Undefined if the page doesn't say which department is the root. */
  function paramsOf(search: object) {
    const shared = { supportMore: true, name: '', ...search, _: Date.now() }
    if (props.isAuth) return { uri: getMenuId(), ...shared }
    const context = pageData(page)
    const organizationId = getDataObjectValue(context, props.compAttr?.rootOrganization ?? ownDepartment)
    if (isEmpty(organizationId)) return undefined
    const rootId = getDataObjectValue(context, ownDepartment)
    return { rootId, organizationId, showAll: true, depthLimit: 4, ...shared }
  }

  /** False if loading failed, or if a newer search has begun meanwhile (race). */
  async function load(search: { name?: string; code?: string } = {}): Promise<boolean> {
    const isNewest = turns.begin()
    const params = paramsOf(search)
    if (!params) {
      tops.value = []
      say(pickerText('lackOfOrgId'), { type: 'warning' })
      return false
    }
    isLoading.value = true
    try {
      const records = await orgApi.getOrganizationTree(params, Boolean(props.isAuth), props.outerPageId)
      if (!isNewest()) return false
      tops.value = shownOf(buildTree(Array.isArray(records) ? records : []))
      return true
    } catch (error) {
      console.log('organisations:', error)
      return false
    } finally {
      if (isNewest()) isLoading.value = false
    }
  }

  /** Loads the children of a department. If it has none, it is not asked again. */
  async function childrenOf(item: OrganizationItem): Promise<OrganizationItem[]> {
    if (item.children || item.isLeaf) return item.children ?? []
    const params = { parentId: item.id, filterStatus: false, _: Date.now() }
    const records = await orgApi.findChildren(params, props.outerPageId)
    const below = shownOf(itemsBelow(item, Array.isArray(records) ? records : []))
    if (below.length) item.children = below
    else item.isLeaf = true
    triggerRef(tops)
    return below
  }

  return { tops, isLoading, load, childrenOf }
}
export type Organizations = ReturnType<typeof useOrganizations>

/** Closed departments are left out, unless the field shows them. */
export const openOnly = (props: Readonly<PickerProps>) => (record: OrganizationRecord) =>
  Boolean(Number(props.compAttr?.showDisabledApartment)) || Number(record.status) !== closedDepartment
