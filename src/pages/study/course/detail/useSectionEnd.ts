import { until } from '@vueuse/core'
import { h, onActivated, onBeforeUnmount, onDeactivated } from 'vue'
import type { CourseSection } from '@/api/courseStudy'
import { callHandler, checkHandler } from '@/commons/bridge'
import { openBox, openTimedBox } from '@/commons/feedback/dialogs'
import { t } from '@/commons/texts/i18n'
import { tipsMap } from '@/store/study/tipsMap'
import { sectionsOf } from '@/store/study/progress'
import { useStore } from '@/store/useStore'
import { whatFollows, type Place } from '../rules/following'

/** What a kind of course page does after a section. */
export interface EndRules {
  /** The subject that the course was opened from. */
  subjectId?: () => string
  /** Without questions the next section opens at once. */
  asks?: boolean
  /** See `whatFollows`. */
  isVideoLikeNext?: boolean
}

interface SectionEnd extends EndRules {
  /** Stops what plays, and the question whether somebody is there. */
  rest: () => void
  open: (place: Place) => unknown
  replay: () => unknown
}

/** Seconds until a subject's next course opens by itself. */
const jumpAfter = 10

/** What happens when a media section has been played to its end. */
export function useSectionEnd({ subjectId, asks, isVideoLikeNext, rest, open, replay }: SectionEnd) {
  const { state, getters, dispatch } = useStore()
  let box: ReturnType<typeof openBox> | undefined

  /** Resolves with nothing when the member has left. */
  async function ask(message: string, confirm: string, cancel: string, jumps = false) {
    rest()
    // Nobody is torn out of a sentence.
    await until(() => state.inputFlag).toBe(false)
    if (hasLeft) return undefined
    const buttons = { confirm: t(confirm), cancel: t(cancel) }
    const own = (box = jumps
      ? openTimedBox(jumpAfter, { ...buttons, message: left => h('span', `${t(message)} ${left}s`) })
      : openBox({ ...buttons, message: t(message) }))
    const isConfirmed = await own.answer
    if (box !== own) return undefined
    box = undefined
    return isConfirmed
  }

  let hasLeft = false
  onActivated(() => (hasLeft = false))
  function leave() {
    hasLeft = true
    const open = box
    box = undefined
    open?.close()
  }
  onDeactivated(leave)
  onBeforeUnmount(leave)

  async function endCourse(isSectionFinished: boolean, subject: string) {
    const resourceId = state.study.courseInfo.id!
    const [{ success: isCourseFinished }, next] = await Promise.all([
      dispatch('courseHasFinished', { resourceId, sectionType: '10', courseId: subject }),
      dispatch('checkCourseJump', {
        resourceId,
        courseId: subject,
        knowledgePaymentEnable: getters.payConfigIsOpen,
      }),
    ])
    if (state.study.courseInfo.id !== resourceId) return
    const isAllDone = isSectionFinished && isCourseFinished
    const nextId = next.resourceId
    const done = nextId ? 'lkh.233088727654731776' : 'lkh.103616'
    const message = isAllDone ? done : isSectionFinished ? 'lkh.233088206298550272' : tipsMap.msg10
    const confirm = nextId ? (isAllDone ? tipsMap.jump : tipsMap.nextSection) : tipsMap.cancel
    const goesOn = await ask(message, confirm, tipsMap.playAgain, Boolean(nextId) && isAllDone)
    if (goesOn === false) replay()
    else if (goesOn && nextId)
      await dispatch('validateCourseInfo', {
        courseId: nextId,
        type: 6,
        sourceId: subject,
        isSupervise: state.study.courseSource.isSupervise,
        entrance: 10,
        fromOrigin: 'subject',
      })
  }

  /** The section is not finished: once more, or on? */
  async function wantsReplay() {
    if (!(await checkHandler('appPopupView')))
      return ask(tipsMap.msg10, tipsMap.playAgain, tipsMap.nextSection)
    rest()
    const answer = await callHandler('appPopupView', {
      message: t(tipsMap.msg10),
      cancleBtnText: t(tipsMap.nextSection),
      confirmBtnText: t(tipsMap.playAgain),
    })
    return answer === 'confirm'
  }

  return async function playerEnded({ id }: CourseSection) {
    const chapters = state.study.courseChapters
    const subject = subjectId?.()
    const following = whatFollows(chapters, { id }, Boolean(subject), isVideoLikeNext)
    if (!following) return
    // The store's own record has the progress of the last commit.
    const ended = sectionsOf(chapters).find(section => section.id === id)
    const isFinished = ended?.finishStatus === 2
    if (following.kind === 'lastCourseware') {
      if (asks) await endCourse(isFinished, subject!).catch(error => console.log('end of the course:', error))
      return
    }
    const isFree = following.chapter.learnSequence !== 1
    const again = asks && !isFinished && isFree ? await wantsReplay() : false
    if (again) replay()
    else if (again === false) open(following)
  }
}
