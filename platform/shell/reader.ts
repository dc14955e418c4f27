/** The phone's own reader, over the client until the member closes it. */
export function read(address: string, title: string): Promise<void> {
  const reader = document.createElement('div')
  reader.style.cssText =
    'position:fixed;inset:0;z-index:9999;display:flex;flex-direction:column;background:#fff;font:15px sans-serif'
  const bar = document.createElement('header')
  bar.style.cssText = 'display:flex;align-items:center;gap:8px;height:48px;padding:0 12px;background:#eee'
  const close = document.createElement('button')
  close.textContent = '×'
  close.ariaLabel = 'Close the reader'
  close.style.cssText = 'width:44px;height:44px;font-size:24px'
  // The title is appended as a string and becomes a text node, so markup in it is shown, not run.
  bar.append(close, title)
  const page = document.createElement('iframe')
  page.src = address
  page.style.cssText = 'flex:1;border:0'
  reader.append(bar, page)
  document.body.append(reader)
  // Settles only when the close button is pressed, so a caller that awaits it goes on after the
  // reader has left the page. A page that fails to load does not reject it.
  return new Promise(resolve => {
    close.onclick = () => {
      reader.remove()
      resolve()
    }
  })
}
