import { diagnosticPage, messengerPage } from './messengerPage'
import { relay } from './relay'
import { again, say } from './shell'
import { commonAuth, dingTalkAuth, freeAuth, weChatAuth } from './ticketPages'
import { weLinkPage } from './weLinkPage'

/** One page under many names, by which messengers and portals know it. */
const pages: Record<string, () => unknown> = {
  auth: messengerPage,
  'common-dingtalk-auth': messengerPage,
  'common-workwechat-auth': messengerPage,
  'work-wechat-auth': messengerPage,
  auth2: diagnosticPage,
  'welink-oauth': weLinkPage,
  'common-auth': commonAuth,
  'free-auth': freeAuth,
  'dingtalk-auth': dingTalkAuth,
  'wechat-auth': weChatAuth,
  'oauth2-center': relay,
}

async function run() {
  try {
    await pages[location.pathname.replace(/^.*\/|\.html$/g, '')]?.()
  } catch (error) {
    // Whatever it was, nobody is left before a spinner.
    console.error(error)
    say('登录失败，请刷新重试', again())
  }
}
void run()
