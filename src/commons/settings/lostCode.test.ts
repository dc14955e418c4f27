import { afterEach, beforeEach, expect, test, vi } from 'vitest'

const pageOf = (release: string) =>
  `<!doctype html><script type="module" src="/assets/${release}.js"></script>`
let served = ''
const reload = vi.fn()
/** Each call loads by a function of its own, as pages do. */
const film = () => () => Promise.reject(new Error('film.js'))
const paper = () => () => Promise.reject(new Error('paper.js'))

/** A client of that release starts in this tab. What it answers tells whether a loss was told. */
async function startClient(release: string) {
  document.head.innerHTML = pageOf(release)
  vi.resetModules()
  const { bringLostCode, loadCode, loadPart } = await import('./lostCode')
  const ask = async (load: () => Promise<unknown>, isPart = false) => {
    const told = (isPart ? loadPart : loadCode)(load).then(
      () => 'loaded',
      () => 'told',
    )
    const restarts = reload.mock.calls.length
    const restart = vi.waitUntil(() => reload.mock.calls.length > restarts, { timeout: 500 })
    return Promise.race([told, restart.then(() => 'started anew')])
  }
  return Object.assign(ask, { openPage: bringLostCode })
}

beforeEach(() => {
  // The entry script itself is not there.
  ;(window as any).happyDOM.settings.handleDisabledFileLoadingAsSuccess = true
  sessionStorage.clear()
  reload.mockClear()
  vi.spyOn(location, 'reload').mockImplementation(reload)
  vi.stubGlobal('fetch', async () => {
    if (!served) throw new TypeError('Failed to fetch')
    return new Response(pageOf(served))
  })
})
afterEach(() => {
  vi.unstubAllGlobals()
  vi.useRealTimers()
})

test('code of a release that was replaced starts the client anew, once a minute for each release', async () => {
  served = 'two'
  let ask = await startClient('one')
  expect(await ask(film())).toBe('started anew')
  // The web view still has the old page.
  ask = await startClient('one')
  expect(await ask(film())).toBe('told')
  expect(await ask(paper())).toBe('told')
  served = 'three'
  expect(await ask(paper())).toBe('started anew')
  ask = await startClient('one')
  expect(await ask(film())).toBe('told')
  vi.setSystemTime(Date.now() + 60_000)
  expect(await ask(film())).toBe('started anew')
})

test('a part of a page never starts the client anew; the next page does, unless the part came after all', async () => {
  served = 'two'
  const ask = await startClient('one')
  let isThere = false
  const viewer = async () => void (isThere || (await film()()))
  for (let tries = 0; tries < 3; tries++) expect(await ask(viewer, true)).toBe('told')
  isThere = true
  expect(await ask(viewer, true)).toBe('loaded')
  await ask.openPage()
  expect(reload).not.toHaveBeenCalled()
  expect(await ask(film(), true)).toBe('told')
  await vi.waitFor(() => {
    void ask.openPage()
    expect(reload).toHaveBeenCalledTimes(1)
  })
})

test('code that does not come at a second try either starts the client anew, once for each file', async () => {
  served = 'one'
  let ask = await startClient('one')
  expect(await ask(film())).toBe('told')
  expect(await ask(paper())).toBe('told')
  expect(await ask(film())).toBe('started anew')
  ask = await startClient('one')
  for (const load of [film(), film(), film()]) expect(await ask(load)).toBe('told')
})

test('without the server a loss is told, however often', async () => {
  served = ''
  const ask = await startClient('one')
  for (const load of [film(), film(), film()]) expect(await ask(load)).toBe('told')
})
