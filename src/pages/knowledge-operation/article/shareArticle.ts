import { shareArticleUrl, type OperationArticle } from '@/api/knowledgeOperation'
import { convertShareUrlURL, handlePath } from '@/commons/addresses/addresses'
import { getModuleCoverUrl } from '@/commons/addresses/files'
import { shell } from '@/commons/shell/host'
import type { ShareKey } from '@/components/share/channels'
import type { ShareRecord } from '@/components/share/shareMessage'

/** Where an article opens for everybody who has the address, in any browser. */
export function articleLink(id: string): string {
  const link = convertShareUrlURL(`${shareArticleUrl}${id}&type=14`)
  return /^https?:/.test(link) ? link : handlePath(`app/share/${link}`)
}

export const articleShareRecord = ({
  id,
  title,
  introduction = '',
  coverPath,
}: OperationArticle): ShareRecord => ({
  id,
  title,
  description: introduction,
  thumb: getModuleCoverUrl(coverPath, 'topic', true),
  businessType: 14,
  media: { type: 'webpage', webpageUrl: articleLink(id) },
})

/** Messengers take an article through the phone app alone. */
export const articleChannels = (): ShareKey[] => [
  ...(shell()?.plugins.weChat ? (['pengyouquan', 'weixin', 'qzone', 'xinlang'] as const) : []),
  'knowladge',
  'copy',
]
