/*
 * Visits pages by changing the address hash and checks which card a fake WeChat object received
 * last.
 */
import { expect, test, vi } from 'vitest'
import { showCardOfPage, wechatConfig } from './weChatCard'

test('a page shares its own card, also on the way back, and never that of another', () => {
  const updateTimelineShareData = vi.fn()
  window.wx = { ready: call => call(), updateAppMessageShareData: vi.fn(), updateTimelineShareData }
  const visit = (page: string) => {
    location.hash = page
    showCardOfPage()
  }
  visit('/question')
  wechatConfig(window.wx, { title: '一个问题', imgUrl: 'a.png' })
  visit('/profile')
  expect(updateTimelineShareData.mock.lastCall![0]).toEqual({
    title: document.title,
    imgUrl: '',
    link: location.href,
  })
  // Cards are stored under the full address, so returning to the same hash finds the card set
  // earlier instead of the default one.
  visit('/question')
  expect(updateTimelineShareData.mock.lastCall![0]).toMatchObject({ title: '一个问题', imgUrl: 'a.png' })
})
