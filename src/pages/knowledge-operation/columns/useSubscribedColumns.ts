import type { SpecialColumn } from '@/api/knowledgeOperation'
import { useRecord } from '@/components/record/useRecord'
import { getSubscribeColumnsApi } from '@/store/knowledgeOperation/requests'

/** The columns that the member subscribes to now, and those whose subscription has expired. */
export function useSubscribedColumns() {
  const current = useRecord<SpecialColumn[]>(() => getSubscribeColumnsApi(0))
  const expired = useRecord<SpecialColumn[]>(() => getSubscribeColumnsApi(1))
  const reload = () => Promise.all([current.reload(), expired.reload()])
  return { current, expired, reload }
}
