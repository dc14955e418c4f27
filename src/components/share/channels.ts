import { Aperture, AtSign, CircleHelp, Link, MessageCircle, Star, type LucideIcon } from '@lucide/vue'
import { shareTargets, type ShareCount } from '@/api/share'
import { t } from '@/commons/texts/i18n'
import { shareItemList } from '@/commons/items/mapper'

export type ShareKey = 'pengyouquan' | 'weixin' | 'qzone' | 'xinlang' | 'knowladge' | 'copy'

/** A target for sharing. */
export interface ShareChannel {
  key: ShareKey
  icon: LucideIcon
  /** The company's setting that switches it on. */
  setting?: string
  /** For messengers, which the phone shell opens. */
  messenger?: {
    platform: 'wechat' | 'weibo' | 'qq'
    /** 0: to a chat, 1: to the moments. */
    flag?: 0 | 1
    target: ShareCount['target']
  }
}

export const shareChannels: readonly ShareChannel[] = [
  {
    key: 'pengyouquan',
    icon: Aperture,
    setting: 'weChatFriend',
    messenger: { platform: 'wechat', flag: 1, target: shareTargets.moments },
  },
  {
    key: 'weixin',
    icon: MessageCircle,
    setting: 'weChat',
    messenger: { platform: 'wechat', flag: 0, target: shareTargets.friends },
  },
  { key: 'qzone', icon: Star, setting: 'qq', messenger: { platform: 'qq', target: shareTargets.qq } },
  {
    key: 'xinlang',
    icon: AtSign,
    setting: 'blog',
    messenger: { platform: 'weibo', target: shareTargets.weibo },
  },
  { key: 'knowladge', icon: CircleHelp, setting: 'ask' },
  { key: 'copy', icon: Link },
]

export const channelName = (channel: ShareChannel): string =>
  shareItemList()[shareChannels.indexOf(channel)] ?? t('lkh.client.share.copy')

/** The targets that the company has switched on, and the page wants. By default these are all but copying the address. */
export function offeredChannels(
  config: Record<string, unknown>,
  { shareItemKey, hidesAsk }: { shareItemKey: readonly string[]; hidesAsk: boolean },
): ShareChannel[] {
  return shareChannels.filter(({ key, setting }) => {
    if (key === 'knowladge' && hidesAsk) return false
    if (setting && Number(config[setting]) !== 1) return false
    return shareItemKey.length ? shareItemKey.includes(key) : key !== 'copy'
  })
}
