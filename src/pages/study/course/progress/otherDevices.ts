import { h } from 'vue'
import { socketIo } from '@/commons/study/courseSocket'
import { openTimedBox } from '@/commons/feedback/dialogs'
import { t } from '@/commons/texts/i18n'
import { rootVm } from '@/commons/rootView'
import { toast } from '@/commons/feedback/toast'

/**
 * Says that the company's places are taken, and resolves when the member has read it or its seconds are over: from 5
 * down to 0, which shows for a second too.
 */
const tellFull = () =>
  openTimedBox(6, {
    message: left =>
      h('div', [t('lkh.103335'), h('br'), h('span', { class: 'box-count' }, `${Math.max(0, left - 1)}s`)]),
  }).answer

/**
 * Lets the server limit study to one device, or to so many members at once, where the company wants that. `takenOver`:
 * the member studies elsewhere now. `leave`: there is no place for this member.
 */
export function followOtherDevices({ takenOver, leave }: { takenOver(): void; leave(): void }) {
  if (!rootVm.$store.state.study.course.isSocketNeeded) return socketIo.disconnect()
  socketIo.connect({
    multipleClientStudy: takenOver,
    otherClientStudy: () => toast({ message: t('lkh.103334'), duration: 500 }),
    studyCountOver: () => tellFull().then(leave),
  })
}

export const stopFollowingOtherDevices = () => socketIo.disconnect()
