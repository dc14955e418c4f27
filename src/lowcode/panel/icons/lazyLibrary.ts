import { lazyView } from '@/components/lazyView'

/** Loaded on demand, because the library contains hundreds of icons. */
export const lazyLibrary = lazyView(() => import('./IconLibrary.vue'))
