import type { Store } from 'vuex'
import type { AppStore } from './types'

/** The store for modules whose names are known only at run time, and for names that are data. */
export const untypedStore = (store: AppStore) => store as unknown as Store<Record<string, any>>
