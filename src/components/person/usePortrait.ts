import { computed, ref } from 'vue'
import type { MemberRecord } from '@/api/profile'
import { whileBusy } from '@/commons/feedback/busy'
import { showFailure } from '@/commons/feedback/failure'
import { t } from '@/commons/texts/i18n'
import { pickMedia } from '@/commons/media/pickMedia'
import { rootVm } from '@/commons/rootView'
import { toast } from '@/commons/feedback/toast'
import type { LoadedRecord } from '@/components/record/useRecord'

/** The member's portrait. A new one is shown at once, and removed if it cannot be saved. */
export function usePortrait(member: LoadedRecord<MemberRecord>, saved: () => void) {
  const picked = ref('')
  const imageURL = computed(() => picked.value || member.value?.memberDetail.thumbnailPath || '')

  async function getImageFunc() {
    const [photo] = await pickMedia({ type: 'photo' })
    if (!photo) return
    picked.value = photo.thumbnailPath ?? photo.path
    try {
      await whileBusy(async () => {
        // It is saved together with the picture, and would be lost without this.
        const { summary = '' } = (await member.newest()).memberDetail
        const headPortrait = photo.thumbnailId || photo.id
        await rootVm.$store.dispatch('setPersonMessage', { headPortrait, summary })
      })
    } catch (failure) {
      picked.value = ''
      return showFailure(failure, { always: t('lkh.client.account.portraitNotSaved') })
    }
    toast(t('lkh.105218'))
    saved()
  }
  return { imageURL, getImageFunc }
}
