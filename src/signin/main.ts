import { diagnosticPage, messengerPage } from './messengerPage'
import { relay } from './relay'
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

void pages[location.pathname.replace(/^.*\/|\.html$/g, '')]?.()
