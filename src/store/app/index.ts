import { defineNamespacedModule, type Callable } from '../types'

export interface PageRequestState {
  loading: boolean
  code?: number | string
  /** Spelt so: outside libraries read it. */
  satusCode?: number
}

/** How the last request of a configured page ended. */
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
