import { lazyView } from '@/components/lazyView'

/** The library draws hundreds of icons; it comes with the first choice. */
export const lazyLibrary = lazyView(() => import('./IconLibrary.vue'))
