/** These take the whole width, and need no size of their own but the height. */
export const blockTypes: readonly string[] = ['fashion', 'contracted', 'fashionDanger']
