/*
 * Checks the path of a share: `toShareMessage` shapes the record, `offeredChannels` picks the
 * targets, and `useSharing` sends the message on and counts it. The sharing tests run against a
 * served client that records the counts, with a mocked phone shell in `window.lkhShell`. They have
 * one client, one mounted `sharing` and one growing list of counts in common, so a test has to
 * allow for the counts of those before it.
 */
import { createApp } from 'vue'
import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest'
import { serveScriptHandlers } from '@/app/scriptHandlers'
import { useLanguage } from '@/commons/texts/i18n'
import { serveClient } from '../../../tests/servedClient'
import { offeredChannels, shareChannels, type ShareKey } from './channels'
import { toShareMessage, type ShareRecord } from './shareMessage'
import { useSharing } from './useSharing'

const letters = (count: number) => 'abcdefghijklmnopqrstuvwxyz0123456789'.slice(0, count)

describe('what leaves the client', () => {
  beforeAll(() => useLanguage('zh_cn'))

  // The prefix 【专题】 takes 4 of the 30 characters. With 26 letters the title is exactly 30 long and
  // stays whole; with 28 it would be 32, so it is cut after 30 and the dots come on top.
  it.each([
    [2, 28, `【专题】${letters(26)}...`],
    [2, 26, `【专题】${letters(26)}`],
    [undefined, 30, letters(30)],
  ] as const)('type %s with a title of %i', (businessType, length, title) => {
    expect(toShareMessage({ businessType, title: letters(length) }).title).toBe(title)
  })

  it.each([
    ['HTTPS://x/y.png', 'HTTPS://x/y.png'],
    ['covers/a.png', `${location.origin}/app/share/covers/a.png`],
    ['', ''],
  ])('the picture %s', (thumb, address) => expect(toShareMessage({ thumb }).thumb).toBe(address))

  it('a description as plain text', () =>
    expect(toShareMessage({ description: '<p>a <b>b</b></p>' }).description).toBe('a b'))
})

const allOn = { weChatFriend: 1, weChat: '1', qq: 1, blog: 1, ask: 1 }
// An empty list from the page means the default, which leaves out copying. `copy` has no setting,
// so naming it is enough. A setting may be 1 or '1'; a missing one counts as off, since
// Number(undefined) is NaN.
it.each<[string, object, ShareKey[], boolean, ShareKey[]]>([
  ['all but copying', allOn, [], false, ['pengyouquan', 'weixin', 'qzone', 'xinlang', 'knowladge']],
  ['those the page names', allOn, ['weixin', 'copy'], false, ['weixin', 'copy']],
  ['those switched on', { qq: 1, blog: 0 }, [], false, ['qzone']],
  ['not the community for its own posts', { ask: 1, qq: 1 }, [], true, ['qzone']],
])('offers %s', (_, config, shareItemKey, hidesAsk, keys) => {
  expect(offeredChannels(config as never, { shareItemKey, hidesAsk }).map(({ key }) => key)).toEqual(keys)
})

