/**
 * Whether the member pressed Enter to submit. Enter also confirms a word in an input method (IME); Safari reports that
 * only after the composition has ended.
 */
export function isOwnEnter(event: Event) {
  const { key, isComposing, keyCode } = event as KeyboardEvent
  return key === 'Enter' && !isComposing && keyCode !== 229
}
