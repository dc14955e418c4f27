import type { LocationQueryRaw } from 'vue-router'
import { liveAPI, liveStatus, type LiveAccess } from '@/api/live'
import { dropInTab } from '@/commons/device/keepCopy'
import { whileBusy } from '@/commons/feedback/busy'
import { tell } from '@/commons/feedback/dialogs'
import { failureText, showFailure } from '@/commons/feedback/failure'
import { toast } from '@/commons/feedback/toast'
import { thisPage } from '@/commons/feedback/thisPage'
import { postForm, request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
import type { Context } from '../types'
import type { LiveRoomsState } from './rooms'

type LiveContext = Context<LiveRoomsState>

export interface LiveOpening {
  id: string
  vm?: unknown
  /** The caller's code for the type of live class; 7, 10 and 12 mean the second supplier. */
  newliveType?: number | ''
  /** The type of the item that it is opened from, such as a class (5), and its id. */
  type?: number | string
  businessId?: string
  /** The sub-site that it is opened from. */
  branchId?: string
  isReplace?: boolean
  title?: string
  activityType?: number
  /** The number of the replay, starting at 1. */
  index?: number | string
  spectatorUId?: string
  leaveLiveName?: string
  isLecturer?: boolean
  shareFrom?: string
}

const ofSecondSupplier = [7, 10, 12]

/** Messages for live classes that cannot be entered, by `genseeStatus`. */
const refusals: Record<number, string> = {
  0: 'lkh.213507504540356608',
  1: 'lkh.213507504540356608',
  4: 'lkh.213507520633901056',
}
const open = 3

/** Removes missing parameters. */
const given = (params: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(params).filter(([, value]) => value)) as LocationQueryRaw

/** Whether the live class cannot be watched now; the member is told why. */
async function refuses({ id, type, businessId }: LiveOpening): Promise<boolean> {
  const { body: detail } = await request(pathWith(liveAPI.genseeCreateDetail, { id }), {
    params: type ? { type, businessId } : {},
  })
  const { genseeStatus, liveType } = detail || {}
  if (genseeStatus === open || liveType === 2) return false
  if (genseeStatus === undefined) {
    toast(t('lkh.client.live.gone'))
    return true
  }
  const message = refusals[genseeStatus]
  if (message) await tell({ message: t(message), confirm: t('lkh.105044') })
  return true
}

function pageOf(opening: LiveOpening, { supplyType, uid, playTerminal, isLecturer }: LiveAccess) {
  const { id, branchId, leaveLiveName, type, businessId, shareFrom, index } = opening
  const query = {
    ...given({ branchId, leaveLiveName, homeConfigId: branchId, index }),
    ...(type && { type, businessId }),
  }
  if (!supplyType) return { path: `/activity/gensee/${id}`, query }
  if (supplyType !== 2) return undefined
  return {
    path: `/activity/genseeQN/${id}`,
    query: {
      uid,
      playTerminal: playTerminal ?? 0,
      isLecturer: String(isLecturer),
      shareFrom: shareFrom ?? '',
      ...query,
    },
  }
}

/** Opens any live class on the page for its supplier. If it cannot be watched, the member is told why. */
async function goGenseeInspect(
  { commit, dispatch }: LiveContext,
  opening: LiveOpening,
): Promise<LiveAccess | undefined> {
  const { id, type, businessId, branchId, isReplace } = opening
  const here = thisPage()
  if (ofSecondSupplier.includes(Number(opening.newliveType)))
    return void (await dispatch('goVhallInspect', { id, isReplace }))
  try {
    const access = await whileBusy(async () => {
      if (await refuses(opening)) return undefined
      here.mustBeOpen()
      const form = { genseeId: id, ...(type && { type, businessId }), homeConfigId: branchId || undefined }
      return (await postForm(liveAPI.access, form)).body
    })
    if (!access) return undefined
    here.mustBeOpen()
    const uid = opening.spectatorUId ?? access.uid
    const isLecturer = opening.isLecturer === false ? false : access.isLecturer
    commit('HOME_SET_GENSEE_UID', uid)
    commit('HOME_SET_IS_LECTURER', isLecturer)
    const page = pageOf(opening, { ...access, uid, isLecturer })
    if (!page) return void (await tell({ title: t('lkh.105057'), message: t('lkh.213507489512165376') }))
    commit('LIVE_ENTERED', id)
    void rootVm.$router.push({ ...page, replace: isReplace })
    return access
  } catch (failure) {
    const message = failureText(failure)
    if (message) await tell({ title: t('lkh.105057'), message })
    else showFailure(failure, t('lkh.client.status.loadError'))
    throw failure
  } finally {
    rootVm.loaded = false
  }
}

/** Live classes of the second supplier: upcoming ones open their introduction, the others their room. */
async function goVhallInspect(
  _: LiveContext,
  { id, from, isReplace }: { id: string; from?: 'old-gensee'; isReplace?: boolean },
): Promise<void> {
  const here = thisPage()
  try {
    const { body: live } = await whileBusy(() => request(pathWith(liveAPI.vhallDetail, { id })))
    here.mustBeOpen()
    const replace = isReplace || from === 'old-gensee'
    const isWaiting = live.status === liveStatus.waiting
    if (live.errorStatus !== undefined && !isWaiting)
      await rootVm.$router.push({ path: `/activity/vhall-error/${live.errorStatus}`, replace })
    else
      await rootVm.$router.push({
        path: `/activity/${isWaiting ? 'live-introduce' : 'vhall'}/${id}`,
        replace,
      })
  } catch (failure) {
    showFailure(failure, t('lkh.client.live.gone'))
  }
}

/** After a sign-in that a live class has asked for: opens that class, on top of the home page. */
async function goBackPageLogger(
  { dispatch }: LiveContext,
  { params }: { params: { id: string }; entered: boolean; page: number },
): Promise<void> {
  dropInTab('goBackPageLogger')
  await rootVm.$router.replace('/home')
  await dispatch('goGenseeInspect', { id: params.id }).catch(() => undefined)
}

export const openingActions = { goGenseeInspect, goVhallInspect, goBackPageLogger }
