import type { Ref } from 'vue'
import { subjectSectionTypes, type SubjectSection } from '@/api/subject'
import { openUnlessInBrowser } from '@/commons/addresses/openWebPage'
import { webPageAddress } from '@/commons/addresses/webAddress'
import { whileBusy } from '@/commons/feedback/busy'
import { tell } from '@/commons/feedback/dialogs'
import { thisPage } from '@/commons/feedback/thisPage'
import { openWith } from '@/commons/items/handOver'
import { openItem } from '@/commons/items/openItem'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
import { within } from '@/commons/utils/calls'
import { subjectRefusals } from '@/store/study/subjectOrder'
import { useStore } from '@/store/useStore'

interface SubjectRules {
  /** The member has taken the subject up. */
  isRegister: Ref<boolean>
  needPay: Readonly<Ref<boolean>>
  /** Until it has ended nobody knows whether there is something to pay; the server refuses what is not paid for. */
  priced: () => Promise<unknown>
  /** Resolves to false when the platform refuses; the member has been told why. */
  register: () => Promise<boolean>
  pay: () => unknown
  /** Courses open as the subject did: before they are published. */
  isPreview?: boolean
  /** False for who only looks: nothing could ever be finished. */
  isOrdered?: boolean
  isSupervise?: () => boolean
  /** A section was visited without leaving the page. */
  visited?: () => unknown
  /** Shows an exam that was taken before. Without it the exam itself opens. */
  showAttempts?: (exam: SubjectSection) => unknown
}

/** Opens an address in the client where it can be shown there, and notes the visit: a link is finished with it. */
export async function visitLink(sectionId: string, url: string, title: string, replaces = false) {
  const here = thisPage()
  const isInside = openUnlessInBrowser(url, title)
  const visit = { sectionId, beginTime: Date.now(), clientType: 0, finishStatus: 2, completedRate: 100 }
  if (rootVm.isLogin)
    await rootVm.$store.dispatch('commitSubjectUrl', visit).catch(error => console.log('link:', error))
  if (isInside)
    await here.openWith(
      { name: 'CourseUrl', query: { url: webPageAddress(url), name: title } },
      { title },
      replaces,
    )
  return isInside
}

/** Opens the sections of the open subject, under its order and once it is paid for. */
export function useSubjectSections({
  isRegister,
  needPay,
  priced,
  register,
  pay,
  isPreview,
  isOrdered = true,
  isSupervise,
  visited,
  showAttempts,
}: SubjectRules) {
  const { state, getters, dispatch } = useStore()
  const subject = () => state.study.subjectInfo

  function openCourse({ resourceId: id, name, required }: SubjectSection, isCoursePreview: boolean) {
    if (isPreview) return rootVm.$router.push({ name: 'previewCourseDetail', params: { id } })
    rootVm.basePointNetRequest({ action_type: 'view', business_type: 'course', itemid: id })
    return dispatch('validateCourseInfo', {
      courseId: id,
      title: name,
      type: 6,
      isRequired: required,
      entrance: 10,
      sourceId: subject().id,
      isSupervise: isSupervise?.(),
      isCoursePreview,
      knowledgePaymentEnable: getters.payConfigIsOpen,
    })
  }

  function toDetail(section: SubjectSection, isTrial = false): unknown {
    const { id, resourceId, name, url = '' } = section
    const item = { id: resourceId, name }
    switch (section.sectionType) {
      case subjectSectionTypes.course:
        return openCourse(section, isTrial)
      case subjectSectionTypes.faceClass:
        return openWith(
          { path: '/activity/classes/list', query: { from: 'course', ftwofId: resourceId } },
          { title: name },
        )
      case subjectSectionTypes.link:
        // The phone app shows it above the subject, where the next tap need not wait for what the visit changes.
        return visitLink(id, url, name).then(isInside => void (isInside || visited?.()))
      case subjectSectionTypes.live:
        // One that the first suppliers' service knows is theirs, whoever the company has by now.
        return openItem('live', {
          ...item,
          newliveType: section.genseeStatus === undefined ? 'company' : undefined,
        })
      case subjectSectionTypes.liveOther:
        return openItem('live', { ...item, newliveType: 7 })
      case subjectSectionTypes.task:
        return openItem('homework', item)
      case subjectSectionTypes.survey:
        return openItem('survey', item)
      case subjectSectionTypes.exam:
        return showAttempts && section.examTimes ? showAttempts(section) : openItem('exam', item)
      case subjectSectionTypes.assessment:
        return dispatch('before_research', { id: resourceId, title: name, businessId: subject().id })
    }
    return undefined
  }

  async function open(section: SubjectSection) {
    await whileBusy(() => within(priced()))
    const isTrial = Boolean(section.isTrialWatch) && needPay.value
    if (needPay.value && !isTrial) return pay()
    const chapters = subject().subjectChapters ?? []
    const refusal = isTrial || !isOrdered ? undefined : subjectRefusals(subject(), chapters).get(section.id)
    if (refusal) return tell({ message: t(refusal) })
    if (isTrial || isRegister.value) return toDetail(section, isTrial)
    return (await register()) ? toDetail(section) : undefined
  }

  let isOpening = false
  return {
    /** A burst of taps opens what its first one asked for. */
    async link(section: SubjectSection): Promise<void> {
      if (isOpening) return
      isOpening = true
      try {
        await open(section)
      } finally {
        isOpening = false
      }
    },
  }
}
