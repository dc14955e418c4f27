import { knowledgeTypes, type KnowledgeItem, type KnowledgeType } from '@/api/knowledge'
import { systemAPI } from '@/api/system'
import { convertFileURL, getResourceUrl } from '@/commons/addresses/addresses'
import { getCloudFileDownload } from '@/commons/addresses/cloudFiles'
import { getCloudFilePreUrl, isCloudFileOpen } from '@/commons/addresses/files'
import { tellHost } from '@/commons/bridge'
import { downloadKey, type DownloadRecord } from '@/commons/downloadManager'
import { whileBusy } from '@/commons/feedback/busy'
import { ask, tell } from '@/commons/feedback/dialogs'
import { showFailure } from '@/commons/feedback/failure'
import { toast } from '@/commons/feedback/toast'
import { request } from '@/commons/http/client'
import { isRefusal } from '@/commons/keeping/sendOnce'
import { saveAsFile } from '@/commons/media/saveAsFile'
import { memberId } from '@/commons/member/signedIn'
import { rootVm } from '@/commons/rootView'
import { dl } from '@/commons/settings/settings'
import { hasShell } from '@/commons/shell/host'
import { t } from '@/commons/texts/i18n'
import { countInRows } from './countInRows'

const { doc, excel, ppt, txt, other } = knowledgeTypes
/** Types that are downloaded as PDF, as they are shown. */
const convertedKinds: readonly KnowledgeType[] = [doc, excel, ppt, txt, other]

/** The document's download on this device, once there is one. */
export const downloadOf = ({ id, resourceId }: KnowledgeItem): DownloadRecord | undefined =>
  rootVm.$store.state.download.downloadListInfo[
    downloadKey({ type: dl.dlknowledge, parentId: memberId() + id, childId: resourceId })
  ]

/** Whether the member wants to pay for the file. The price is loaded first; a file that was downloaded before is free. */
async function isWorthIt({ id, uploadMemberId }: KnowledgeItem): Promise<boolean> {
  const { dispatch } = rootVm.$store
  if (uploadMemberId === memberId()) return true
  const { body: download } = await dispatch('getJudgeDownload', id)
  if (download.success) return true
  const { integral = 0 } = (await dispatch('getKnowledgeInfo', id)).body
  if (!integral) return true
  const { totalScore } = (await request(systemAPI.integralGrade)).body
  if (Number(totalScore) < integral) {
    void tell({ message: t('lkh.213535147771957248') })
    return false
  }
  return ask({ message: `${t('lkh.104862')}${integral}${t('lkh.213535147868426240')}` })
}

/** Where the file lies. Its extension stays that of the uploaded file. */
async function sourceOf({ id, resourceId, type }: KnowledgeItem) {
  const isConverted = convertedKinds.includes(type)
  if (isCloudFileOpen()) {
    // The service is asked by the document, not by its file.
    const file = await getCloudFileDownload({ id, supportBase64Txt: 0 })
    const extention = (isConverted ? file.extention : file.type) ?? ''
    return { url: getCloudFilePreUrl(file), extention, total: file.size ?? 0 }
  }
  const read = async (fileId: string) => (await rootVm.$store.dispatch('getFileInfo', fileId)).body
  const uploaded = await read(resourceId)
  const file = isConverted && uploaded.translateId ? await read(uploaded.translateId) : uploaded
  const url = convertFileURL(getResourceUrl(file.configId, 'viewUrl', file.path))
  return { url, extention: uploaded.extention ?? '', total: file.size ?? 0 }
}

/**
 * Downloads the file in a browser, under the document's name. A link to another host would replace the client, so that
 * file is loaded first. If the host does not allow that, it opens in a new tab.
 */
async function saveInBrowser(name: string, url: string) {
  const [extension = ''] = url.match(/\.\w+(?=\?|$)/) ?? []
  const download = `${name}${extension}`
  const follow = (href: string, target = '') =>
    Object.assign(document.createElement('a'), { href, target, download }).click()
  if (new URL(url, location.href).origin === location.origin) return follow(url)
  try {
    const file = await whileBusy(() => fetch(url))
    if (!file.ok) throw file
    saveAsFile(await file.blob(), download)
  } catch (error) {
    console.log('download:', error)
    follow(url, '_blank')
  }
}

async function fetchDocument(item: KnowledgeItem) {
  const { dispatch } = rootVm.$store
  if (downloadOf(item)) return toast({ message: t('lkh.202438'), duration: 500 })
  const count = countInRows(item.id)
  try {
    await dispatch('setKnowledgeDownCount', item.id)
    count('downloadMemberCount')
  } catch (failure) {
    // The points were not taken. After other errors the file is loaded anyway, and the points are taken with the next
    // request.
    if (isRefusal(failure)) return showFailure(failure)
  }
  const { url, extention, total } = await sourceOf(item)
  if (!hasShell()) return saveInBrowser(item.name, url)
  const { resourceId, name } = item
  const downSection = {
    id: memberId() + item.id,
    resourceId,
    name,
    childName: name,
    userId: memberId(),
    url,
    extention,
    total,
  }
  return dispatch('startDownload', { downSection, type: dl.dlknowledge })
}

/** Brings a document to the device, once its points are agreed on. */
export async function downloadDocument(item: KnowledgeItem) {
  rootVm.basePointNetRequest({ action_type: 'download', business_type: 'knowledge', itemid: item.id })
  if (!downloadOf(item) && !(await isWorthIt(item))) return
  tellHost('setWaterMaskPath', 'knowledge')
  await fetchDocument(item)
}
