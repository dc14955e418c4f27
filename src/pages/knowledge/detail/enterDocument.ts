/*
 * Decides, before a document's page opens, where the navigation goes. It loads the document's
 * details, records the view, then goes by type: a web package is sent to its own route, a
 * spreadsheet needs its file fetched first, and other types go straight on. A refusal or a failed
 * request shows a message and returns `stay`.
 */
import type { RouteLocationNormalized, RouteLocationRaw } from 'vue-router'
import { knowledgeTypes } from '@/api/knowledge'
import { tellHost } from '@/commons/bridge'
import { whileBusy } from '@/commons/feedback/busy'
import { tell } from '@/commons/feedback/dialogs'
import { reasonOf } from '@/commons/feedback/failure'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
import { sideAnswer } from '@/commons/utils/calls'
import { countInRows } from '@/components/knowledge/countInRows'
import { openedDocument } from '@/components/knowledge/openedDocument'
import { protectedPage } from '@/store/knowledge/protectedPage'

/** A document opens once it is known that it can. Else the member hears why, and stays: at the home, if nowhere yet. */
export async function enterDocument(
  to: RouteLocationNormalized,
  from: RouteLocationNormalized,
): Promise<RouteLocationRaw | boolean> {
  const { dispatch, commit } = rootVm.$store
  // No matched route means this is the first navigation; `false` would then leave the member on no
  // page at all.
  const stay = from.matched.length ? false : '/home'
  const refuse = (message: string) => {
    void tell({ message })
    return stay
  }
  tellHost('setWaterMaskPath', 'knowledge')
  const count = countInRows(String(to.params.id))
  try {
    // Both requests run together, and only the answer with the document is read here.
    const [{ body: item }] = await whileBusy(() =>
      Promise.all([
        dispatch('getKnowledgeInfo', String(to.params.id)),
        sideAnswer(dispatch('promptlyConfig', ['preventConfig'])),
      ]),
    )
    const { id, type, resourceId, name } = item
    count('browseCount')
    openedDocument.value = item
    rootVm.basePointNetRequest({ action_type: 'view', business_type: 'knowledge', itemid: id })
    if (type === knowledgeTypes.h5) {
      const { body: file } = await dispatch('getFileInfo', resourceId)
      if (file.translateFlag !== 1) return refuse(t('lkh.1066085'))
      return { name: 'knowledge-url', query: { id, resourceId, name } }
    }
    // Emptied before the next document is shown, so that content stored for an earlier one does
    // not appear in its place.
    commit('SET_PDFBASE64_STR', '')
    if (type === knowledgeTypes.excel) {
      const document = { knowledgeId: id, title: name, needWaterMask: true }
      const file = await dispatch('getDownEncodeAuthAction', { id: resourceId, fromZS: true, ...document })
      // An answer without a file stays without a message. A file with a `url` opens on a protected
      // page; otherwise its body goes into the store for the page to read.
      if (!file) return stay
      if (file.url) return protectedPage(file.url, document)
      commit('SET_PDFBASE64_STR', file.body ?? '')
    }
    return true
  } catch (failure) {
    return refuse(reasonOf(failure))
  }
}
