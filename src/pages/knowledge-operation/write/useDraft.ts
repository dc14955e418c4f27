import { useDebounceFn, useEventListener, useIntervalFn } from '@vueuse/core'
import { watch } from 'vue'
import type { ArticleDraft } from '@/api/knowledgeOperation'
import { whileBusy } from '@/commons/feedback/busy'
import { forgetAnswered } from '@/commons/keeping/sendOnce'
import { onDevice } from '@/commons/keeping/useKeptText'
import { wantsToGoOn } from '@/commons/keeping/wantsToGoOn'
import { memberId } from '@/commons/member/signedIn'
import { followApp } from '@/commons/shell/followApp'
import { plainText } from '@/commons/texts/plainText'
import { oneAtATime } from '@/commons/utils/calls'
import { isSame } from '@/commons/utils/copyOf'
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
/** The server's draft as this device saw it last: whoever finds another one there has written on elsewhere. */
const seenPlace = (sharer: WrittenArticle['sharer']) => `article-seen/${sharer.id}`
const minute = 60_000

/** The service may write the same text in HTML of its own. */
const wordsOf = ({
  title,
  introduction,
  content,
}: Pick<ArticleDraft, 'title' | 'introduction' | 'content'>) =>
  [title, introduction, plainText(content)].join('\n')

/**
 * Keeps a text article while it is written: on the device at each pause, on the server every minute. The device forgets
 * what the server has accepted, so whatever it still holds is the newest, unless another device has written on.
 */
export function useDraft(stored: () => void) {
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

  /** What becomes of the server's draft under the present name is known. Before that nothing takes its place. */
  let isSettled = false
  function settle(sharer: WrittenArticle['sharer'], words?: string) {
    onDevice.write(writer, seenPlace(sharer), words)
    isSettled = true
  }
  async function readDraft(sharer: WrittenArticle['sharer']) {
    isSettled = false
    const draft = await getDraft(sharer.id!)
    if (!draft?.id) return undefined
    const words = wordsOf(draft)
    return {
      id: draft.id,
      words,
      isNews: words !== onDevice.read(writer, seenPlace(sharer)),
      article: {
        ...articleOfDraft(draft, sharer),
        coverImg: onDevice.read(writer, coverPlace(sharer)) ?? {},
      },
    }
  }

  /** A draft that is found only now stands above what was written meanwhile. */
  async function offerLate(sharer: WrittenArticle['sharer'], wait: typeof whileBusy) {
    const draft = await wait(() => readDraft(sharer))
    if (draft?.isNews && (await wantsToGoOn())) {
      const { title, description, content } = writtenArticle()
      const { article } = draft
      showArticle({
        ...article,
        title: article.title || title,
        description: article.description || description,
        content: article.content + content,
      })
    }
    settle(sharer, draft?.words)
  }

  /** An empty article never takes the place of a draft. */
  async function save(wait: typeof whileBusy = whileBusy) {
    const { sharer } = writtenArticle()
    if (!isDecided || isEmpty(writtenArticle()) || !sharer.id) return
    if (!isSettled) await offerLate(sharer, wait)
    const article = writtenArticle()
    const form = draftForm(article, 0)
    await wait(() => saveDraft(form))
    settle(sharer, wordsOf(form))
    const { coverImg } = article
    onDevice.write(writer, coverPlace(sharer), coverImg.id ? coverImg : undefined)
    if (!isSame(writtenArticle(), article)) return
    onDevice.write(writer, place)
    stored()
  }
  const saveUnseen = oneAtATime(() => save(work => work()).catch(error => console.log('draft:', error)))
  const autosave = useIntervalFn(saveUnseen, minute, { immediate: false })

  /** The page goes: nothing after this is its article. */
  function end() {
    autosave.pause()
    isDecided = false
  }
  function forget() {
    end()
    onDevice.write(writer, place)
    onDevice.write(writer, coverPlace(latest.sharer))
    // Not every service ends the draft with its article. What another device has begun since stays.
    readDraft(latest.sharer)
      .then(async draft => void (draft && !draft.isNews && (await deleteDraft(draft.id))))
      .catch(error => console.log('draft:', error))
    forgetAnswered()
  }

  /** Offers what was written before under an identity. Whoever does not want it loses it everywhere: false. */
  async function offer(sharer: WrittenArticle['sharer']) {
    const kept = isDecided ? undefined : onDevice.read(writer, place)
    let draft: Awaited<ReturnType<typeof readDraft>>
    let isRead = true
    try {
      draft = await whileBusy(() => readDraft(sharer))
    } catch (error) {
      isRead = false
      console.log('draft:', error)
    }
    const found = (draft?.isNews ? [draft.article, kept] : [kept ?? draft?.article]).filter(Boolean)
    let wanted: WrittenArticle | undefined
    for (const article of found) if (!wanted && (await wantsToGoOn())) wanted = article
    if (wanted) showArticle(wanted)
    else if (found.length) {
      if (draft) await deleteDraft(draft.id).catch(error => console.log('draft:', error))
      for (const at of [place, coverPlace(sharer)]) onDevice.write(writer, at)
    }
    if (isRead) settle(sharer, draft?.words)
    isDecided = true
    autosave.resume()
    return Boolean(wanted) || !found.length
  }

  return { offer, keep, save, end, forget }
}
