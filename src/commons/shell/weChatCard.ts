/** WeChat's interface for web pages, which its own script adds to `window`. */
interface WeChatPages {
  ready(callback: () => void): void
  updateAppMessageShareData(card: ShareCard & { desc: string }): void
  updateTimelineShareData(card: ShareCard): void
}
interface ShareCard {
  title: string
  link: string
  imgUrl: string
}
declare global {
  interface Window {
    wx?: WeChatPages
  }
}

/** The share cards of this visit, by page address. */
const cards = new Map<string, ShareCard>()

const show = (weChat: WeChatPages | undefined, card: ShareCard) =>
  weChat?.ready(() => {
    weChat.updateAppMessageShareData({ ...card, desc: card.title })
    weChat.updateTimelineShareData(card)
  })

/** Inside WeChat, sets the title and picture with which its menu shares this page. */
export function wechatConfig(
  weChat: WeChatPages | undefined,
  { imgUrl, title = '' }: { imgUrl: string; title?: string },
) {
  const card = { title, imgUrl, link: location.href }
  cards.set(card.link, card)
  show(weChat, card)
}

/**
 * WeChat uses the last card until it gets another: without this, a page would be shared with the card of the previous
 * one.
 */
export const showCardOfPage = () =>
  show(window.wx, cards.get(location.href) ?? { title: document.title, imgUrl: '', link: location.href })
