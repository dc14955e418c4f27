import type { InjectionKey } from 'vue'

/** How the components stand in one card of a list, by uid. */
export const itemOperatorsKey: InjectionKey<Record<string, string>> = Symbol('itemOperators')
