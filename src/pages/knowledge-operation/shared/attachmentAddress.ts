import type { OperationArticle } from '@/api/knowledgeOperation'
import { fileAddress, isCloudFileOpen } from '@/commons/addresses/files'
import { findFile } from '@/commons/addresses/storedFile'
import { replaceCloudFileUrl } from '@/commons/addresses/streamAddresses'
import { fileKindOf } from './articleKinds'

/** Only its preview has come: it belongs to a column that has to be subscribed to first. */
export const isLockedArticle = ({ isSubscribed }: OperationArticle) =>
  isSubscribed !== undefined && Number(isSubscribed) === 0

/** Where the attached film, sound or document of an article lies: of a locked one, the part that everybody may see. */
export async function attachmentAddress(article: OperationArticle): Promise<string | undefined> {
  const isLocked = isLockedArticle(article)
  const id = isLocked ? article.partAttachmentId : article.attachmentId
  const path = isLocked ? article.partAttachmentPath : article.attachmentPath
  if (!isCloudFileOpen()) return path && fileAddress(path, fileKindOf(path) !== 'video')
  if (!id) return undefined
  return fileKindOf(path) === 'video' ? replaceCloudFileUrl(id) : (await findFile(id)).url
}

/** Films and sounds of a column play for those of whom it is known. Without a column there is nothing to subscribe to. */
export const mayPlayArticle = ({ isSubscribed, columnId }: OperationArticle) =>
  isSubscribed === undefined ? !columnId : [1, 2].includes(Number(isSubscribed))
