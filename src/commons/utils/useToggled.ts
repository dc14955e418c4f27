import { computed, shallowRef } from 'vue'
import { attempt } from '../feedback/busy'

/**
 * What a tap turns on and off, such as a favourite. Where the first answer failed, or is still on its way, a tap asks
 * before it changes anything: unknown is not "off". A change that failed answers nothing, and leaves it as it was.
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
      if (value.value === undefined && !(await attempt(async () => void (first.value = await read())))) return
      changed.value = (await change(value.value!)) ?? changed.value
    },
  }
}
