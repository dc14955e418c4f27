import { knowledgeAPI, knowledgeTypes, shareKnowledgeDetailUrl, type KnowledgeItem } from '@/api/knowledge'
import { courseAPI } from '@/api/courseStudy'
import { convertShareUrlURL, serviceAddress } from '@/commons/addresses/addresses'
import { getModuleCoverUrl } from '@/commons/addresses/files'
import { shell } from '@/commons/shell/host'
import type { ShareRecord } from '../share/shareMessage'

const coverKinds = 'mp4 mp3 word pdf excel ppt epub txt other other img'.split(' ')

/** The kind of the picture that a shared document shows. */
function shareCoverKind({ type, fileType }: Pick<KnowledgeItem, 'type' | 'fileType'>): string {
  if (type === knowledgeTypes.pic) return 'cover_img'
  return fileType ? `cover_${coverKinds[type] ?? 'other'}` : 'cover_wps'
}

/** What leaves the client with a shared document. Without the shell's messengers there is nobody to share with. */
export function shareRecordOf(item: KnowledgeItem): ShareRecord {
  if (!shell()?.plugins.weChat) return {}
  return {
    id: item.id,
    title: item.name,
    description: item.description ?? '',
    thumb: getModuleCoverUrl(item.cover, shareCoverKind(item), true),
    businessType: 3,
    media: {
      type: 'webpage',
      webpageUrl: convertShareUrlURL(`${shareKnowledgeDetailUrl}id=${item.id}&type=3`),
    },
  }
}

/** What the study store keeps of a document that the member takes up. */
export const collectRecordOf = (item: KnowledgeItem) => ({
  businessId: item.id,
  businessType: '7',
  collectName: item.name,
  uploadMemberId: item.uploadMemberId,
  collectionMemberCount: item.collectionMemberCount,
  fileType: item.type,
})

/**
 * With it the phone's own readers share, keep and rate a document by themselves. `shareTemp`: the company's words.
 * `collectId`: the member's own record of it among their favourites.
 */
export const packageShareInfo = (item: KnowledgeItem, shareTemp: object, collectId: string) => ({
  shareMessage: shareRecordOf(item),
  shareTemp,
  collectInfo: {
    ...collectRecordOf(item),
    collectUrl: serviceAddress(courseAPI.systemCollectUrl),
    collectId,
  },
  scoreInfo: {
    id: item.id,
    type: 0,
    businessType: 0,
    getScoreUrl: serviceAddress(knowledgeAPI.scoreUrl),
    postScoreUrl: serviceAddress(knowledgeAPI.knowledgeScoreUrl),
  },
})
