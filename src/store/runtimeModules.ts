import type { Store } from 'vuex'
import type { AppStore } from './types'

/** The store without types, for names that are only known at run time. */
export const untypedStore = (store: AppStore) => store as unknown as Store<Record<string, any>>
