import type { ListedFunction } from './functions'
import type { InterfaceBinding } from './lists'
import type { CompAttr } from './nodes'
import type { InterfaceInfo, ParamsConfig } from './params'
import type { ReturnActions } from './actions'

/** An entry as the bound interface lists it: flat, each with the id of the one above it. */
export interface TreeEntry {
  id: string | number
  parentId?: string | number | null
  title?: string
  /** "0" takes nothing. */
  status?: string | number
  treeLevel?: number | string
  level?: number | string
  /** Its place among its siblings. */
  treeOrder?: number
  /** There are entries below it that have not come yet. */
  isParent?: boolean
  /** False: it cannot be opened. */
  DirectoryExpandStatus?: boolean
  [field: string]: unknown
}

export interface TreeAttr
  extends
    CompAttr,
    Pick<InterfaceBinding, 'interfaceInfo' | 'paramsConfig' | 'returnActions' | 'isShowLoading'> {
  /** Deeper levels come when they are opened; so many come, and are open, at first. */
  LazyData?: boolean
  layersNumber?: number
  layersopen?: number
  dragData?: boolean
  dragInterfaceInfo?: InterfaceInfo
  dragParamsConfig?: ParamsConfig
  dragReturnActions?: ReturnActions
  /** The interface of a single entry. */
  getDetadil?: InterfaceInfo
  iconList?: ListedFunction[]
  selectType?: boolean
  checkType?: 'radio' | 'checkbox'
  searchBoolean?: boolean
  showBlank?: boolean
}
