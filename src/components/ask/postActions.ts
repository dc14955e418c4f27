/*
 * Each exported action but one reads the entry's current state to choose a direction, then hands
 * its request to `once`, which runs it, shows a toast and returns whether it succeeded.
 * `sendPoint` only reports behaviour and is called by likes and follows. The entry is changed only
 * after the request has come back, so a request that throws leaves it as it was. `bringInLine`
 * then carries the same change to the list named by `place`. Nothing here rolls back, so new
 * actions should keep this order: request, entry, list.
 */
import { toRaw } from 'vue'
import type { AskMessage } from '@/api/askBar'
import { ask } from '@/commons/feedback/dialogs'
import { showFailure } from '@/commons/feedback/failure'
import { toast } from '@/commons/feedback/toast'
import { accepted, confirmed } from '@/commons/http/accepted'
import { askPostTypes } from '@/commons/items/businessTypes'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
import type { EntryEdit, EntryPlace } from '@/store/ask/listEdits'
import { listOf, objectOf } from '@/store/ask/entries'

/* Actions on posts and answers. They update the given entry, and the entry in the list from which its page was opened. */

function bringInLine(entry: AskMessage, place: EntryPlace | undefined, edit: EntryEdit, id?: string | null) {
  // Both sides are compared with `toRaw`, since a reactive proxy and the object behind it are not
  // identical.
  const list = listOf(rootVm.$store.state, place?.itemsName)
  // It is the same object, so it is already updated.
  if (edit !== 'delete' && list.map(toRaw).includes(toRaw(entry))) return
  // A deletion gets here even when the entry is in the list, because changing the entry cannot
  // take it out. Nobody waits for this dispatch, so the action's result does not depend on it.
  void rootVm.$store.dispatch('setAskStatus', { ...place, postId: entry.businessId, edit, id })
}

/**
 * Keys are raw objects, held weakly. All actions share this set, so a like that is running also
 * holds back a follow or a deletion of the same object.
 */
const running = new WeakSet<object>()
/** Ignores a second tap while the first is running. Returns true after success. */
async function once(
  entry: AskMessage,
  work: () => Promise<unknown>,
  done: string,
  failed: string,
  duration = 1000,
) {
  // `toRaw` makes two proxies of one object count as the same key.
  const key = toRaw(objectOf(entry))
  if (running.has(key)) return false
  running.add(key)
  // Work reports failure only by throwing. The key is released either way, so the member can try
  // again.
  try {
    await work()
    toast({ message: done, duration })
    return true
  } catch (failure) {
    showFailure(failure, { always: failed }, { duration })
    return false
  } finally {
    running.delete(key)
  }
}

/** Questions and articles tell the recommendation service what is done with them. */
export function sendPoint(entry: AskMessage, action_type: string) {
  if (entry.businessType > 2) return
  rootVm.basePointNetRequest({ action_type, business_type: 'community', itemid: entry.businessId })
}

/**
 * `praise.id` is both the mark that the member likes the entry and the id needed to take the like
 * back. It decides the direction at the time of the tap.
 */
export function toggleLike(entry: AskMessage, place?: EntryPlace, isReply = false) {
  const { praise, businessId, businessType } = entry
  const object = objectOf(entry)
  if (praise.id) {
    const id = praise.id
    const work = async () => {
      sendPoint(entry, 'unlike')
      await accepted(rootVm.$store.dispatch('deletePraise', { id }))
      praise.id = null
      object.praiseNum--
      bringInLine(entry, place, 'deleteZan')
    }
    return once(entry, work, t('lkh.105206'), t('lkh.104760'))
  }
  const work = async () => {
    sendPoint(entry, 'like')
    // Replies have one fixed object type; for the rest the table gives it by business type.
    const objectType = isReply ? 2 : askPostTypes[businessType].like
    const { id } = await rootVm.$store.dispatch('setPraise', { objectId: businessId, objectType })
    praise.id = id
    object.praiseNum++
    bringInLine(entry, place, 'zan', id)
  }
  return once(entry, work, t('lkh.105164'), t('lkh.104759'))
}

