/*
 * Follows the socket between client and platform from both sides: another connection of the same
 * member, and messages the platform is asked to send. The two `page` callbacks show which way the
 * client took. They are shared by the tests, so their calls are cleared after each one.
 */
import { io } from 'socket.io-client'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { postForm } from '@/commons/http/client'
import { useLanguage } from '@/commons/texts/i18n'
import { serveClient } from '../../../../../tests/servedClient'
import { followOtherDevices, stopFollowingOtherDevices } from './otherDevices'

let served: Awaited<ReturnType<typeof serveClient>>
const page = { takenOver: vi.fn(), leave: vi.fn() }

const send = (type: number) =>
  postForm(`${served.platform.origin}/demo/study`, { type, member: served.member.id })
const shown = (text: string) => vi.waitUntil(() => document.body.textContent!.includes(text))

// The order matters. `followOtherDevices` reads `isSocketNeeded` once, when called, and merely
// disconnects if it is not set, so the guards are read first. The wait ends when the platform
// knows this device; before that, a message could find nobody listening.
beforeEach(async () => {
  await useLanguage('zh_cn')
  served = await serveClient()
  await served.store.dispatch('readStudyGuards')
  followOtherDevices(page)
  await vi.waitUntil(() => served.platform.data.study.devices.size)
})
afterEach(async () => {
  stopFollowingOtherDevices()
  vi.clearAllMocks()
  await served.platform.close()
})

test('study on another device ends it on this one', async () => {
  const { data, origin } = served.platform
  const other = io(`${origin}/course-study`, {
    path: '/api/v1/ws',
    transports: ['websocket'],
    query: { token: data.sessions.open(served.member) },
  })
  await vi.waitUntil(() => page.takenOver.mock.calls.length)
  other.disconnect()
  expect(page.leave).not.toHaveBeenCalled()
})

test('messages of the server: a notice, and the way out when all places are taken', async () => {
  await send(1005)
  await send(1003)
  await shown('课程已在其他设备上打开')
  await send(1004)
  // The box opens with 6 seconds left and shows one less, hence 5s first. Seeing 4s proves that it
  // counts; the click then answers it early, and `leave` follows from that answer.
  await shown('5s')
  await shown('4s')
  document.querySelector<HTMLElement>('.van-dialog__confirm')!.click()
  await vi.waitUntil(() => page.leave.mock.calls.length)
  expect(page.takenOver).not.toHaveBeenCalled()
})
