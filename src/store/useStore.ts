import { useStore as useVuexStore } from 'vuex'
import type { AppStore } from './types'

/** The typed store inside a component. */
export const useStore = () => useVuexStore() as unknown as AppStore
