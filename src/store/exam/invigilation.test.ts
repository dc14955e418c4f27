/*
 * Drives the exam socket against a fake `WebSocket` that the test itself opens, closes and speaks
 * through, under fake timers. `Line.all` collects the sockets in the order they were made, so a
 * test can tell a reused connection from a new one. The socket module keeps its state between
 * tests, so each test ends with a disconnect.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { examInvigilationSocket } from './invigilation'

vi.mock('@/commons/addresses/addresses', () => ({ getLocalBackendUrl: () => 'http://site.example/' }))
vi.mock('@/commons/settings/settings', () => ({ settings: () => ({ global: { urlRoot: 'api/v1/' } }) }))

/** A socket whose server is the test. */
class Line {
  /**
   * The code under test compares `readyState` with `WebSocket.OPEN`, which is this value while the
   * stub is in place.
   */
  static OPEN = 1
  static all: Line[] = []
  readyState = 0
  sent: { data: object; headers: object }[] = []
  onopen = () => {}
  onmessage = (_: { data: string }) => {}
  onclose = (_: { code: number }) => {}
  constructor(readonly address: string) {
    Line.all.push(this)
  }
  send = (text: string) => void this.sent.push(JSON.parse(text))
  open() {
    this.readyState = 1
    this.onopen()
  }
  close(code = 1000) {
    this.readyState = 3
    this.onclose({ code })
  }
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('WebSocket', Line)
  Line.all = []
})
afterEach(() => {
  // Before the real clock returns, as the heartbeat was set on the fake one.
  examInvigilationSocket.disconnect()
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

const callbacks = () => ({
  submitPaper: vi.fn(),
  resume: vi.fn(),
  timeExpand: vi.fn(),
  mutipleClientLogin: vi.fn(),
})

test('it introduces the member, then shows every ten seconds that it is there', () => {
  examInvigilationSocket.connect({ id: 'e1', auth: 'Bearer__t' }, callbacks())
  const [line] = Line.all as [Line]
  expect(line.address).toBe('ws://site.example//api/v1//exam/ws/exam')
  line.open()
  // The introduction goes out at 0 ms. The beat at 10,000 ms finds 10,000 ms of silence, more than
  // the limit of 5000, and sends the PING.
  vi.advanceTimersByTime(10_000)
  expect(line.sent).toMatchObject([
    { headers: { Authorization: 'Bearer__t' }, data: { examId: 'e1' } },
    { data: { examId: 'e1', PING: 'PING' } },
  ])
})

test.each([
  ['PANG', undefined],
  ['timeExpand_10#300', 'timeExpand'],
  ['submitPaper', 'submitPaper'],
  ['mutipleClientLogin', 'mutipleClientLogin'],
  ['resume_30#100', 'resume'],
])('"%s" reaches %s alone', (text, name) => {
  const heard = callbacks()
  examInvigilationSocket.connect({ id: 'e1', auth: '' }, heard)
  Line.all[0]!.onmessage({ data: text })
  expect(Object.entries(heard).flatMap(([key, call]) => (call.mock.calls.length ? [key] : []))).toEqual(
    name ? [name] : [],
  )
})

test('it comes again only where the server asks for it, or the page', () => {
  examInvigilationSocket.connect({ id: 'e1', auth: '' }, callbacks())
  Line.all[0]!.open()
  // Code 1013 opens the second socket within `close` itself, so nothing has to be awaited.
  Line.all[0]!.close(1013)
  expect(Line.all).toHaveLength(2)
  Line.all[1]!.close(1000)
  expect(Line.all).toHaveLength(2)
  examInvigilationSocket.connect({ id: 'e1', auth: '' }, callbacks())
  expect(Line.all).toHaveLength(3)
})
