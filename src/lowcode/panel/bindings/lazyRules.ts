import { defineAsyncComponent } from 'vue'

/** The dialog for conditions, which comes with the first of them that somebody opens. */
export const LazyRules = defineAsyncComponent(() => import('./SetRules.vue'))
