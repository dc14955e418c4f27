import { lazyView } from '@/components/lazyView'

/** The dialog for conditions, loaded when it is first opened. */
export const LazyRules = lazyView(() => import('./SetRules.vue'))
