import { useDebounceFn, useEventListener, useIntervalFn } from '@vueuse/core'
import { watch } from 'vue'
import { whileBusy } from '@/commons/feedback/busy'
import { ask } from '@/commons/feedback/dialogs'
import { forgetAnswered } from '@/commons/keeping/sendOnce'
import { onDevice } from '@/commons/keeping/useKeptText'
import { memberId } from '@/commons/member/signedIn'
import { followApp } from '@/commons/shell/followApp'
import { t } from '@/commons/texts/i18n'
import { deleteDraft, getDraft, saveDraft } from '@/store/knowledgeOperation/requests'
import {
  articleOfDraft,
  draftForm,
  isEmpty,
  showArticle,
  writtenArticle,
  type WrittenArticle,
} from './writtenArticle'

const place = 'article/new'
/** The server's draft has no cover: that stays on the device, by the identity of its article. */
const coverPlace = (sharer: WrittenArticle['sharer']) => `article-cover/${sharer.id}`
const minute = 60_000

const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other)

/**
 * Keeps a text article while it is written: on the device at each pause, on the server every minute. The device forgets
 * what the server has accepted, so whatever it still holds is the newest.
 */
export function useDraft() {
  const writer = memberId()
  /** What the page showed before stays untouched until the member has said what becomes of it. */
  let isDecided = false
  let latest = writtenArticle()

  function look() {
    // A sign-in that has run out empties the store, not what was written.
    if (memberId() === writer) latest = writtenArticle()
  }
  function keep() {
    look()
    if (isDecided) onDevice.write(writer, place, isEmpty(latest) ? undefined : latest)
  }
  const keepSoon = useDebounceFn(keep, 100)
  watch(
    () => JSON.stringify(writtenArticle()),
    () => {
      look()
      void keepSoon()
    },
  )
  useEventListener(window, ['pagehide', 'focusout'], keep)
  followApp({ pause: keep })

  /** An empty article never takes the place of a draft. */
  async function save() {
    const article = writtenArticle()
    if (!isDecided || isEmpty(article) || !article.sharer.id) return
    await saveDraft(draftForm(article, 0))
    const { coverImg, sharer } = article
    onDevice.write(writer, coverPlace(sharer), coverImg.id ? coverImg : undefined)
    if (isSame(writtenArticle(), article)) onDevice.write(writer, place)
  }
  const autosave = useIntervalFn(() => save().catch(error => console.log('draft:', error)), minute, {
    immediate: false,
  })

  /** The page goes: nothing after this is its article. */
  function end() {
    autosave.pause()
    isDecided = false
  }
  function forget() {
    end()
    onDevice.write(writer, place)
    onDevice.write(writer, coverPlace(latest.sharer))
    forgetAnswered()
  }

  /** Offers what was written before under an identity. Whoever does not want it loses it everywhere. */
  async function offer(sharer: WrittenArticle['sharer']) {
    const kept = isDecided ? undefined : onDevice.read(writer, place)
    const draft = await whileBusy(() => getDraft(sharer.id!)).catch(
      error => void console.log('draft:', error),
    )
    const coverImg = onDevice.read(writer, coverPlace(sharer)) ?? {}
    const found = kept ?? (draft?.id && { ...articleOfDraft(draft, sharer), coverImg })
    if (found) {
      const isWanted = await ask({
        title: t('lkh.105057'),
        message: `${t('lkh.214519051219767296')}?`,
        confirm: t('lkh.105044'),
        cancel: t('lkh.client.community.article.dropDraft'),
        isConfirmedByWayBack: true,
      })
      if (isWanted) showArticle(found)
      else if (draft?.id) await deleteDraft(draft.id).catch(error => console.log('draft:', error))
      if (!isWanted) for (const at of [place, coverPlace(sharer)]) onDevice.write(writer, at)
    }
    isDecided = true
    autosave.resume()
  }

  return { offer, keep, save, end, forget }
}
