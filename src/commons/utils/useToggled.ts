import { computed, shallowRef } from 'vue'
import { attempt } from '../feedback/busy'

/**
 * What a tap turns on and off, such as a favourite. Where the first answer failed, or is still on its way, it looks as if
 * it were off: a tap asks first, and what is on already stays so. A change that failed answers nothing, and leaves it as it
 * was.
 */
export function useToggled<T>(read: () => Promise<T>, change: (now: T) => Promise<T | undefined>) {
  const first = shallowRef<T>()
  const changed = shallowRef<T>()
  const value = computed(() => changed.value ?? first.value)
  read().then(
    found => (first.value = found),
    error => console.log('first state:', error),
  )
  return {
    value,
    async toggle() {
      const isUnknown = value.value === undefined
      if (isUnknown && !(await attempt(async () => void (first.value = await read())))) return
      if (isUnknown && value.value) return
      changed.value = (await change(value.value!)) ?? changed.value
    },
  }
}
