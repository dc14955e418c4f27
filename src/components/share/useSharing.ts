/*
 * Sends a finished message down one of three ways, chosen by the channel: to a messenger through
 * the phone shell, to the clipboard, or into the store for the page that writes a post. Only the
 * messenger way counts the share here. Callers get no result: failures end in the console, and the
 * behaviour point is sent whatever the outcome.
 */
import { useClipboard } from '@vueuse/core'
import { onMounted, ref } from 'vue'
import type { ShareCount, ShareTemplate } from '@/api/share'
import { keepInTab } from '@/commons/device/keepCopy'
import { callHandler } from '@/commons/bridge'
import { askShareTypes, shareCountTypes } from '@/commons/items/businessTypes'
import { t } from '@/commons/texts/i18n'
import { rootVm } from '@/commons/rootView'
import { toast } from '@/commons/feedback/toast'
import { useStore } from '@/store/useStore'
import type { ShareChannel } from './channels'
import type { ShareMessage } from './shareMessage'

/** Business types as behaviour points name them. */
const pointTypes: Record<number, string | undefined> = {
  1: 'course',
  2: 'subject',
  3: 'knowledge',
  4: 'live',
  5: 'community',
  6: 'survey',
  14: 'knowledge-operation',
}

const log = (error: unknown) => console.log('share:', error)

interface Options {
  /** The item is a post of the Q&A community, which counts its shares itself. */
  isAsk?: boolean
  /** A Weibo share keeps the item's own words. */
  keepsOwnWords?: boolean
}

/** Shares an item to a messenger, into the Q&A community or by its address. */
export function useSharing() {
  const { dispatch, commit, state } = useStore()
  // `legacy` lets copying fall back to the older browser command where the Clipboard API is not
  // available.
  const { copy } = useClipboard({ legacy: true })
  // Empty until the request has answered, and after a failed one, so each use below has a
  // fallback.
  const templates = ref<Record<string, ShareTemplate>>({})

  onMounted(() => dispatch('getShareTemplate').then(found => (templates.value = found), log))

  // The community's count is sent without waiting, and its failure does not stop the rest. An item
  // without an id or type goes no further. Type 6 has a count of its own, besides the one that
  // `shareCountTypes` may give it.
  async function count({ id, businessType }: ShareMessage, target: ShareCount['target'], isAsk?: boolean) {
    if (isAsk) dispatch('doShareAskCount', id ?? '').catch(log)
    if (!id || !businessType) return
    const countType = shareCountTypes[businessType]
    if (countType !== undefined)
      await dispatch('componentsShareCount', {
        courseId: id,
        businessType: countType,
        target,
        clientType: 1,
      })
    if (businessType === 6) await dispatch('componentsResearchShareCount', id)
  }

  // Works on a copy, so the message that is counted stays unchanged. The count comes after the
  // shell's answer: if `callHandler` rejects, nothing is counted.
  async function shareToMessenger(
    message: ShareMessage,
    { platform, flag, target }: NonNullable<ShareChannel['messenger']>,
    { isAsk, keepsOwnWords }: Options,
  ) {
    const shared = { ...message, platform, flag, url: message.url ?? message.media?.webpageUrl ?? '' }
    if (platform === 'qq') shared.description = ''
    if (platform === 'weibo') {
      // An empty template counts as none, and the title takes its place.
      const words = (!keepsOwnWords && templates.value.weibo?.content) || message.title
      Object.assign(shared, { title: words, description: words })
    }
    await callHandler('shareApi', shared)
    await count(message, target, isAsk)
  }

  /** Hands the item to the page that writes a post of the Q&A community. */
  async function shareAsPost(message: ShareMessage) {
    const { id, thumb, title, businessType } = message
    const text = templates.value.bar?.content ?? ''
    // Has to be done before the route changes, so that the page finds the item. The other fields
    // of the article are kept.
    commit('SET_ARTICLE_ITEM', {
      ...state.ask.articleItem,
      content: text,
      text,
      defaultCoverImg: thumb,
      shareObjectId: id,
      shareType: businessType ? askShareTypes[businessType] : undefined,
      shareTitle: title,
    })
    commit('WRITE_QUESTION_AND_ARTILCE', false)
    keepInTab('askShareData', JSON.stringify(message))
    await rootVm.$router.push({
      name: 'writeArticl',
      params: { handleFlag: 'new', typeFlag: 'share', id },
    })
  }

  // The toast appears only after copying has succeeded; without `media` nothing happens.
  async function copyAddress({ media }: ShareMessage) {
    if (!media) return
    await copy(media.webpageUrl)
    toast(t('lkh.105172'))
  }

  function share(message: ShareMessage, channel: ShareChannel, options: Options = {}) {
    const shared = channel.messenger
      ? shareToMessenger(message, channel.messenger, options)
      : channel.key === 'copy'
        ? copyAddress(message)
        : shareAsPost(message)
    shared.catch(log)
    // Types without a name here, such as 9, are sent as ''; so is a missing type, because
    // Number('') is 0.
    rootVm.basePointNetRequest({
      action_type: 'share',
      business_type: pointTypes[Number(message.businessType)] ?? '',
      itemid: message.id,
    })
  }

  return { templates, share }
}
