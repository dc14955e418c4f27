/** Counts characters, not UTF-16 units, so that no emoji is cut in half. */
export function cutText(text: string, limit: number) {
  const characters = [...text]
  return characters.length > limit ? `${characters.slice(0, limit).join('')}...` : text
}
