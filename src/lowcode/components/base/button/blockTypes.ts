/** Types of buttons that take the full width. */
export const blockTypes: readonly string[] = ['fashion', 'contracted', 'fashionDanger']
