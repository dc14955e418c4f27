/** Reads an event of the phone's live rooms: JSON text with a number, which may be a text too. What is none is dropped. */
export function readNativeEvent(text: unknown): { code: number; data: any } | undefined {
  try {
    const { code, data } = JSON.parse(String(text))
    return { code: Number(code), data }
  } catch (error) {
    console.log('live room event:', error)
    return undefined
  }
}
