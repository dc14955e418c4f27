import { shallowReactive } from 'vue'
import type { StoredField } from '../../records/dataFields'
import { dataFieldApi } from '../../service/dataFieldApi'
import { useDesignedPage, type DesignedPage } from '../designedPage'

/** The fields of one data object. */
export interface ObjectFields {
  /** Undefined until loaded. */
  list?: readonly StoredField[]
  isLoading: boolean
  hasFailed: boolean
  /** Loads the fields, even if they are already there. */
  load(): Promise<void>
}

const most = 1000

function fieldsOf(objectId: string): ObjectFields {
  const fields: ObjectFields = shallowReactive({
    isLoading: false,
    hasFailed: false,
    async load() {
      fields.isLoading = true
      fields.hasFailed = false
      try {
        const { code, data } = await dataFieldApi.getFieldPage({ objectId, current: 1, size: most })
        if (Number(code)) throw new Error(`fields of ${objectId}: ${code}`)
        fields.list = data?.records ?? []
      } catch (error) {
        console.log('data fields:', error)
        fields.hasFailed = true
      }
      fields.isLoading = false
    },
  })
  return fields
}

const known = new WeakMap<DesignedPage, Map<string, ObjectFields>>()

/** A cache: the fields of each data object are loaded once per designer session. */
export function useObjectFields() {
  const designed = useDesignedPage()
  if (!known.has(designed)) known.set(designed, new Map())
  const objects = known.get(designed)!
  return (objectId: string) => {
    let fields = objects.get(objectId)
    if (!fields) {
      objects.set(objectId, (fields = fieldsOf(objectId)))
      void fields.load()
    }
    return fields
  }
}
