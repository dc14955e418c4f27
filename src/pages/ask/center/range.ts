/** Addresses say "all" where nothing is narrowed. */
export const narrowed = (value = 'all') => (value === 'all' ? '' : value)
