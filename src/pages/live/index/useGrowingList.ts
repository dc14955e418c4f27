import { reactive, ref, shallowRef } from 'vue'
import type { Page } from '@/api/records'
import type { Path } from '@/api/service'
import { request } from '@/commons/http/client'
import { useStore } from '@/store/useStore'

const step = 5

/** A list that asks for its first page again, each time a little longer. Its total is known after the first answer. */
export function useGrowingList<T>(path: Path<Page<T>>) {
  const { state } = useStore()
  const items = shallowRef<readonly T[]>([])
  const loading = ref(false)
  const finished = ref(false)
  const error = ref(false)
  let pageSize = step
  let total = 2 * step

  async function read() {
    const params = { page: 1, pageSize, supplier: state.live.supplier }
    const { body } = await request(path, { params })
    items.value = body.items
    total = body.recordCount
  }

  return reactive({
    items,
    loading,
    finished,
    /** The last load failed: a tap tries it again. */
    error,
    async load() {
      if (items.value.length >= total) {
        loading.value = false
        return void (finished.value = true)
      }
      pageSize += step
      try {
        await read()
      } catch (failure) {
        console.log('lives:', failure)
        pageSize -= step
        error.value = true
      } finally {
        loading.value = false
      }
      return undefined
    },
  })
}
