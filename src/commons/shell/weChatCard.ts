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

/** Inside WeChat, sets the card by which its own menu shares this page. */
export function wechatConfig(
  weChat: WeChatPages | undefined,
  { imgUrl, title = '' }: { imgUrl: string; title?: string },
) {
  const card = { title, imgUrl, link: location.href }
  weChat?.ready(() => {
    weChat.updateAppMessageShareData({ ...card, desc: title })
    weChat.updateTimelineShareData(card)
  })
}
