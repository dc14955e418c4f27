/**
 * A browser asks for each file of code once, however that ends. What got lost on the way comes only when the client
 * starts anew.
 */
let isMissed = false

/** The member asked for something whose code did not come. */
export const missCode = () => void (isMissed = true)
export const isCodeMissed = () => isMissed
