import { getCurrentInstance, onActivated, readonly, shallowRef, type Ref } from 'vue'
import { plainDay } from '../formats/time'
import { followApp } from './followApp'

const today = shallowRef('')
const look = () => void (today.value = plainDay(Date.now()))

/**
 * The current day as "2026-05-17", shared by the whole client. It is updated when the member returns to the client or to
 * a kept page. Watch it to move what showed the old day, and to refresh stale data.
 */
export function useToday(): Readonly<Ref<string>> {
  look()
  followApp({ resume: look })
  if (getCurrentInstance()) onActivated(look)
  return readonly(today)
}
