import { sectionTypes, type CourseSection, type VideoSource } from '@/api/courseStudy'
import { convertFileURL, getResourceUrl } from '@/commons/addresses/addresses'
import { getCloudFilePreview } from '@/commons/addresses/cloudFiles'
import { getCloudFilePreUrl, getModuleCoverUrl, isSupportWebp } from '@/commons/addresses/files'
import { rootVm } from '@/commons/rootView'
import {
  m3u8replace,
  replaceCloudFileSourceList,
  replaceCloudFileUrl,
  replacem3u8resources,
} from '@/commons/addresses/streamAddresses'
import { isAndroid, isIOS } from '@/commons/utils/env'
import type { StudyMode } from '../studyMode'
import { localCopy } from './downloads/localCopy'
import type { SectionOptions } from './sectionOptions'

/** What the player area shows. */
export type SectionView = 'c-video' | 'c-audio' | 'c-image' | 'c-outside'

export interface OpenedSection {
  view: SectionView
  options: SectionOptions
  /** The video can also be heard without its picture. */
  hasSound?: boolean
}

export const optionsOf = (section: CourseSection, more: Partial<SectionOptions>): SectionOptions => ({
  url: '',
  type: '',
  size: 0,
  location: section.lessonLocation ?? 0,
  name: section.name,
  id: section.id,
  resourceId: section.resourceId,
  courseId: section.courseId,
  aloneSpeed: section.aloneSpeed,
  imgCover: getModuleCoverUrl(rootVm.$store.state.study.courseInfo.cover, 'course'),
  ...more,
})

/** The definitions of a video: 0 the plain one, 4 its sound alone. */
const definition = (sources: VideoSource[], def: 0 | 4) => sources.find(source => source.def === def)

async function videoSources({ isCloud, courseId, attachmentId, resourceId }: CourseSection) {
  const { dispatch, getters } = rootVm.$store
  if (getters.cloudFileOpenFlag)
    return (await dispatch('getVideoUrlNew', { isCloud, businessId: courseId, attachmentId, appFlag: 1 }))
      .body
  const clientType = isIOS && !isAndroid ? 2 : 1
  const params = { isCloud, businessId: courseId, clientType }
  return (await dispatch('getMp4FileInfoWithCloud', { params, id: resourceId })).body
}

/** Why a section shows nothing: its file has no form that can be played. */
export class NothingToPlay extends Error {}

/** On Android nothing that supervises could show the copy on the phone: there a supervised video streams. */
const mayUseCopy = ({ isSupervise }: StudyMode) => !(isSupervise && isAndroid)

/** Where a definition of a video plays. On trial the server wants to know what is for sale. */
function playedAddress({ id, path }: VideoSource, section: CourseSection) {
  const { state, getters } = rootVm.$store
  const { isCanPreview, businessId } = state.study.trialWatchInfo
  const address = getters.cloudFileOpenFlag
    ? replaceCloudFileUrl(id, isCanPreview)
    : m3u8replace(convertFileURL(path))
  if (!isCanPreview) return address
  return `${address}${address.includes('?') ? '&' : '?'}businessId=${businessId}&sectionId=${section.id}`
}

/** Where the sound alone lies. It is a file: only pictures stream. */
async function soundAddress({ id, path }: VideoSource, { isCloud }: CourseSection) {
  if (!rootVm.$store.getters.cloudFileOpenFlag) return convertFileURL(path)
  return getCloudFilePreUrl(await getCloudFilePreview({ id, supportBase64Txt: 0, isCloud }))
}

/** What the member can choose from. */
const definitionsOf = (sources: VideoSource[]) =>
  rootVm.$store.getters.cloudFileOpenFlag
    ? replaceCloudFileSourceList(sources)
    : replacem3u8resources(sources.map(source => ({ ...source, path: convertFileURL(source.path) })))

/** A video as picture and sound, or its sound alone. What is on the phone needs no network. */
export async function openVideo(
  section: CourseSection,
  mode: StudyMode,
  as: 'video' | 'audio' = 'video',
): Promise<OpenedSection> {
  const copy = as === 'video' && mayUseCopy(mode) && (await localCopy(section))
  if (copy)
    return {
      view: 'c-video',
      hasSound: rootVm.isConnectNetwork,
      options: optionsOf(section, { url: copy, type: 'video/mp4', attachmentId: section.attachmentId }),
    }
  const { isCanPreview } = rootVm.$store.state.study.trialWatchInfo
  const sources = await videoSources(section)
  const chosen = definition(sources, as === 'audio' ? 4 : 0)
  if (!chosen) throw new NothingToPlay()
  const common = { size: chosen.size ?? 0, attachmentId: chosen.id }
  const hasSound = !isCanPreview && Boolean(definition(sources, 4))
  if (as === 'audio') {
    const url = await soundAddress(chosen, section)
    return { view: 'c-audio', hasSound, options: optionsOf(section, { ...common, url, type: 'audio/mp3' }) }
  }
  // On trial there is one definition only.
  const sourcesList = isCanPreview ? undefined : definitionsOf(sources)
  return {
    view: 'c-video',
    hasSound,
    options: optionsOf(section, {
      ...common,
      url: playedAddress(chosen, section),
      type: 'video/mp4',
      sourcesList,
    }),
  }
}

/** An audio or picture section of one file. */
export async function openFile(section: CourseSection): Promise<OpenedSection> {
  const { dispatch, getters } = rootVm.$store
  const isPicture = section.sectionType === sectionTypes.image
  const view = isPicture ? 'c-image' : 'c-audio'
  const copy = await localCopy(section)
  if (copy)
    return {
      view,
      options: optionsOf(section, { url: copy, type: 'audio/mp3', attachmentId: section.resourceId }),
    }
  if (getters.cloudFileOpenFlag) {
    const file = await getCloudFilePreview({
      id: section.attachmentId!,
      supportBase64Txt: 0,
      isCloud: section.isCloud,
      sourceConfig: isPicture && !isSupportWebp ? 1 : undefined,
    })
    const { size = 0, contentType: type = '' } = file
    return { view, options: optionsOf(section, { url: getCloudFilePreUrl(file), size, type }) }
  }
  const { body } = await dispatch('getFileInfoWithCloud', {
    params: { isCloud: section.isCloud },
    id: section.resourceId,
  })
  const { path, configId, size = 0, contentType: type = '' } = body
  const url = isPicture ? getResourceUrl(configId, 'viewUrl', path) : convertFileURL(path)
  return { view, options: optionsOf(section, { url, size, type, attachmentId: section.resourceId }) }
}
