import { getCurrentInstance, onActivated, readonly, shallowRef, type Ref } from 'vue'
import { plainDay } from '../formats/time'
import { followApp } from './followApp'

const today = shallowRef('')
const look = () => void (today.value = plainDay(Date.now()))

/**
 * "2026-05-17", one for all that shows days. It changes when the member comes back on another day, to the client or to a
 * kept page: watch it to move what stood at today, and to read anew what others may have changed.
 */
export function useToday(): Readonly<Ref<string>> {
  look()
  followApp({ resume: look })
  if (getCurrentInstance()) onActivated(look)
  return readonly(today)
}