describe('sharing', () => {
  let client: Awaited<ReturnType<typeof serveClient>>
  let sharing: ReturnType<typeof useSharing>
  const weChat = {
    isInstalled: vi.fn((answer: (installed: boolean) => void) => answer(true)),
    share: vi.fn((_shared: any, done: () => void) => done()),
  }
  // Has the `isInstalled` mock in common with `weChat`, but its own `share`, so that the calls of
  // the two can be told apart.
  const weibo = { ...weChat, share: vi.fn((_message: any, done: () => void) => done()) }

  beforeAll(async () => {
    client = await serveClient()
    window.lkhShell = { plugins: { weChat, weibo } } as never
    serveScriptHandlers()
    // `useSharing` loads its templates in `onMounted`, so it needs a component that is really
    // mounted; this one draws nothing.
    createApp({ setup: () => ((sharing = useSharing()), () => null) })
      .use(client.store as never)
      .mount(document.createElement('div'))
    // Until the templates are there, a Weibo share would fall back to the item's title.
    await vi.waitFor(() => expect(sharing.templates.value.weibo).toBeDefined())
  })
  afterAll(async () => {
    delete window.lkhShell
    await client.platform.close()
  })
  // Clears the recorded calls but keeps the mocks' answers. The counts on the platform stay.
  beforeEach(() => vi.clearAllMocks())

  const share = (key: ShareKey, record: ShareRecord, options = {}) =>
    sharing.share(
      toShareMessage(record),
      shareChannels.find(channel => channel.key === key)!,
      options,
    )
  const counted = () =>
    client.platform.data.shares.all().map(({ itemId, businessType, target, clientType }) => ({
      itemId,
      businessType,
      target,
      clientType,
    }))

  it('a subject to WeChat moments and friends, counted by where it went', async () => {
    const subject = { id: 's1', businessType: 2, title: 'A', media: { webpageUrl: 'https://x/s1' } } as const
    share('pengyouquan', subject)
    // `share` returns nothing to wait for. Waiting for the first count before the second share
    // fixes the order of the calls and the counts.
    await vi.waitFor(() => expect(counted()).toHaveLength(1))
    share('weixin', subject)
    await vi.waitFor(() => expect(counted()).toHaveLength(2))
    expect(weChat.share.mock.calls.map(([{ scene, message }]) => [scene, message])).toMatchObject([
      ['timeline', { platform: 'wechat', flag: 1, url: 'https://x/s1' }],
      ['chat', { platform: 'wechat', flag: 0, url: 'https://x/s1' }],
    ])
    const share1 = { itemId: 's1', businessType: 2, clientType: 1 }
    expect(counted()).toEqual([
      { ...share1, target: 3 },
      { ...share1, target: 4 },
    ])
  })

  it('a post of the community to Weibo, with the words of the company', async () => {
    const before = counted().length
    // A knowledge document is not counted: its count would arrive before that of the post.
    share('weixin', { id: 'k1', businessType: 3 })
    share('xinlang', { id: 'p1', businessType: 9, title: 'A' }, { isAsk: true })
    await vi.waitFor(() => expect(counted().length).toBeGreaterThan(before))
    expect(counted().slice(before)).toMatchObject([{ itemId: 'p1', businessType: 'post' }])
    expect(weibo.share.mock.calls[0]![0].title).toBe(sharing.templates.value.weibo!.content)
    // Without an id nothing is counted, so this waits for the messenger's call instead. The title
    // also fills the description.
    share('xinlang', { title: 'A' }, { keepsOwnWords: true })
    await vi.waitFor(() => expect(weibo.share).toHaveBeenCalledTimes(2))
    expect(weibo.share.mock.calls[1]![0]).toMatchObject({ title: 'A', description: 'A' })
  })

  it('is refused, with a word, where the messenger is missing', async () => {
    const { shareApi } = await import('@/commons/shell/sharing')
    // Holds for one question only; after it the messenger counts as installed again.
    weChat.isInstalled.mockImplementationOnce(answer => answer(false))
    await expect(shareApi({ platform: 'wechat' } as never)).rejects.toThrow('微信')
    await vi.waitFor(() => expect(document.querySelector('.van-toast')?.textContent).toContain('微信'))
    expect(weChat.share).not.toHaveBeenCalled()
  })

  it('hands an item to the page that writes a post', async () => {
    share('knowladge', { id: 's1', businessType: 2, title: 'A', thumb: 'https://x/a.png' })
    // The store and the tab's copy are filled before the route is pushed, so both can be checked
    // after this wait.
    await vi.waitFor(() => expect(client.pushed.at(-1)).toMatchObject({ name: 'writeArticl' }))
    expect(client.store.state.ask.articleItem).toMatchObject({
      content: sharing.templates.value.bar!.content,
      defaultCoverImg: 'https://x/a.png',
      shareObjectId: 's1',
      shareType: 8,
      shareTitle: '【专题】A',
    })
    expect(JSON.parse(sessionStorage.askShareData)).toMatchObject({ id: 's1', title: '【专题】A' })
  })
})
