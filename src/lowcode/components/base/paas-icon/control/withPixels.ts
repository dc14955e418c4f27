/** Adds "px" to a plain number. */
export const withPixels = (typed: string) => typed.trim().replace(/^\d+$/, '$&px')
