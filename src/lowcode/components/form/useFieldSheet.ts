import { ref, watch } from 'vue'
import type { Field } from './useField'

/** Whether the bottom sheet of a field is open. The field counts as focused while it is. */
export function useFieldSheet(field: Pick<Field, 'focus' | 'leave'>) {
  const isOpen = ref(false)
  watch(isOpen, opens => (opens ? field.focus() : field.leave()))
  return isOpen
}
