/** A typed size; a plain number means pixels. */
export const withPixels = (typed: string) => typed.trim().replace(/^\d+$/, '$&px')