/** Follows the post; for an answer its question. */
export function toggleFollow(entry: AskMessage, place?: EntryPlace) {
  const { attention, question } = entry
  if (attention.id) {
    const id = attention.id
    const work = async () => {
      sendPoint(entry, 'unfollow')
      await accepted(rootVm.$store.dispatch('addOrDeleteFollow', { type: 'delete', id }))
      attention.id = null
      bringInLine(entry, place, 'deleteFollow')
    }
    return once(entry, work, t('lkh.105207'), t('lkh.104758'))
  }
  const work = async () => {
    sendPoint(entry, 'follow')
    // Target and type both come from the question, even when the entry is an answer, while the
    // list is still told the id of the entry.
    const businessType = askPostTypes[question.type].follow
    const { id } = await rootVm.$store.dispatch('addOrDeleteFollow', {
      type: 'add',
      businessId: question.id,
      businessType,
    })
    attention.id = id
    bringInLine(entry, place, 'addFollow', id)
  }
  return once(entry, work, t('lkh.105177'), t('lkh.104757'))
}

type Moderation = 'addBoutiqueQuesetionSelfOrReply' | 'deleteBoutiqueQuesetionSelfOrReply' | 'topReply'

const moderate = (
  entry: AskMessage,
  action: Moderation,
  type: string,
  changed: () => void,
  done: string,
  failed: string,
) =>
  once(
    entry,
    async () => {
      // `changed` runs after the reply, so a request that throws leaves the mark alone.
      await accepted(rootVm.$store.dispatch(action, { type, id: entry.businessId }))
      changed()
    },
    done,
    failed,
    2000,
  )

/** Marks a post or answer as worth reading, or takes the mark back. */
export function toggleFeature(entry: AskMessage, place?: EntryPlace) {
  const object = objectOf(entry)
  // Read once before the request, so that action, new status and wording agree: 1 leads to the
  // delete action, status 0 and `deleteEssence`.
  const isFeatured = Boolean(object.essenceStatus)
  const word = t(isFeatured ? 'lkh.104812' : 'lkh.104813')
  return moderate(
    entry,
    isFeatured ? 'deleteBoutiqueQuesetionSelfOrReply' : 'addBoutiqueQuesetionSelfOrReply',
    entry.discuss ? 'reply' : 'self',
    () => {
      object.essenceStatus = isFeatured ? 0 : 1
      bringInLine(entry, place, isFeatured ? 'deleteEssence' : 'addEssence')
    },
    `${word} ${t('lkh.105159')}`,
    word + t('lkh.105224'),
  )
}

/** Puts an answer above the others, or back in its place. */
export function togglePin(entry: AskMessage) {
  // Needs an entry with an answer; `actionsFor` offers pinning for those alone.
  const answer = entry.discuss!
  const isPinned = Boolean(answer.topStatus)
  return moderate(
    entry,
    'topReply',
    isPinned ? 'untop' : 'top',
    () => (answer.topStatus = isPinned ? 0 : 1),
    t(isPinned ? 'lkh.104807' : 'lkh.104809'),
    t(isPinned ? 'lkh.104808' : 'lkh.104810'),
  )
}

export async function closePost(entry: AskMessage, place?: EntryPlace) {
  // Asked outside `once`, so an open dialog holds no key, and declining returns false without a
  // toast.
  const isSure = await ask({ title: t('lkh.105057'), message: t('lkh.1065841'), confirm: t('lkh.105045') })
  if (!isSure) return false
  const work = async () => {
    await confirmed(rootVm.$store.dispatch('askCloseSomeOneMessageDatas', { id: entry.question.id }))
    // `actionsFor` reads this status: 1 offers reopening, 0 closing.
    entry.question.status = 1
    bringInLine(entry, place, 'close')
  }
  return once(entry, work, t('lkh.104794'), t('lkh.104795'), 2000)
}

export function reopenPost(entry: AskMessage, place?: EntryPlace) {
  const work = async () => {
    await confirmed(rootVm.$store.dispatch('askActionSomeOneMessageDatas', { id: entry.question.id }))
    entry.question.status = 0
    bringInLine(entry, place, 'active')
  }
  return once(entry, work, t('lkh.104797'), t('lkh.104798'), 2000)
}

export async function deletePost(entry: AskMessage, place?: EntryPlace) {
  const message = t('lkh.104801') + t('lkh.105064') + t('lkh.104802')
  if (!(await ask({ title: t('lkh.105057'), message, confirm: t('lkh.105045') }))) return false
  const work = async () => {
    const { businessId: id, discuss } = entry
    // An answer and a question are deleted by different actions, both with the entry's own
    // `businessId`.
    await confirmed(
      rootVm.$store.dispatch(discuss ? 'deleteSomeOneMessageDiscuss' : 'deleteSomeOneMessageQuestion', {
        id,
      }),
    )
    bringInLine(entry, place, 'delete')
  }
  return once(entry, work, t('lkh.105065'), t('lkh.105215'), 2000)
}
