const codes: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' }

/** A plain text as it stands in markup. */
export const escapeHtml = (text: string): string => text.replace(/[&<>"']/g, sign => codes[sign]!)
