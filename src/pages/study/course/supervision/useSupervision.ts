/*
 * Registers a video section with the supervising service, opens a check when the video reaches its
 * second, and sends the studied time until the section ends. The video drives the object that
 * supervise returns: start first, since report and end do nothing before it has registered. An
 * open check pauses the player; passed reckons what is left, then plays on. The open check and
 * what is due are shared between sections, while config and reporting belong to one supervise
 * call.
 */
import { ref } from 'vue'
import type { CourseSection } from '@/api/courseStudy'
import type { Path } from '@/api/service'
import { superviseAPI, type SectionChecks, type SuperviseConfig, type SuperviseReply } from '@/api/supervise'
import { reasonOf } from '@/commons/feedback/failure'
import { postForm } from '@/commons/http/client'
import { t } from '@/commons/texts/i18n'
import { newestOnly } from '@/commons/utils/calls'
import { superviseDevice } from '@/store/study/supervision'
import { useStore } from '@/store/useStore'
import type { StudyMode, SupervisedSection } from '../studyMode'
import { checkAt, dueChecks, isAnythingDue, type CheckType, type DueChecks } from './dueChecks'

interface Supervision {
  mode: StudyMode
  subjectId: () => string
  player: { pause(): void; play(): void }
  /** Study ends here, and the page says why. */
  stop: (reason: string) => void
}

/** The service's answer, or its words as an error. */
async function ask<T>(path: Path<any, SuperviseReply<T>>, form: object): Promise<SuperviseReply<T>> {
  // The code may come as a number or a string. A refusal is thrown as a plain object, from which
  // wordsOf takes the service's message.
  const { body } = await postForm(path, form)
  if (String(body.returnCode) !== '0') throw { refusal: body.returnMsg }
  return body
}
const wordsOf = (failure: unknown) =>
  (failure as { refusal?: string }).refusal || reasonOf(failure, t('lkh.client.study.supervisionLost'))

/** Supervised study: a service of its own counts the time, and asks now and then who sits before the screen. */
export function useSupervision({ mode, subjectId, player, stop }: Supervision) {
  const { state, commit, dispatch } = useStore()
  /** The check that is open; one at a time. */
  const check = ref<CheckType>()
  // Second of the video at which the open check was asked for; 0 for the face at the start.
  const checkedAt = ref(0)
  let checks: SectionChecks = {}
  let due: DueChecks | undefined
  const turns = newestOnly()

  function open(type: CheckType, second: number) {
    player.pause()
    checkedAt.value = second
    check.value = type
  }

  // Run again after each passed check, so needTriggerSupervise goes off once the last one is done.
  function reckon(config: SuperviseConfig) {
    due = dueChecks(config, checks)
    mode.needTriggerSupervise = isAnythingDue(due)
  }

  async function register(section: CourseSection) {
    const { id: sectionId, courseId, chapterId } = section
    const settings = await dispatch('getSuperviseSubjectConfig', {
      subjectId: subjectId(),
      deviceType: superviseDevice(),
    })
    // The form takes subject and device from the settings that came back, not from what was asked
    // with.
    const { deviceType } = settings
    const form = { subjectId: settings.subjectId, courseId, chapterId, sectionId, deviceType }
    const { data } = await ask(superviseAPI.superviseRegisterProgress, form)
    return { ...settings, sectionProgressId: data!.id, courseId, chapterId, sectionId, logId: data!.logId }
  }

  /** The supervision of one section, for as long as its video is open. */
  function supervise(section: CourseSection): SupervisedSection {
    // Read again after each wait: an answer whose turn is over must not change the shared state or
    // stop the page.
    const isCurrent = turns.begin()
    let config: SuperviseConfig | undefined
    let reporting: Promise<unknown> = Promise.resolve()
    let isEnded = false
    due = undefined
    mode.needTriggerSupervise = false
    // The progress bar is locked until the section is finished, which is status 2; a report can
    // unlock it later.
    mode.needDisableProgressBar = section.finishStatus !== 2

    return {
      async start() {
        if (config) return
        try {
          const registered = await register(section)
          config = registered
          // config is already set here, so end can still close a registration whose turn is over.
          if (!isCurrent()) return
          commit('SUBJECT_SUPERVISE_CONFIG', registered)
          const { sectionProgressId, subjectId: subject } = registered
          // Without any check due stays undefined and tick opens nothing, but report still sends
          // the time.
          if (!registered.videoOnHook && !registered.videoStartFace && !registered.videoPlayRecord) return
          const reply = await postForm(superviseAPI.superviseVideoOnHook, {
            sectionProgressId,
            subjectId: subject,
          })
          if (!isCurrent()) return
          checks = reply.body
          reckon(registered)
          if (due?.atStart) open(2, 0)
        } catch (failure) {
          if (isCurrent()) stop(wordsOf(failure))
        }
      },
      tick(second) {
        // Nothing opens over an open check. A check also falls due when the video has jumped past
        // its second, as checkAt compares with "reached", not "equal".
        const type = !check.value && due && checkAt(due, second)
        if (type) open(type, second)
      },
      report({ lessonLocation, studyTime }) {
        if (!config || !studyTime) return
        const { logId, sectionProgressId, subjectId: subject, studyHourLimit, deviceType } = config
        const form = {
          logId,
          sectionProgressId,
          subjectId: subject,
          lessonLocation,
          studyTime,
          studyHourLimit,
          deviceType,
        }
        // Failures are handled here, so a refused report does not keep end from closing the
        // section.
        reporting = ask(superviseAPI.superviseStudyHour, form).then(
          ({ data }) => {
            if (isCurrent() && data?.finishStatus === 2) mode.needDisableProgressBar = false
            dispatch('changeProgress', { progress: [data!], isSupervise: true })
          },
          failure => void (isCurrent() && stop(wordsOf(failure))),
        )
      },
      async end() {
        // The flag is set before the first wait, so a second call during it does not end the
        // section twice.
        if (isEnded || !config) return
        isEnded = true
        const { sectionProgressId, deviceType } = config
        // The service would not take a report for what has ended.
        await reporting
        await ask(superviseAPI.superviseEndStudy, { sectionProgressId, deviceType }).catch(failure => {
          if (isCurrent()) stop(wordsOf(failure))
        })
      },
    }
  }

  return {
    check,
    checkedAt,
    supervise,
    /** The service counts the check as passed. */
    passed(counted: Partial<SectionChecks>) {
      // The counts are new totals that replace the old ones: with places 300 and 600, triggerType
      // 1 and codeTimes now 1, just 600 is left. This has to happen before the player goes on, or
      // the next tick would open the same check again.
      checks = { ...checks, ...counted }
      reckon(state.study.subjectSuperviseConfig)
      check.value = undefined
      player.play()
    },
    /** Closed unpassed, it comes back as soon as the video plays. */
    close: () => void (check.value = undefined),
  }
}
