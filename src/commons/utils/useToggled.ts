import { computed, shallowRef } from 'vue'
import { attempt } from '../feedback/busy'

/**
 * Something that a tap turns on and off, such as a favourite. While its state is not known, it looks off, and a tap loads
 * the state first: if it is on already, it stays on. If `change` returns nothing, it has failed and the state stays.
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
