import { lazyView } from '@/components/lazyView'

/** The dialog for conditions, which comes with the first of them that somebody opens. */
export const LazyRules = lazyView(() => import('./SetRules.vue'))
