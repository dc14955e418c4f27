import { callHandler } from '../bridge'
import { memberId } from '../member/signedIn'
import { t } from '../texts/i18n'

export interface ReadFile {
  /** A file on the device, or a web address. */
  address: string
  /** The file's extension. */
  type?: string
  id: string
  name?: string
  /** The member whose download folder has the book, if it is another one. */
  owner?: string
  /** Lets the reader itself share, save and rate the file. */
  shareInfo?: object
}

/** Opens a file in the phone's native reader, above the client. Resolves when the member has closed it. */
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
  // Office files are downloaded as PDF, but keep their original type.
  else {
    const sectionName = shareInfo ? name : t('lkh.common.112601')
    await callHandler('openPDF', { filePath: address, sectionName, shareInfo })
  }
}
