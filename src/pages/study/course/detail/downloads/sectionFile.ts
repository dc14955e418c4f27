/*
 * Works out where a section's file can be fetched, with its extension and size, for the download
 * queue. With the cloud flag set, one request answers everything; otherwise the file record is
 * looked up and the address built from its configId and path. Nothing is downloaded here, and a
 * failed request rejects to the caller.
 */
import { sectionTypes, type CourseSection, type FileRecord } from '@/api/courseStudy'
import { convertFileURL, getResourceUrl } from '@/commons/addresses/addresses'
import { getCourseCloudFileDownload } from '@/commons/addresses/cloudFiles'
import { getCloudFilePreUrl } from '@/commons/addresses/files'
import { rootVm } from '@/commons/rootView'

/** The file that a section leaves on the device. */
export interface SectionFile {
  url: string
  extention: string
  /**
   * 0 where no size is known.
   */
  total: number
}

const { mp3, mp4, pdf } = sectionTypes
const isMedia = ({ sectionType }: CourseSection) => sectionType === mp3 || sectionType === mp4

/** The section's file record. Office files are downloaded as the PDF that they were turned into. */
async function fileRecord(section: CourseSection): Promise<FileRecord> {
  const { dispatch } = rootVm.$store
  const { resourceId, isCloud, sectionType } = section
  const params = isMedia(section) ? { isCloud } : {}
  const { body } = await dispatch('getFileInfoWithCloud', { params, id: resourceId })
  const isOffice = sectionType === pdf && body.extention?.toLowerCase() !== 'pdf'
  // A docx in a pdf section that has a translateId takes a second lookup, whose record replaces
  // the first whole, size and extension included. Without a translateId the original record stays.
  return isOffice && body.translateId ? (await dispatch('getFileInfo', body.translateId)).body : body
}

export async function sectionFile(section: CourseSection): Promise<SectionFile> {
  if (rootVm.$store.getters.cloudFileOpenFlag) {
    const file = await getCourseCloudFileDownload({ id: section.resourceId, supportBase64Txt: 0 })
    return { url: getCloudFilePreUrl(file), extention: file.type ?? '', total: file.size ?? 0 }
  }
  const { configId, path, extention = '', size = 0 } = await fileRecord(section)
  const address = isMedia(section)
    ? getResourceUrl(configId, 'cdnViewUrl', path, section.isCloud)
    : getResourceUrl(configId, 'viewUrl', path)
  return { url: convertFileURL(address), extention, total: size }
}
