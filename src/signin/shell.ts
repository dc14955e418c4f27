/** What the page shows while it signs in: a spinner over everything, and a line that tells how it ended. */
const element = (id: string) => document.getElementById(id)!

export const hideOverlay = () => void (element('eLoading').hidden = true)

/** Says how it stands, with ways on for those who wait. */
export function say(text: string, ways: Record<string, string> = {}) {
  hideOverlay()
  const links = Object.entries(ways).map(([name, href]) =>
    Object.assign(document.createElement('a'), { textContent: name, href }),
  )
  element('eRes').replaceChildren(text, ...links)
}

/** Opens another window; a blocked one is offered as a link. */
export function openWindow(address: string, text: string) {
  if (!window.open(address)) return say('浏览器拦截了新窗口', { 点击打开: address })
  document.title = text
  say(text)
}

/** The page's own address: following it tries again. */
export const again = () => ({ 重试: location.href.split('#')[0]! })
