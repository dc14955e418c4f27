import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { customRequire, extractData } from './tenantModules'

const row = (moduleName: string, domain: string, customCss: number | string = 0) => ({
  id: moduleName,
  name: moduleName,
  moduleName,
  domain,
  moduleLoadPath: `${moduleName}.js`,
  description: '',
  customCss,
})

/** Files that were put into the page; each "loads" at once unless its name says otherwise. */
let added: string[]
beforeEach(() => {
  added = []
  window.customCssLoad = false
  vi.spyOn(document.head, 'append').mockImplementation((...elements) => {
    const element = elements[0] as HTMLScriptElement & HTMLLinkElement
    const address = element.src || element.href
    added.push(address.split('?')[0]!)
    queueMicrotask(() =>
      address.includes('broken') ? element.onerror?.('') : element.onload?.(new Event('load')),
    )
  })
})
afterEach(() => vi.restoreAllMocks())

test('the last row names the domain, any row the style sheet', () => {
  expect(extractData([row('app', 'https://a/', '1'), row('more', 'https://b/')])).toMatchObject({
    customModuleDomain: 'https://b/',
    styleLoadPath: 'custom.css',
    modules: [{ domain: 'https://a/' }, { domain: 'https://b/' }],
  })
  expect(extractData()).toEqual({ customModuleDomain: '', styleLoadPath: '', modules: [] })
})

test('a module loads once, its style sheet before it, and only from trusted addresses', async () => {
  const own = `${location.origin}/tenant/`
  window.lkhCustomModules = extractData([
    row('app', own, 1),
    row('more', own),
    row('foreign', 'https://elsewhere.example/'),
    // The origin that counts is that of the whole address.
    row('trick', `${location.origin.replace('http:', 'https:')}.elsewhere.example/`),
    row('broken', own),
  ])
  for (const name of ['app', 'app', 'more', 'foreign', 'trick', 'unknown']) await customRequire(name)
  expect(added).toEqual([`${own}custom.css`, `${own}app.js`, `${own}more.js`])
  await expect(customRequire('broken')).rejects.toThrow()
  expect(document.body.textContent).not.toContain('....')
})
