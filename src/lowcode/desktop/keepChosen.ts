/** Enter chooses: in a list of several options it takes none away that is chosen already. A click and Backspace do. */
export function keepChosen(event: KeyboardEvent) {
  const field = event.target as HTMLElement
  if (event.key !== 'Enter' || field.ariaExpanded !== 'true') return
  const marked = document.getElementById(field.getAttribute('aria-activedescendant') ?? '')
  if (marked?.ariaSelected !== 'true') return
  event.preventDefault()
  event.stopPropagation()
}
