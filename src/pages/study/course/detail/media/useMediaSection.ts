import { onBeforeUnmount, type Ref } from 'vue'
import type { CourseSection } from '@/api/courseStudy'
import { startingIntervals } from '@/commons/study/learnedIntervals'
import type { MediaEngine, PlayerOptions, PlayerProgress } from '@/components/players/types'
import { useStore } from '@/store/useStore'
import { usesNewRule } from '../../progress/commitValues'
import { studyMedia } from '../../progress/mediaStudy'
import { studyCounts, type StudyMode } from '../../studyMode'
import type { SectionOptions } from '../sectionOptions'
import { maySpeedUp, playRule } from './playRule'

export interface MediaSectionProps {
  options: SectionOptions
  mode: StudyMode
}

export interface MediaSectionEvents {
  playerLoadeddata: []
  playerPlay: []
  /** Played to the end, and the server knows. */
  playerEnded: []
  /** What may be watched or heard before paying is over. */
  onPreviewEnd: []
  /** The anti-idle tip was answered. */
  timeoutCallback: []
  /** The member is there: a double tap. */
  timeoutReset: []
  handleShowStudyBar: [isShown: boolean]
}
type Emit = <E extends keyof MediaSectionEvents>(event: E, ...payload: MediaSectionEvents[E]) => void

/** What a section asks of the player that it put into the page. */
export interface MediaPlayer {
  engine(): MediaEngine | undefined
  progressAPI(): PlayerProgress | undefined
  continuePlay(): void
  replayPlay(): void
  timeout(): void
}

/** What a course's video and audio sections share: the player's options, and study that counts. */
export function useMediaSection(
  { options, mode }: MediaSectionProps,
  emit: Emit,
  player: Readonly<Ref<MediaPlayer | null>>,
  /** Of videos, not of sounds. */
  mayBeSupervised = false,
) {
  const { state } = useStore()
  const section = state.study.activeSectionData as CourseSection
  const courseRule = playRule()
  const isTrial = state.study.trialWatchInfo.isCanPreview
  const isNewRule = usesNewRule(mode) && studyCounts(mode)

  const supervised = mayBeSupervised && mode.isSupervise ? mode.supervise?.(section) : undefined
  const study = studyMedia({
    section,
    engine: () => player.value?.engine(),
    goOn: () => player.value?.continuePlay(),
    mode,
    supervised,
    changeDurationTime: options.changeDurationTime,
    onEnd: () => emit('playerEnded'),
  })
  onBeforeUnmount(study.leave)

  return {
    section,
    study,
    supervised,
    isTrial,
    /** Learned stretches decide, and show on the progress bar. */
    isNewRule,
    maySpeedUp: maySpeedUp(courseRule.processRule, options.aloneSpeed),
    playerOptions: {
      type: options.type,
      size: options.size,
      start: options.location,
      autoplay: state.study.course.isRegisterCourse,
      courseId: section.courseId,
      courseRule,
      changeDurationTime: options.changeDurationTime,
      completedLocation: startingIntervals(section),
      totalTime: isTrial ? 0 : section.totalTime,
    } satisfies Partial<PlayerOptions>,
    /** What the player tells, for `v-on`. */
    listeners: {
      playerLoadeddata() {
        study.loaded()
        emit('playerLoadeddata')
      },
      playerPlay() {
        study.played()
        emit('playerPlay')
      },
      playerTimeupdate: study.timeUpdated,
      pause: study.paused,
      flush: () => void study.commit(true),
      touchSeek: study.held,
      playerEnded: () => (isTrial ? emit('onPreviewEnd') : study.ended()),
      handleShowStudyBar(isShown: boolean) {
        if (isShown) study.redraw()
        emit('handleShowStudyBar', isShown)
      },
      timeoutCallback: () => emit('timeoutCallback'),
      timeoutReset: () => emit('timeoutReset'),
    },
    /** What the page may ask of the view. */
    commands: {
      commitProgress: study.commit,
      getProgress: () => player.value?.progressAPI(),
      doPlay: () => player.value?.continuePlay(),
      replayPlay: () => player.value?.replayPlay(),
      pause: () => player.value?.engine()?.pause(),
      timeout: () => player.value?.timeout(),
    },
  }
}
