import { showFailure } from '@/commons/feedback/failure'
import { thisPage } from '@/commons/feedback/thisPage'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'

/** The page for a protected document that is shown by its address, with the document's actions. */
export const protectedPage = (
  url: string,
  { title, knowledgeId, needWaterMask }: { title?: string; knowledgeId?: string; needWaterMask?: boolean },
) => ({
  name: 'CourseUrl',
  query: { url, name: title, knowledgeId, needWaterMask: String(Boolean(needWaterMask)) },
})

/** Opens a file that the company may protect: by its own address, or not at all. Other files are opened by `open`. */
export async function openUnlessProtected(
  document: { id: string; title: string; fromZS?: boolean },
  open: () => unknown,
) {
  const here = thisPage()
  try {
    const file = await rootVm.$store.dispatch('getDownEncodeAuthAction', document)
    if (file?.url) await here.push(protectedPage(file.url, document))
    else if (file) await open()
  } catch (failure) {
    showFailure(failure, t('lkh.client.status.loadError'))
  }
}
