import type { ListedFunction } from './functions'
import type { InterfaceBinding } from './lists'
import type { CompAttr } from './nodes'
import type { InterfaceInfo, ParamsConfig } from './params'
import type { ReturnActions } from './actions'

/** An entry as the server sends it: a flat list with parent ids. */
export interface TreeEntry {
  id: string | number
  parentId?: string | number | null
  title?: string
  /** "0": can't be selected. */
  status?: string | number
  treeLevel?: number | string
  level?: number | string
  /** The sort order among its siblings. */
  treeOrder?: number
  /** It has children that are not loaded yet. */
  isParent?: boolean
  /** False: it can't be expanded. */
  DirectoryExpandStatus?: boolean
  [field: string]: unknown
}

export interface TreeAttr
  extends
    CompAttr,
    Pick<InterfaceBinding, 'interfaceInfo' | 'paramsConfig' | 'returnActions' | 'isShowLoading'> {
  /** Loads deeper levels on demand. At first `layersNumber` levels are loaded, and `layersopen` expanded. */
  LazyData?: boolean
  layersNumber?: number
  layersopen?: number
  dragData?: boolean
  dragInterfaceInfo?: InterfaceInfo
  dragParamsConfig?: ParamsConfig
  dragReturnActions?: ReturnActions
  /** The request that loads a single entry. */
  getDetadil?: InterfaceInfo
  iconList?: ListedFunction[]
  selectType?: boolean
  checkType?: 'radio' | 'checkbox'
  searchBoolean?: boolean
  showBlank?: boolean
}
