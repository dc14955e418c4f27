import type { CourseSection } from '@/api/courseStudy'
import { tell } from '@/commons/feedback/dialogs'
import { t } from '@/commons/texts/i18n'
import { isPreview } from '@/commons/settings/preview'
import { rootVm } from '@/commons/rootView'

const mostAttempts = 3

/**
 * Opens a study log and gives its id. When that fails the media stands still until the member has the client try again;
 * behind other apps nobody could answer, so there it gives up.
 */
export async function openLogPatiently(
  section: Pick<CourseSection, 'id' | 'courseId'>,
  player: { play(): void; pause(): void },
): Promise<string | undefined> {
  for (let attempt = 1; ; attempt++) {
    try {
      const id = await rootVm.$store.dispatch('beginStudyLog', section)
      if (attempt > 1) player.play()
      return id
    } catch (failure) {
      if (isPreview()) return undefined
      player.pause()
      if (document.hidden || attempt > mostAttempts) throw failure
      await tell({ message: t('lkh.112947') })
    }
  }
}
