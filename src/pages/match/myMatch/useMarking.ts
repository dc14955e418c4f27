import { useRoute } from 'vue-router'
import { whileBusy } from '@/commons/feedback/busy'
import { errorCodeOf, showFailure } from '@/commons/feedback/failure'
import { thisPage } from '@/commons/feedback/thisPage'
import { toast } from '@/commons/feedback/toast'
import { t } from '@/commons/texts/i18n'
import { useStore } from '@/store/useStore'

const judgingIsOver = 80019

/** Sends a judge's marks and goes back to the works. True once they count. */
export function useMarking() {
  const { dispatch } = useStore()
  const { params } = useRoute()
  return async (form: { processWorksId: string; score: number; answers?: string }) => {
    const here = thisPage()
    try {
      await whileBusy(() => dispatch('juryMarkScore', form))
      // The address has it as a text.
      toast(t(params.judgesOnce === 'true' ? 'lkh.105198' : 'lkh.104896'))
      here.back()
      return true
    } catch (failure) {
      showFailure(failure)
      if (errorCodeOf(failure) === judgingIsOver) here.back()
      return false
    }
  }
}
