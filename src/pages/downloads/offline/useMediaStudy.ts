/*
 * Follows the player's events to learn which seconds of a file were played and for how long. Each
 * time update marks a second and calls keep, which hands the newly played time to the study record
 * and, for courses, also stores the learned intervals. Intervals from earlier visits are read
 * first, so new marks add to them.
 */
import { onBeforeUnmount, shallowRef } from 'vue'
import {
  learnedIntervals,
  readIntervals,
  resetCanvasArray,
  type Interval,
} from '@/commons/study/learnedIntervals'
import { keepLearnedOffline, learnedOffline } from '@/commons/study/offlineCourseInfo'
import { rootVm } from '@/commons/rootView'
import { countPlayTime } from '@/components/players/playTime'
import type { MediaEngine } from '@/components/players/types'
import type { OfflineItem, StudyRecord } from './studyRecord'

/** Counts what is played of a downloaded video or audio. Every second is kept as it passes: the app may end any time. */
export function useMediaStudy(item: OfflineItem, record: StudyRecord) {
  const { type, courseId = '', resourceId = '' } = item
  const place = { userId: rootVm.global.currentUser?.id ?? '', courseId, resourceId }
  const known = learnedOffline(place)
  const seconds = resetCanvasArray(0, readIntervals(known?.completedLocation))
  const learned = shallowRef<Interval[]>(learnedIntervals(seconds))
  const total = shallowRef(0)

  const playTime = countPlayTime(() => undefined)
  // Seconds already handed on. The play time is a running total, so at 12 with 11 kept only 1 is
  // added.
  let kept = 0
  let position = 0
  let isHeld = false

  function keep() {
    const studied = playTime.seconds() - kept
    if (!studied) return
    kept += studied
    learned.value = learnedIntervals(seconds)
    if (type === 'course') {
      const completedLocation = JSON.stringify(learned.value)
      const studyTime = known?.studyTime ?? 0
      keepLearnedOffline(place, { completedLocation, studyTime, lessonLocation: position })
    }
    void record.add(studied, position, total.value)
  }
  // Hands on what was played since the last update.
  onBeforeUnmount(keep)

  return {
    learned,
    total,
    listeners: {
      playerPlay: playTime.start,
      playerTimeupdate(engine: MediaEngine) {
        // Positions passed while dragging must not be marked as learned.
        if (isHeld) return
        position = Math.floor(engine.currentTime())
        total.value = Math.floor(engine.duration())
        // Position, total and mark are set before keep, which reads them all.
        seconds[position] = 1
        playTime.report()
        keep()
      },
      pause: playTime.rest,
      /** While the member drags the progress bar nothing is played. */
      touchSeek(isDragging: boolean) {
        isHeld = isDragging
        playTime.rest()
      },
    },
  }
}
