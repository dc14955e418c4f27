/** Loads a script. Calls `done` and resolves to true only if it has loaded. `integrity` is the hash of the expected file. */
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

/** Loads several scripts in parallel, given as a list or separated by commas; `done` is called after all of them. */
export async function load(urls: string | readonly string[], done?: () => void): Promise<boolean> {
  const list = typeof urls === 'string' ? urls.split(',').map(url => url.trim()) : urls
  const haveLoaded = (await Promise.all(list.map(url => loadScript(url)))).every(Boolean)
  if (haveLoaded) done?.()
  return haveLoaded
}
