import { liveAPI, liveStatus, type OwnLive } from '@/api/live'
import { attempt } from '@/commons/feedback/busy'
import { ask } from '@/commons/feedback/dialogs'
import { thisPage } from '@/commons/feedback/thisPage'
import { postForm } from '@/commons/http/client'
import { openItem } from '@/commons/items/openItem'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'

/** How an application stands, by the live's `actionType`. */
export const approvals = { approved: 0, waiting: 1, refused: 2 } as const
/** Made on the page for the platform's own room. */
const madeThere = 2

export type ActionKey = 'enter' | 'share' | 'edit' | 'cancel'
export const actionTexts: Record<ActionKey, string> = {
  enter: 'lkh.204747',
  share: 'lkh.share.stuside.sharing',
  edit: 'lkh.105107',
  cancel: 'lkh.client.live.cancel',
}

/** What the member may do with a live. Only who made it changes it, and only before it starts. */
export function actionsOf({ status, actionType, meCreate }: OwnLive): ActionKey[] {
  const isApproved = actionType === approvals.approved
  const isOpen = isApproved && status !== liveStatus.over
  const mayChange = meCreate && status === liveStatus.waiting
  return [
    ...(isApproved ? (['enter'] as const) : []),
    ...(isOpen ? (['share'] as const) : []),
    ...(mayChange ? (['edit', 'cancel'] as const) : []),
  ]
}

const edit = ({ id, liveType }: OwnLive) =>
  rootVm.$router.push(
    liveType === madeThere ? `/live/create/edit/${id}` : { path: '/live/apply/reserve', query: { id } },
  )

async function cancel({ id, subject }: OwnLive) {
  if (!(await ask({ message: t('lkh.client.live.cancelQuestion', [subject]) }))) return false
  return attempt(() => postForm(liveAPI.cancelLive, { id }))
}

/** What was made for the platform's own room opens there, whoever supplies the company's lives. */
const enter = ({ id, subject, liveType }: OwnLive) =>
  openItem('live', { id, title: subject, newliveType: liveType === madeThere ? undefined : 'company' })

/** Does it; true when the list has changed. */
export async function act(key: ActionKey, live: OwnLive): Promise<boolean> {
  const here = thisPage()
  if (key === 'cancel') return cancel(live)
  if (key === 'edit') await edit(live)
  if (key === 'share') await here.push(`/live/share/${live.id}`)
  if (key === 'enter') await enter(live)
  return false
}
