import { courseAPI } from '@/api/courseStudy'
import { liveAPI } from '@/api/live'
import { readCopy } from '@/commons/device/keepCopy'
import { handlePath, serviceAddress } from '@/commons/addresses/addresses'
import { getModuleCoverUrl } from '@/commons/addresses/files'
import { pathWith } from '@/commons/http/pathWith'
import { startPlugin } from '@/commons/plugin/plugins'
import { rootVm } from '@/commons/rootView'
import { settings } from '@/commons/settings/settings'

/** What the vendor's live room on the phone understands, by number. Each system knows some of it. */
export const commands = {
  start: 0,
  leave: 1,
  chat: 2,
  question: 3,
  hearChat: 4,
  hearQuestions: 5,
  back: 6,
  share: 7,
  collected: 8,
  androidToast: 9,
  hearHands: 10,
  iosToast: 12,
} as const

/** Tells the room something. Its events come back as answers of the start. */
export function nativeFuncs(
  command: keyof typeof commands,
  args: unknown[] = [],
  heard?: (event: unknown) => void,
) {
  const list = [...args, commands[command]]
  startPlugin('genseeBusiness', {
    androidParams: list,
    iosParams: list,
    androidSuc: heard,
    iosSuc: heard,
  })
}

interface Source {
  type?: string
  businessId?: string
  homeConfigId?: string
}

/** The height of the page's title bar as a part of its width, which the room leaves free. */
function headerShare() {
  const header = document.querySelector('.app-main header')
  return (header?.clientHeight ?? 0) / window.innerWidth
}

/** The list that the room starts with; the places of its items are the room's own. */
export function genseeInitArgs(liveId: string, { type, businessId, homeConfigId }: Source) {
  const { state } = rootVm.$store
  const member = state.currentUser!
  const query = new URLSearchParams({
    ...(type && { type, businessId: businessId ?? '' }),
    ...(homeConfigId && { homeConfigId }),
  }).toString()
  return [
    serviceAddress(liveAPI.access),
    `${serviceAddress(pathWith(liveAPI.genseeDetail, { id: liveId }))}${query && `?${query}`}`,
    `${serviceAddress(courseAPI.systemCollectUrl)}?businessId=`,
    liveId,
    readCopy('save_cookie') ?? '',
    member.fullName,
    handlePath('app/download'),
    getModuleCoverUrl('', 'gensee', true),
    member.name,
    'live',
    state.liveRooms.needMobilePublish,
    settings().global.backendUrl + liveAPI.putMobile,
    member.id,
    serviceAddress(liveAPI.judgeLecture),
    state.home.genseeUid,
    serviceAddress(liveAPI.genseeEnter),
    headerShare(),
  ]
}
