/** Downloads a blob in the browser. Its address stays valid for a while, as phones ask the member first. */
export function saveAsFile(content: Blob, name: string) {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(content)
  link.download = name
  link.click()
  setTimeout(URL.revokeObjectURL, 60_000, link.href)
}
