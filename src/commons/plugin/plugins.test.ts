/*
 * Checks what the plug-in table sends to the shell on either platform. A fake shell records the
 * calls as service or object, action and arguments, so that Android and iOS can be compared in one
 * form. The platform is a variable that a test sets before it calls a method, and the real store
 * supplies the settings from which upload addresses are chosen.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { fixedModules } from '@/store'
import { createAppStore } from '@/store/createStore'
import { setVm, type RootView } from '../rootView'
import { startPlugin } from './plugins'
import type { MediaRequestItem } from './media'

/**
 * `vi.mock` is moved above the imports, so its factory can only use a variable that is hoisted as
 * well.
 */
const phone = vi.hoisted(() => ({ platform: 'android' }))
vi.mock('../utils/env', async original => ({
  ...(await original<object>()),
  // Getters are read at each use. Plain values would fix the platform when the module loads, and a
  // later change of `phone.platform` would have no effect.
  get isAndroid() {
    return phone.platform === 'android'
  },
  get isIOS() {
    return phone.platform === 'ios'
  },
}))

const store = createAppStore(fixedModules)

/** What reached the shell: the service or object, the action, and its arguments. */
let sent: unknown[][]
/**
 * Builds a fake native function that records under the given name and reports success at once,
 * without a value.
 */
const native = (name: string) => (action: string, args: unknown, success: (value: unknown) => void) => {
  sent.push([name, action, args])
  success(undefined)
}

beforeEach(() => {
  sent = []
  phone.platform = 'android'
  // The organization's id is what cloud uploads must carry as `companyId`.
  store.commit('SYSTEM_SET_SETTING_DATA', {
    currentUser: { rootOrganization: { id: 'company-1' } },
  } as never)
  setVm({ $store: store } as RootView)
  window.lkhShell = {
    onReady: (callback: () => void) => callback(),
    exec(success: (value: unknown) => void, _: unknown, service: string, action: string, args: unknown) {
      sent.push([service, action, args])
      success(undefined)
    },
    plugins: {
      utility: { execNative: native('utility') },
      video: { execNative: native('video') },
      gensee: {
        // The shell takes the name last; it is recorded before the arguments to match the other
        // entries.
        openGensee: (_success: unknown, _failure: unknown, args: unknown, name: string) =>
          sent.push(['gensee', name, args]),
      },
      camera: {
        callNative: (_success: unknown, _failure: unknown, action: string, items: unknown) =>
          sent.push(['camera', action, items]),
      },
    },
  } as never
})
afterEach(() => delete window.lkhShell)

/**
 * Both platforms get the same values, so the platform alone decides which of them is used and what
 * arrives.
 */
const call = (name: string, params: unknown) =>
  startPlugin(name, { androidParams: params, iosParams: params })

it.each([
  ['android', 'genseeBusiness', [true, 11], ['LivePlugin', 'hideDoc', [false]]],
  ['ios', 'genseeBusiness', [true, 11], ['gensee', 'toggleDocView', [true]]],
  ['android', 'genseeBusiness', ['x', 4], undefined],
  ['ios', 'genseeBusiness', ['x', 4], ['gensee', 'receivceMessage', ['x']]],
  ['android', 'qnrtcBusiness', ['hello', 2], ['QNrtcPlugin', 'sendChatmsg', ['hello']]],
  ['ios', 'qnrtcBusiness', ['hello', 2], ['utility', 'execLiveFunctions', ['hello', 'sendMessage:']]],
  ['ios', 'qnrtcBusiness', ['hello', 1], ['utility', 'closeLive', null]],
  ['android', 'androidVideoBusiness', ['30', 5], ['VideoPlugin', 'seekTo', ['30']]],
  ['android', 'androidVideoBusiness', ['x', 33], ['VideoPlugin', 'display', [0]]],
  ['android', 'androidVideoBusiness', ['x', 35], ['VideoPlugin', 'courseTimeTip', []]],
  ['ios', 'iosVideoBusiness', ['x', 35], ['video', 'courseTimeTip', ['x']]],
  ['android', 'androidVideoBusiness', ['x', 22], undefined],
  ['android', 'iosVideoBusiness', ['x', 1], undefined],
])('on %s %s %j', (platform, method, params, expected) => {
  phone.platform = platform
  call(method, params)
  // A row without an expected call demands that nothing at all was sent, as for an unknown number
  // or the other platform's method.
  expect(sent).toEqual(expected ? [expected] : [])
})

describe('upload addresses of picked media', () => {
  const items = [
    { type: 'photo' },
    { type: 'video' },
    { type: 'video', onlyAlbumVideo: true },
    { type: 'file' },
  ]
  // Keeps the part after '/api/v1/', which makes the comparison independent of the server's
  // address.
  const address = ({ url, keyurl }: MediaRequestItem) => [url, keyurl].map(text => text!.split('/api/v1/')[1])

  it('by kind', () => {
    call('openMedia', items)
    const key = 'human/file/upload-with-transform?fileKey='
    // The third recorded value holds the items in their original order. The upload path differs by
    // kind, but the key address is the same for all four.
    expect((sent[0]![2] as MediaRequestItem[]).map(address)).toEqual([
      ['human/file/upload', key],
      ['human/file/upload-video', key],
      ['human/file/upload-parse-file', key],
      ['human/file/upload-with-cut', key],
    ])
  })

  it('in the cloud', () => {
    phone.platform = 'ios'
    store.state.sys.settingData.cloudFileOpenFlag = true
    call('openMedia', items)
    const [, action, sentItems] = sent[0] as [string, string, MediaRequestItem[]]
    expect(action).toBe('openCamera')
    // With cloud storage on, the kind of media no longer matters. The key address ends in a slash
    // because its ':id' was replaced by nothing.
    for (const item of sentItems) {
      expect(item).toMatchObject({ useCloudFile: true, companyId: 'company-1' })
      expect(address(item)).toEqual([
        'cloud-file-client/file-cloud/upload',
        'system/file-cloud/check-file-key/',
      ])
    }
  })

  it('of a short video and its picture', () => {
    call('openShortVideo', [{ type: 'video', num: 1 }])
    // On Android the cover picture travels as an additional photo item after the video.
    expect(sent[0]![2]).toMatchObject([
      { type: 'video', num: 1, url: expect.stringMatching('/upload-video$') },
      { type: 'photo', url: expect.stringMatching('/file/upload$') },
    ])
    // Here the item's own flag selects the cloud, for the video and the picture alike. The call is
    // the second in `sent`, which is emptied between tests, not between calls.
    call('openShortVideo', [{ type: 'video', num: 1, useCloudFile: true }])
    const toCloud = { url: expect.stringMatching('/file-cloud/upload$') }
    expect(sent[1]![2]).toMatchObject([toCloud, toCloud])
  })
})
