/** Marks that steer the text and cannot be seen. */
const hidden = /[\u200B-\u200F\uFEFF\u202A-\u202E\r\n]/g

/** How many characters a reader sees. The counter and the field's checks count alike. */
export const countVisible = (text = '') => text.replace(hidden, '').length
