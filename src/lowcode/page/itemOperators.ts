import type { InjectionKey } from 'vue'

/** The state of each component in one card of a list, by uid. */
export const itemOperatorsKey: InjectionKey<Record<string, string>> = Symbol('itemOperators')
