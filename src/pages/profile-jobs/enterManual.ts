import type { NavigationGuardWithThis } from 'vue-router'
import { showFailure } from '@/commons/feedback/failure'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
import { protectedPage } from '@/store/knowledge/protectedPage'

/** A protected manual opens at its own address, or not at all; any other in the viewer of this page. */
export const enterManual: NavigationGuardWithThis<undefined> = async ({ params }, from) => {
  const stay = from.matched.length ? false : '/home'
  const title = t('lkh.102815')
  try {
    const file = await rootVm.$store.dispatch('getDownEncodeAuthAction', {
      id: String(params.id),
      title,
      fromZS: true,
    })
    if (!file) return stay
    return file.url ? protectedPage(file.url, { title }) : true
  } catch (failure) {
    showFailure(failure, t('lkh.client.status.loadError'))
    return stay
  }
}
