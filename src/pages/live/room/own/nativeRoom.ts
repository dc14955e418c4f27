import { liveAPI } from '@/api/live'
import { getLocalBackendUrl, serviceAddress } from '@/commons/addresses/addresses'
import { startPlugin } from '@/commons/plugin/plugins'
import { rootVm } from '@/commons/rootView'
import { packageJoinShareTemplate } from '../../give/invitations'

const commands = { start: 0, leave: 1, say: 2, display: 3 } as const

/** Tells the phone's live room something. Its events come back as answers of the start. */
function command(name: keyof typeof commands, args: unknown[] = [], heard?: (event: unknown) => void) {
  const list = [...args, commands[name]]
  startPlugin('qnrtcBusiness', { androidParams: list, iosParams: list, androidSuc: heard, iosSuc: heard })
}

interface RoomEntry {
  genseeId: string
  uid: string
  playTerminal: string
  isLecturer: string
}

/** Who comes into the room, and where it finds its services. */
async function nativeInitBean(entry: RoomEntry) {
  const { $store } = rootVm
  const { insiderUrl, outsideUrl, attendeeToken } = await $store.dispatch('getGenseeJoinId', entry)
  const { id, fullName, headPortraitPath } = $store.state.currentUser!
  const templates = packageJoinShareTemplate(insiderUrl, outsideUrl, attendeeToken, '{subject}')
  return {
    ...entry,
    userId: id,
    nickName: fullName,
    portraitUri: headPortraitPath,
    isMobilePublish: $store.state.liveRooms.needMobilePublish,
    accessUrl: serviceAddress(liveAPI.access),
    detailUrl: serviceAddress(liveAPI.genseeDetail).replace('/:id', ''),
    joinUrl: serviceAddress(liveAPI.joinGensee),
    userListUrl: serviceAddress(liveAPI.userList),
    transPowerUrl: serviceAddress(liveAPI.transPower),
    banMemberUrl: serviceAddress(liveAPI.banMember),
    liveStatusUrl: serviceAddress(liveAPI.liveStatus),
    totalBanUrl: serviceAddress(liveAPI.totalBan),
    putmobileUrl: serviceAddress(liveAPI.putMobile),
    quitUrl: serviceAddress(liveAPI.quitLive),
    sizeUrl: serviceAddress(liveAPI.sizeUrl),
    pushDurationUrl: serviceAddress(liveAPI.pushDuration),
    socketUrl: `${getLocalBackendUrl()}?userId={1}&chatRoomId={2}`,
    attendeeToken,
    genseeInnerJoinUrl: insiderUrl,
    genseeOutterJoinUrl: outsideUrl,
    innerJoinTemplate: templates.innerJoinTemplate,
    outterJoinTemplate: templates.outterJoinTemplate,
  }
}

/** Opens the phone's live room. Fails when the links into the live cannot be had. */
export async function startNativeRoom(entry: RoomEntry, heard: (event: unknown) => void) {
  const bean = await nativeInitBean(entry)
  // The wish to give a live from the phone holds for one live.
  rootVm.$store.commit('SET_NEED_MOBILE_PUBLISH', false)
  command('start', [JSON.stringify(bean)], heard)
}
export const leaveNativeRoom = () => command('leave')
export const sayInNativeRoom = (text: string) => command('say', [text])
