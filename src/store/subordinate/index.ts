/*
 * Defines the store module for a manager's subordinates, whose action requests them by page and
 * name, and adds its state and action to the store's types.
 */
import { subordinateAPI, type Subordinate } from '@/api/profile'
import type { Page } from '@/api/records'
import { sends } from '../profile/oneRequest'
import { defineModule, type Callable } from '../types'

interface SubordinateState {
  subordinateList: Subordinate[]
  subordinateMore: boolean
}

/** A manager's subordinates. */
const subordinate = defineModule({
  state: (): SubordinateState => ({ subordinateList: [], subordinateMore: false }),
  actions: {
    /** An empty `name` returns all. */
    getSubordinateList: sends<{ page: number; pageSize: number; name: string }, Page<Subordinate>>(
      'get',
      subordinateAPI.defaultlist,
    ),
  },
})
export default subordinate

declare module '../types' {
  interface RootState {
    subordinate: SubordinateState
  }
  // Derived from the actions themselves, so a new action is typed without a change here.
  interface Actions extends Callable<typeof subordinate.actions> {}
}
