import { computed } from 'vue'
import { useRoute } from 'vue-router'
import type { ClassInfo } from '@/api/training'
import { fromJson } from '@/commons/device/fromJson'
import { keepInTab, readInTab } from '@/commons/device/keepCopy'
import { useRecord } from '@/components/record/useRecord'
import { useStore } from '@/store/useStore'

const key = 'CLASSINFO_DATA'

/** Notes the class for its other pages; configured pages and outside libraries read it, too. */
export function keepOpenClass(info: ClassInfo) {
  keepInTab('CLASSINFO_NAME', info.className)
  keepInTab(key, JSON.stringify(info))
}

/** After a way back the class that was noted may be another one. */
function keptClass(id: string) {
  const info = fromJson<ClassInfo | undefined>(readInTab(key), undefined)
  return info?.id === id ? info : undefined
}

/** The class of the address, for every page below its home. */
export function useOpenClass() {
  const { dispatch } = useStore()
  const { params } = useRoute()
  const id = String(params.id ?? params.classId)
  const kept = keptClass(id)
  const record = useRecord<ClassInfo>(
    async () => kept ?? (await dispatch('classDetailsInitAction', id)).body,
    { known: kept },
  )
  return { id, record, info: computed(() => record.value) }
}
