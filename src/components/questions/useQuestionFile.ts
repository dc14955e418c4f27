/*
 * Finds the address of a question's media file on demand and keeps it with a loading flag for the
 * component that plays it. A filled address ends all further loading, while a failure leaves it
 * empty.
 */
import { getCloudFilePreview } from '@/commons/addresses/cloudFiles'
import { getCloudFilePreUrl, isCloudFileOpen } from '@/commons/addresses/files'
import { showFailure } from '@/commons/feedback/failure'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
import { ref } from 'vue'

async function addressOf(mediaId: string): Promise<string> {
  if (isCloudFileOpen())
    return getCloudFilePreUrl(await getCloudFilePreview({ id: mediaId, supportBase64Txt: 0 }))
  const { configId, path } = (await rootVm.$store.dispatch('getFileInfo', mediaId)).body
  return rootVm.getResourceUrl(configId, 'viewUrl', path)
}

/** The address of a question's file. It is loaded when the member plays it; after an error, the next tap tries again. */
export function useQuestionFile(mediaId: () => string) {
  const address = ref('')
  const isLoading = ref(false)
  return {
    address,
    isLoading,
    async load() {
      // A second tap during a load, or after a successful one, sends no request.
      if (address.value || isLoading.value) return
      isLoading.value = true
      try {
        address.value = await addressOf(mediaId())
      } catch (failure) {
        console.log('question media:', failure)
        showFailure(failure, { always: t('lkh.client.status.loadError') })
      } finally {
        // Also runs after a failure; otherwise the flag would stay set and the check above would
        // block each later attempt.
        isLoading.value = false
      }
    },
  }
}
