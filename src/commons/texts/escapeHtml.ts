const codes: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' }

/** Escapes plain text for HTML. */
export const escapeHtml = (text: string): string => text.replace(/[&<>"']/g, sign => codes[sign]!)
