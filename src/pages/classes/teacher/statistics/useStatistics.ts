import { ref } from 'vue'
import { useRoute } from 'vue-router'
import { rangeOf } from '@/components/periods'

/** The address of a figure's details names the figure's label and the period that it counts. */
export function useStatistics(title: string) {
  const { query } = useRoute()
  return { titleKey: String(query.pageName || title), range: ref(rangeOf(query.range)) }
}
