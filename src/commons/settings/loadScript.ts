/**
 * Loads a library at run time. `done` is called, and true answered, only when it has loaded. With `integrity` nothing
 * but the file of that digest runs.
 */
export function loadScript(url: string, done?: () => void, integrity?: string): Promise<boolean> {
  const script = document.createElement('script')
  if (integrity) Object.assign(script, { integrity, crossOrigin: 'anonymous' })
  script.src = String(url)
  script.defer = true
  return new Promise(resolve => {
    script.onload = () => {
      done?.()
      resolve(true)
    }
    script.onerror = () => {
      console.log('script:', script.src)
      resolve(false)
    }
    document.body.append(script)
  })
}

/** Loads several at once, given as a list or as a text with commas. `done` waits for all of them. */
export async function load(urls: string | readonly string[], done?: () => void): Promise<boolean> {
  const list = typeof urls === 'string' ? urls.split(',').map(url => url.trim()) : urls
  const haveLoaded = (await Promise.all(list.map(url => loadScript(url)))).every(Boolean)
  if (haveLoaded) done?.()
  return haveLoaded
}
