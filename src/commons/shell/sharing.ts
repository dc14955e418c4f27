/*
 * Shares a web page through the shell's WeChat, QQ or Weibo plug-in. `shareApi` picks the plug-in
 * and shapes the message for it, while `through` first checks that the messenger is installed and
 * turns the callbacks into one promise.
 */
import { t } from '../texts/i18n'
import { toast } from '../feedback/toast'
import { shell } from './host'

type Answer = (value?: any) => void

interface Messenger {
  isInstalled(answer: (installed: boolean) => void, failure: Answer): void
}

declare module './host' {
  interface WeChatPlugin extends Messenger {
    share(sharing: { scene: 'chat' | 'timeline'; message: object }, success: Answer, failure: Answer): void
  }
  interface ShellPlugins {
    weChat?: WeChatPlugin
    qq?: Messenger & { shareNews(news: object, success: Answer, failure: Answer): void }
    weibo?: Messenger & { share(message: object, success: Answer, failure: Answer): void }
  }
}

/** The web page to share. */
export interface ShareRequest {
  title: string
  description: string
  thumb: string
  url: string
  platform?: 'wechat' | 'qq' | 'weibo' | ''
  /** For WeChat only. 0: to a chat, anything else: to the timeline. */
  flag?: number
}

/** Settles after sharing. If the messenger is not installed, the member is told. */
function through<M extends Messenger>(
  messenger: M | undefined,
  missing: string,
  send: (messenger: M, done: Answer, failure: Answer) => void,
): Promise<void> {
  // `send` gets the promise's own resolve and reject, so the promise settles only when the plug-in
  // reports back.
  return new Promise((resolve, reject) => {
    // Serves three cases: no plug-in, a messenger that is not installed, and an installation check
    // that fails.
    const refuse = () => {
      toast(t(missing))
      reject(new Error(t(missing)))
    }
    if (!messenger) refuse()
    else
      messenger.isInstalled(
        installed => (installed ? send(messenger, () => resolve(), reject) : refuse()),
        refuse,
      )
  })
}

/**
 * Shows the toast before the promise resolves. WeChat shares skip this and resolve without a
 * toast.
 */
const toldAfter = (done: Answer) => () => {
  toast(t('lkh.186558'))
  done()
}

/** Shares a web page to a messenger. */
export function shareApi(request: Partial<ShareRequest> = {}): Promise<void> | undefined {
  // In a browser all three are undefined, so `through` refuses with the messenger's own text.
  const { weChat, qq, weibo } = shell()?.plugins ?? {}
  const { url, flag, thumb: image } = request
  switch (request.platform) {
    case 'wechat':
      return through(weChat, 'lkh.186561', (messenger, done, failure) => {
        const message = { ...request, media: { type: 'webpage', webpageUrl: url } }
        // Only a `flag` of exactly 0 goes to a chat; a missing one goes to the timeline.
        messenger.share({ scene: flag === 0 ? 'chat' : 'timeline', message }, done, failure)
      })
    case 'qq':
      return through(qq, 'lkh.186562', (messenger, done, failure) =>
        messenger.shareNews({ ...request, client: 'qq', scene: 'qzone', image }, toldAfter(done), failure),
      )
    case 'weibo':
      return through(weibo, 'lkh.186563', (messenger, done, failure) =>
        messenger.share({ ...request, image }, toldAfter(done), failure),
      )
  }
  // With an empty or missing platform nothing is shared, and the caller gets no promise.
  return undefined
}
