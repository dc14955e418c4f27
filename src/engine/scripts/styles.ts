/** A script of the engine brings the style sheet that lies beside it. Loaders fetch scripts alone. */
export function addStyles(script: HTMLOrSVGScriptElement | null) {
  const address = script instanceof HTMLScriptElement ? script.src : ''
  if (!address) return
  const href = address.replace(/\.js(?=\?|$)/, '.css')
  document.head.append(Object.assign(document.createElement('link'), { rel: 'stylesheet', href }))
}
