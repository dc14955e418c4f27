import { expect, it, vi } from 'vitest'
import { load } from './loadScript'

/** The scripts that were added, which the test lets load or fail. */
function addedScripts() {
  const scripts: HTMLScriptElement[] = []
  vi.spyOn(document.body, 'append').mockImplementation(script => void scripts.push(script as never))
  return scripts
}

it('says once that all have loaded, in whatever order', async () => {
  const scripts = addedScripts()
  const done = vi.fn()
  const loaded = load('/a.js, /b.js', done)
  scripts[1]!.onload!(new Event('load'))
  await Promise.resolve()
  expect(done).not.toHaveBeenCalled()
  scripts[0]!.onload!(new Event('load'))
  expect(await loaded).toBe(true)
  expect(done).toHaveBeenCalledOnce()
})

it('stays silent when one fails', async () => {
  const scripts = addedScripts()
  const done = vi.fn()
  const loaded = load(['/a.js'], done)
  scripts[0]!.onerror!(new Event('error'))
  expect(await loaded).toBe(false)
  expect(done).not.toHaveBeenCalled()
})
