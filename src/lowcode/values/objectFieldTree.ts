import { fromJson } from '@/commons/device/fromJson'
import type { FieldSettings, StoredField } from '../records/dataFields'

/**
 * A field as the server lists it for pickers. If it refers to another object, it contains the fields of that object.
 */
export interface ObjectField extends Omit<StoredField, 'id' | 'objectId'> {
  id: string | number
  objectId: string | number
  /** 0: a system field. */
  type?: number
  logicType?: number | string
  relationId?: string | number
  fields?: ObjectField[]
}

export interface FieldEntry {
  key: string
  value: string
  title?: string
  /** The titles on the path to the field. */
  tPath: string
  code: string
  dataType: string
  disabled: boolean
  selectable: boolean
  /** Null if the fields of other objects are not wanted. */
  children?: FieldEntry[] | null
  id?: string
  objectId?: string
  attrVals?: string
  type?: number
}

export interface FieldTreeOptions {
  tree: readonly ObjectField[]
  idPath?: string
  titlePath?: string
  showChildren?: boolean
  /** Data types to leave out. `isShowLong` keeps long texts all the same. */
  filterType?: readonly string[]
  isShowLong?: boolean
  /** Kinds of system fields to leave out. */
  filterLogicType?: readonly (number | string)[]
  /** One-to-many associations can be chosen too. */
  oneMany?: boolean
  /** The objects on the path can be chosen too. */
  isSelectParent?: boolean
  disabled?: boolean
  /** What has been chosen already, as "<key>#<field code>". */
  filterArr?: readonly string[]
}

const longTexts = ['RICH_TEXT', 'LONG_TEXT']
const isOneToMany = ({ attrVals }: ObjectField) =>
  fromJson<FieldSettings>(attrVals, {}).associatedType === 'ONE_TO_MANY'

/** In tables that the platform has not created, fields of type 2 can't store long texts. */
function refusesLongText({ type }: ObjectField) {
  const { storageType } = fromJson<{ storageType?: string }>(localStorage.getItem('currentObject'), {})
  return type === 2 && Boolean(storageType) && storageType !== 'DYNTABLE'
}

/** Builds the tree from which designers choose a field. */
export function buildObjectFieldTree(options: FieldTreeOptions): FieldEntry[] {
  const { tree, idPath, titlePath, showChildren = true, isSelectParent = false } = options
  const { filterType = [], filterLogicType = [], filterArr = [] } = options
  const below = (id: string) => (idPath ? `${idPath}#${id}` : id)

  function isListed(field: ObjectField) {
    if (field.type === 0) return !filterLogicType.includes(field.logicType!)
    if (!options.oneMany && isOneToMany(field)) return false
    if (!filterType.includes(field.dataType)) return true
    return Boolean(options.isShowLong) && longTexts.includes(field.dataType) && !refusesLongText(field)
  }

  return tree.flatMap((field): FieldEntry[] => {
    const { id, objectId, relationId, label, code, dataType, fields, attrVals, type } = field
    const key = below(`${objectId}_${id}`)
    const tPath = titlePath ? `${titlePath}.${label}` : String(label)
    const entry = {
      key,
      value: key,
      title: label,
      tPath,
      code,
      dataType,
      disabled: Boolean(options.disabled) || filterArr.includes(`${key}#${code}`),
      selectable: isSelectParent,
    }
    if (!fields)
      return isListed(field) ? [{ ...entry, id: String(id), objectId: String(objectId), attrVals, type }] : []
    const inside = { ...options, tree: fields, idPath: below(`${objectId}_${relationId}`), titlePath: tPath }
    return [{ ...entry, children: showChildren ? buildObjectFieldTree(inside) : null }]
  })
}
