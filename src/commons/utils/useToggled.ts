import { computed, shallowRef } from 'vue'

/**
 * What a tap turns on and off, such as a favourite. The first answer may still be on its way by then: as soon as a tap has
 * changed something, that counts for more. One that failed, and answers nothing, leaves it as it was read.
 */
export function useToggled<T>(read: () => Promise<T>, change: (now?: T) => Promise<T | undefined>) {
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
      changed.value = (await change(value.value)) ?? changed.value
    },
  }
}
