/** Decodes escaped HTML, without running scripts or loading pictures. */
export function unescapeHtml(text: string): string {
  if (!text.includes('&lt;') || !text.includes('&gt;')) return text.replace(/[\n\t|]/g, '')
  return new DOMParser().parseFromString(text, 'text/html').documentElement.textContent ?? ''
}

/** Whether the class names of an element, or of one around it, contain one of the texts. */
export function hasAncestorClass(element: Element, one: string, other: string): boolean {
  if (!document.body.contains(element)) return false
  for (let at: Element | null = element; at && at !== document.documentElement; at = at.parentElement) {
    const classes = at.getAttribute('class') ?? ''
    if (classes.includes(one) || classes.includes(other)) return true
  }
  return false
}
