/** The languages of a translated text, by the names of its record's fields. */
export const languageList = ['zhCn', 'zhHk', 'en', 'fr', 'ru', 'es', 'ar'] as const

export const toCamelCase = (text?: string): string =>
  (text ?? '').replace(/_(\w)/g, (_, letter: string) => letter.toUpperCase())

export const toSnakeCase = (text?: string): string => (text ?? '').replace(/[A-Z]/g, '_$&').toLowerCase()

/** How wide a text is in pixels. */
export function measureTextWidth(text: string, fontSize = 14): number {
  const element = document.createElement('span')
  element.style.cssText = `position:absolute;visibility:hidden;white-space:nowrap;font-size:${fontSize}px`
  element.textContent = text
  document.body.append(element)
  const width = element.offsetWidth
  element.remove()
  return width
}

/** Whether one translation is so much wider than the narrowest that they need different space. */
export function isWidthUneven(texts: Record<string, string>, ratio = 0.5): boolean {
  const widths = Object.values(texts).map(text => measureTextWidth(text))
  if (!widths.length) return false
  const narrowest = Math.min(...widths)
  return (Math.max(...widths) - narrowest) / narrowest > ratio
}
