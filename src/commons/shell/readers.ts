import { callHandler } from '../bridge'
import { memberId } from '../member/signedIn'
import { t } from '../texts/i18n'

export interface ReadFile {
  /** Where it lies on the device, or a web address. */
  address: string
  /** Its extension. */
  type?: string
  id: string
  name?: string
  /** The download folder of a book, where that is not the member's own. */
  owner?: string
  /** What the reader needs to share, keep and rate the file by itself. */
  shareInfo?: object
}

/** Opens a file in the phone's own reader, above the client. Resolves when the member has closed it. */
export async function openInReader({
  address,
  type = '',
  id,
  name,
  owner,
  shareInfo,
}: ReadFile): Promise<void> {
  if (/^epub$/i.test(type))
    await callHandler('openEpub', { filePath: address, userId: owner ?? memberId(), fileId: id, shareInfo })
  else if (!type || /htm|jpe?g|png|gif|webp/i.test(type))
    await callHandler('openWebView', { url: address, title: name })
  // Office files are downloaded as the PDF that they were turned into, and keep their own kind.
  else {
    const sectionName = shareInfo ? name : t('lkh.common.112601')
    await callHandler('openPDF', { filePath: address, sectionName, shareInfo })
  }
}
