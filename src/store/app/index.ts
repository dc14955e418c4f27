import { defineNamespacedModule, type Callable } from '../types'

export interface PageRequestState {
  loading: boolean
  code?: number | string
  /** External libraries read this misspelt name. */
  satusCode?: number
}

/** The result of the last request of a configured page. */
const app = defineNamespacedModule('app', {
  state: (): { errPage: PageRequestState } => ({ errPage: { loading: false } }),
  mutations: { errPage: (state, request: PageRequestState) => void (state.errPage = request) },
})
export default app

declare module '../types' {
  interface RootState {
    app: { errPage: PageRequestState }
  }
  interface Mutations extends Callable<typeof app.mutations> {}
}
