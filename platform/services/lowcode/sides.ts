import type { Platform } from '../..'
import type { Exchange } from '../../core/exchange'

/** Answers both names of a service: that of the members, and that of those who make pages. */
export const bothSides =
  (on: Platform['get']) =>
  ([members, makers]: readonly [string, string], answer: (exchange: Exchange) => unknown) => {
    on(`api/v1/${members}`, answer)
    on(`gwapi/v1/${makers}`, answer)
  }
