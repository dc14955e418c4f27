import { inject, type InjectionKey } from 'vue'

/** Provided while a page is edited in the designer. */
export interface Design {
  /** Events run in the designer too, so that the page can be tested. */
  isLive: boolean
}

export const designKey: InjectionKey<Design> = Symbol('design')

/** Undefined outside the designer. */
export const useDesign = () => inject(designKey, undefined)
