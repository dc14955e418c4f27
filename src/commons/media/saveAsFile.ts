/** Has the browser save what is here already. It may take its time: on phones it asks first. */
export function saveAsFile(content: Blob, name: string) {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(content)
  link.download = name
  link.click()
  setTimeout(URL.revokeObjectURL, 60_000, link.href)
}
