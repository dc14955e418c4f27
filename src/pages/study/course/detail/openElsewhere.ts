import type { RouteLocationRaw } from 'vue-router'
import { sectionTypes, type CourseSection } from '@/api/courseStudy'
import { openWith } from '@/commons/items/handOver'
import { rootVm } from '@/commons/rootView'
import { webPageAddress } from '@/commons/addresses/webAddress'
import { isDownloadedInstead } from './downloads/largeDocument'
import { localCopy } from './downloads/localCopy'
import { NothingToPlay, optionsOf, type OpenedSection } from './openers'
import { scormPackage } from './scormPackage'
import { sectionAddress } from './webSection'

const { pdf, url, scorm, epub, task, exam, survey, assessment, kj } = sectionTypes

/** Opens a page of its own, which finds the section's name even where it is not in the address. */
const openPage = (to: RouteLocationRaw, { name }: CourseSection) => openWith(to, { title: name })

function openDocument(section: CourseSection) {
  const { id, resourceId, name, fileType, isCloud, attachmentId } = section
  const query = {
    cName: 'c-pdf',
    name,
    fileType,
    notIncludesFilePath: 'true',
    isCloud,
    attachmentId,
    needCommitProgress: 'true',
    needWaterMask: 'true',
    id,
  }
  return openPage({ name: 'CoursePDF', params: { id: resourceId, fileName: name }, query }, section)
}

async function openAddress(section: CourseSection, address: string): Promise<OpenedSection | undefined> {
  if (!address) throw new NothingToPlay()
  const isSheet = /^xlsx?$/i.test(section.fileType ?? '')
  if (!isSheet) return { view: 'c-outside', options: optionsOf(section, { url: address }) }
  const query = { url: address, name: ' ', needWaterMask: 'true', needCommitProgress: 'true' }
  await openPage({ name: 'CourseUrl', query }, section)
  return undefined
}

/** Opens sections that lead to a page of their own: documents, web pages, exams, surveys and tasks. */
export async function openElsewhere(section: CourseSection): Promise<OpenedSection | undefined> {
  const { commit, dispatch, state } = rootVm.$store
  const { id, resourceId, name: title } = section
  switch (section.sectionType) {
    case pdf:
      if (!(await isDownloadedInstead(section))) await openDocument(section)
      break
    case epub: {
      const path = await localCopy(section)
      if (path) return { view: 'c-outside', options: optionsOf(section, { url: path, type: 'epub' }) }
      const { attachmentId, name, fileType, isCloud, courseId } = section
      const query = { id, resourceId, attachmentId, name, fileType, isCloud, courseId, needWaterMask: 'true' }
      await openPage({ name: 'study-epub', query }, section)
      break
    }
    case url:
      return openAddress(section, sectionAddress(section, state.study.courseInfo.source))
    case kj:
      return openAddress(section, webPageAddress((await dispatch('getCourseWare', resourceId)).viewUrl))
    case scorm:
      commit('SET_SCORM_LIST', await scormPackage(section))
      await openPage(
        { name: 'CourseUrl', query: { name: title, progress: 'false', sectionType: 'scorm' } },
        section,
      )
      break
    case exam:
      await dispatch('before_exam', { id: resourceId, title })
      break
    case survey:
    case assessment:
      await dispatch('before_research', { id: resourceId, title, type: 'course', sectionId: id })
      break
    case task:
      await openPage(`/workDetails/null/${encodeURIComponent(resourceId)}`, section)
      break
  }
  return undefined
}
