/**
 * In a multiple select, Enter on a selected option would deselect it. This stops that: only a click or Backspace
 * deselects.
 */
export function keepChosen(event: KeyboardEvent) {
  const field = event.target as HTMLElement
  if (event.key !== 'Enter' || field.ariaExpanded !== 'true') return
  const marked = document.getElementById(field.getAttribute('aria-activedescendant') ?? '')
  if (marked?.ariaSelected !== 'true') return
  event.preventDefault()
  event.stopPropagation()
}
