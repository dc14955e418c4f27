/*
 * `open` sends a file down one of two ways: `preview` leads to a page of the client, while
 * `fetchAndOpen` lets `find` work out the address and then shows a picture or starts a download.
 * Both turn away kinds that cannot be opened and end with a message while a document is still
 * being converted. Neither handles failures itself; they all arrive in `open`.
 */
import { thisPage } from '@/commons/feedback/thisPage'
import { documentKind, extensionOf, H5CanPreviewType, pictureKind } from './fileKinds'
import type { ClassAttachment, ClassFileReply } from '@/api/training'
import { convertFileURL } from '@/commons/addresses/addresses'
import { getCourseCloudFileDownload } from '@/commons/addresses/cloudFiles'
import { fileAddress, getCloudFilePreUrl, isCloudFileOpen } from '@/commons/addresses/files'
import { simpleDownload } from '@/commons/downloadManager'
import { whileBusy } from '@/commons/feedback/busy'
import { showFailure } from '@/commons/feedback/failure'
import { toast } from '@/commons/feedback/toast'
import { rootVm } from '@/commons/rootView'
import { settings } from '@/commons/settings/settings'
import { hasShell } from '@/commons/shell/host'
import { t } from '@/commons/texts/i18n'

/** Still being turned into what a phone can show. */
const converting = 2

/**
 * What `find` hands to `fetchAndOpen`.
 */
interface Fetched {
  address: string
  /** How the phone app opens it. */
  kind: string
  size?: number
}

/**
 * Opens the files of a class: the phone app fetches them and uses the phone's own readers; a browser, and WeChat, show
 * them in the client.
 */
export function useFileOpening(classId: () => string, showPicture: (address: string) => unknown) {
  const { dispatch } = rootVm.$store

  async function describe(attachmentId: string, translateId?: string): Promise<ClassFileReply> {
    // The class is asked for at each call, so a change of class after the set-up still counts.
    const query = { businessType: 2, classId: classId(), attachmentId, translateId } as const
    return (await whileBusy(() => dispatch('getFileUrl', query))).body
  }

  async function preview({ attachmentId, attachType, attachName, name }: ClassAttachment) {
    // Taken before the first wait, as the member may have gone to another page by the time the
    // answer is there.
    const here = thisPage()
    if (!H5CanPreviewType.includes(attachType)) return toast(t('lkh.1065798'))
    // Only the flag matters here: the page that opens is given the attachment's id and kind, not
    // an address.
    const { translateFlag } = await describe(attachmentId)
    if (translateFlag === converting) return toast(t('lkh.202818'))
    const title = attachName ?? name
    return here.openWith(
      {
        name: 'open-file',
        params: { attachmentId, attachmentType: attachType },
        query: { name: title, notIncludesFilePath: 'true' },
      },
      { title },
    )
  }

  const addressOf = ({ configId }: ClassFileReply, path: string) =>
    convertFileURL(rootVm.getResourceUrl(configId ?? '', 'viewUrl', path))

  /** Where the file lies, in the form that the phone can read. Nothing while it is still being converted. */
  async function find({ attachmentId, attachType }: ClassAttachment): Promise<Fetched | undefined> {
    // With cloud files one question is enough: there is no conversion flag to look at, and a
    // document counts as 'pdf' whatever its own ending.
    if (isCloudFileOpen()) {
      const file = await whileBusy(() =>
        getCourseCloudFileDownload({ id: attachmentId, supportBase64Txt: 0 }),
      )
      const kind = attachType === documentKind ? 'pdf' : (file.extention ?? '').toLowerCase()
      return { address: getCloudFilePreUrl(file), kind, size: file.size }
    }
    const file = await describe(attachmentId)
    const kind = file.extention.toLowerCase()
    // Only documents other than PDF need the steps below; a picture or an mp3 is used as it lies.
    if (attachType !== documentKind || kind === 'pdf')
      return { address: addressOf(file, file.path), kind, size: file.size }
    if (file.translateFlag === converting) return undefined
    // A docx takes two questions: the first reply gives its `translateId`, the second the address
    // and size of the converted file. It must then be opened as 'pdf', not by the ending of the
    // original.
    const converted = await describe(attachmentId, file.translateId)
    return {
      address: addressOf(converted, converted.thumbPath ?? converted.path),
      kind: 'pdf',
      size: converted.size,
    }
  }

  async function fetchAndOpen(file: ClassAttachment) {
    if (!H5CanPreviewType.includes(file.attachType)) return toast(t('lkh.1065799'))
    const here = thisPage()
    const found = await find(file)
    // `find` gives nothing only for a document in conversion; failures are thrown instead.
    if (!found) return toast(t('lkh.202818'))
    // Pictures leave here, before the download, and are shown by the caller's own function.
    if (file.attachType === pictureKind) return showPicture(fileAddress(found.address))
    const id = file.attachId ?? file.attachmentId
    const { SIMPLA_DOWNLOAD_DIR } = settings().global
    // The page for the fetched file opens only from the callback, which may get the local address
    // as text or as an object with `localURL`.
    return simpleDownload(
      found.address,
      SIMPLA_DOWNLOAD_DIR,
      local =>
        void here.openWith(
          { name: 'profile-offline' },
          {
            url: typeof local === 'string' ? local : local.localURL,
            id,
            type: 'none',
            resType: found.kind,
            noTimeFlag: true,
            name: file.attachName ?? file.name,
          },
        ),
      null,
      true,
      false,
      found.size,
    )
  }

  // The ending is taken from `name`, even where `attachName` serves as the title. Looking for
  // 'xls' finds 'xlsx' as well.
  return async function open(file: ClassAttachment) {
    // Spreadsheets are shown in the client everywhere: phones have no reader for them.
    const isShownHere = !hasShell() || rootVm.isWechat || extensionOf(file.name).includes('xls')
    try {
      // The `await` is needed: without it a rejection would slip past the `catch` and the member
      // would see no failure.
      await (isShownHere ? preview(file) : fetchAndOpen(file))
    } catch (failure) {
      showFailure(failure)
    }
  }
}
