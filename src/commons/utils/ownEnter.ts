/**
 * Whether the member's own Enter was pressed. An input method has one, too, which ends a word that is being composed; Safari
 * tells of it only after that.
 */
export function isOwnEnter(event: Event) {
  const { key, isComposing, keyCode } = event as KeyboardEvent
  return key === 'Enter' && !isComposing && keyCode !== 229
}
