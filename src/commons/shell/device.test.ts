/*
 * Checks the launch links and the capture shield against a fake phone shell. Before each test, a
 * shell whose `exec` replies from `answers` and a view model that logs into `opened` are
 * installed. A test then picks the platform, fills `answers`, calls the real functions and looks
 * at `opened` or at the page.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { setVm } from '../rootView'
import { followCapture, listenCaptureHandle } from './captureShield'
import { deepShare, getSchemeURL } from './launchLinks'

/**
 * Vitest moves `vi.mock` above the imports, so its factory can only use a value that is hoisted as
 * well.
 */
const phone = vi.hoisted(() => ({ isIOS: true }))
vi.mock('../utils/env', async original => ({
  ...(await original<object>()),
  // A getter is read at each access, so a test can switch the platform after the modules have
  // loaded.
  get isIOS() {
    return phone.isIOS
  },
  get isAndroid() {
    return !phone.isIOS
  },
}))

/** What the shell answers to each action, and the items that the client opened. */
let answers: Record<string, unknown>
let opened: unknown[]

beforeEach(() => {
  answers = {}
  opened = []
  document.body.innerHTML = '<div id="app"></div>'
  window.lkhShell = {
    onReady: (callback: () => void) => callback(),
    // Testing with `in` also delivers a falsy answer such as `false`; an action without an entry
    // gets no callback.
    exec: (success: (answer: unknown) => void, _failure: unknown, _service: string, action: string) =>
      action in answers && success(answers[action]),
  } as never
  const dispatch = async (name: string, { courseId, id }: any) => void opened.push([name, courseId ?? id])
  const push = async (to: { path: string }) => void opened.push(to.path)
  setVm({ global: {}, $store: { dispatch }, $router: { push } } as never)
})
afterEach(() => {
  delete window.lkhShell
  localStorage.clear()
})

// In the second address, splitting at "?" gives three parts, and the id and type stand in the
// third.
test.each([
  ['lkh://open?id=12&type=2', ['/study/subject/detail/12']],
  ['https://site/?from=singlemessage?id=5&type=1', [['validateCourseInfo', '5']]],
  ['lkh://open?id=12&type=5', []],
  ['lkh://open', []],
])('an iPhone started by %s', (address, items) => {
  phone.isIOS = true
  answers = { iosStartShareFunc: address }
  getSchemeURL()
  expect(opened).toEqual(items)
})

// The first `deepShare` sets `shareStart` to false, so the second returns at once. A `resourceID`
// of "0" opens nothing.
test.each([
  ['{"id":"5","type":"1","resourceID":"9"}', [['validateCourseInfo', '5']]],
  ['{"id":"5","type":"1","resourceID":"0"}', []],
  ['no JSON', []],
])('an Android phone started by %s opens it once', (payload, items) => {
  phone.isIOS = false
  answers = { androidStartShareFunc: payload }
  window.shareStart = 1
  deepShare()
  deepShare()
  expect(opened).toEqual(items)
})

test('the shield lies over a recorded client, unless the company allows it', () => {
  phone.isIOS = true
  const shield = () => document.getElementById('shieldPage')?.style.display
  answers = { iosCaptureListnener: false }
  listenCaptureHandle()
  // The cover is only created when it is first needed, so there is no element yet.
  expect(shield()).toBeUndefined()
  answers = { iosCaptureListnener: true }
  listenCaptureHandle()
  expect(shield()).toBe('block')
  // The company's rule may come later than the recording.
  for (const [isPrevented, display] of [
    ['false', 'none'],
    ['true', 'block'],
  ] as const) {
    // `followCapture` still knows that recording is on from the last answer, so changing the rule
    // is enough to hide or show the cover.
    localStorage.setItem('enablePrevent', isPrevented)
    followCapture()
    expect(shield()).toBe(display)
  }
})
