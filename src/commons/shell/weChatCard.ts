/** WeChat's interface for the pages that it shows. Its own script puts it on the window. */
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

/** The cards of this visit, by the address of their page. */
const cards = new Map<string, ShareCard>()

const show = (weChat: WeChatPages | undefined, card: ShareCard) =>
  weChat?.ready(() => {
    weChat.updateAppMessageShareData({ ...card, desc: card.title })
    weChat.updateTimelineShareData(card)
  })

/** Inside WeChat, sets the card by which its own menu shares this page. */
export function wechatConfig(
  weChat: WeChatPages | undefined,
  { imgUrl, title = '' }: { imgUrl: string; title?: string },
) {
  const card = { title, imgUrl, link: location.href }
  cards.set(card.link, card)
  show(weChat, card)
}

/** WeChat keeps a card until it gets another: a page without one of its own would share the page before. */
export const showCardOfPage = () =>
  show(window.wx, cards.get(location.href) ?? { title: document.title, imgUrl: '', link: location.href })
