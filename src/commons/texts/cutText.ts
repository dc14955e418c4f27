/** Counts characters, so that no emoji is cut in two. */
export function cutText(text: string, limit: number) {
  const characters = [...text]
  return characters.length > limit ? `${characters.slice(0, limit).join('')}...` : text
}
