/*
 * Leads a section to the place that shows it, chosen by its type. The result tells the caller what
 * is left to do: a c-outside view is to be shown in the player area, while undefined means that a
 * page, a store action or a download has taken over, or that nothing opened. Pages open through
 * one closure, which drops the navigation if another section was chosen during the waits and hands
 * section and mode over to the page.
 */
import type { RouteLocationRaw } from 'vue-router'
import { sectionTypes, type CourseSection } from '@/api/courseStudy'
import { thisPage } from '@/commons/feedback/thisPage'
import { rootVm } from '@/commons/rootView'
import { webPageAddress } from '@/commons/addresses/webAddress'
import { hasShell } from '@/commons/shell/host'
import { loadReader } from '@/components/viewers/pdf/engine'
import type { SectionHandOver } from '../../sections/useOpenedSection'
import { studyCounts, type StudyMode } from '../studyMode'
import { isDownloadedInstead } from './downloads/largeDocument'
import { localCopy } from './downloads/localCopy'
import { NothingToPlay, optionsOf, type OpenedSection } from './openers'
import { scormPackage } from './scormPackage'
import { sectionAddress } from './webSection'

const { pdf, url, cloudUrl, scorm, epub, task, exam, survey, assessment, kj } = sectionTypes

type OpenPage = (to: RouteLocationRaw) => Promise<void>

function openDocument(section: CourseSection, openPage: OpenPage) {
  const { id, resourceId, name, fileType, isCloud, attachmentId } = section
  // The flags are the text 'true', not booleans, because a route query carries text.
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
  return openPage(
    // Visitors have a page of their own.
    {
      name: rootVm.isLogin ? 'CoursePDF' : 'previewCoursePDF',
      params: { id: resourceId, fileName: name },
      query,
    },
  )
}

/** Can the client itself show a document of this device? Without a network it may lack its reader. */
const mayShow = (copy: string) =>
  Promise.all([fetch(copy), loadReader(), import('../../sections/DocumentPage.vue')]).then(
    ([{ ok }]) => ok,
    () => false,
  )

/** The phone app has a web view of its own for pages, and the resource platform's are framed above the course. */
async function openAddress(
  section: CourseSection,
  address: string,
  openPage: OpenPage,
): Promise<OpenedSection | undefined> {
  // Thrown before any navigation, so that no empty page opens.
  if (!address) throw new NothingToPlay()
  // Matches xls and xlsx in any case. A sheet goes to the CourseUrl page even where its address
  // would count as outside, and only there does it get the needWaterMask flag.
  const isSheet = /^xlsx?$/i.test(section.fileType ?? '')
  // A cloudUrl is outside everywhere. A url section in a plain browser is outside only with
  // isCloud 2; with isCloud 1 it opens as CourseUrl.
  const isOutside =
    section.sectionType === cloudUrl || (section.sectionType === url && (hasShell() || section.isCloud === 2))
  if (isOutside && !isSheet) return { view: 'c-outside', options: optionsOf(section, { url: address }) }
  const query = {
    url: address,
    name: section.name,
    needCommitProgress: 'true',
    ...(isSheet && { needWaterMask: 'true' }),
  }
  await openPage({ name: 'CourseUrl', query })
  return undefined
}

/**
 * Opens sections that lead to a page of their own: documents, web pages, exams, surveys and tasks. `isWanted`: no other
 * section was chosen meanwhile.
 */
export async function openElsewhere(
  section: CourseSection,
  mode: StudyMode,
  isWanted: () => boolean,
): Promise<OpenedSection | undefined> {
  // Taken before the first await, while the page that the section was chosen on is still the
  // current one.
  const here = thisPage()
  const openPage: OpenPage = async to => {
    // Asked at the moment of opening, not at the start: finding copies, addresses and answers to
    // dialogs may take long.
    if (!isWanted()) return
    await here.openWith(to, {
      title: section.name,
      section,
      // A trial is known only to the course that is open.
      mode: { ...mode, preview: !studyCounts(mode) },
    } satisfies SectionHandOver)
  }
  const { commit, dispatch, state } = rootVm.$store
  const { id, resourceId, name: title } = section
  switch (section.sectionType) {
    case pdf: {
      const path = await localCopy(section)
      // A copy that cannot be fetched, or a reader that fails to load, turns into false rather
      // than an error, and the document goes to the outside view instead.
      if (path && !(await mayShow(path)))
        return { view: 'c-outside', options: optionsOf(section, { url: path, type: 'pdf' }) }
      // A usable copy skips the offer to download. Without one, isDownloadedInstead also answers
      // true when the member wants the download but refuses mobile data, and then no page opens
      // either.
      if (path || !(await isDownloadedInstead(section, mode))) await openDocument(section, openPage)
      break
    }
    case epub: {
      const path = await localCopy(section)
      // Unlike a PDF, a downloaded epub goes straight to the outside view; only one without a copy
      // opens the reader page.
      if (path) return { view: 'c-outside', options: optionsOf(section, { url: path, type: 'epub' }) }
      const { attachmentId, name, fileType, isCloud, courseId } = section
      const query = {
        id,
        resourceId,
        attachmentId,
        name,
        fileType,
        isCloud,
        courseId,
        needWaterMask: 'true',
        needCommitProgress: 'true',
      }
      await openPage({ name: 'study-epub', query })
      break
    }
    case url:
    case cloudUrl:
      return openAddress(
        section,
        sectionAddress(section, state.study.courseInfo.source, !mode.preview && !mode.frompage),
        openPage,
      )
    case kj:
      return openAddress(
        section,
        webPageAddress((await dispatch('getCourseWare', resourceId)).viewUrl),
        openPage,
      )
    case scorm:
      // The query names no address, only the type scorm, so the list has to be in the store before
      // the page opens.
      commit('SET_SCORM_LIST', await scormPackage(section))
      await openPage({ name: 'CourseUrl', query: { name: title, progress: 'false', sectionType: 'scorm' } })
      break
    case exam:
      await dispatch('before_exam', { id: resourceId, title })
      break
    case survey:
    case assessment:
      // The course's own answer counts, whatever the member has answered elsewhere.
      await dispatch('before_research', {
        id: resourceId,
        title,
        businessId: section.courseId,
        type: 'course',
        sectionId: id,
      })
      break
    case task:
      // Encoded so that a slash in the id cannot split the path into further segments.
      await openPage(`/workDetails/null/${encodeURIComponent(resourceId)}`)
      break
  }
  return undefined
}
