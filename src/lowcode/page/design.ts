import { inject, type InjectionKey } from 'vue'

/** Components are being arranged, not used. */
export interface Design {
  /** Their events run all the same, so that what is put together can be tried. */
  isLive: boolean
}

export const designKey: InjectionKey<Design> = Symbol('design')

/** The designer around a component; undefined where readers use the page. */
export const useDesign = () => inject(designKey, undefined)
