/** The name of a membership card where there is little room. */
export const shortCardName = (name = '') => (name.length > 5 ? `${name.slice(0, 5)}...` : name)
