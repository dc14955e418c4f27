import { defineAsyncComponent } from 'vue'

/** The library draws hundreds of icons; it comes with the first choice. */
export const lazyLibrary = defineAsyncComponent(() => import('./IconLibrary.vue'))
