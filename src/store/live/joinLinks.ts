/*
 * Builds the addresses under which members and guests open a live class. `getGenseeJoinUrl`
 * derives both links without a request. `getGenseeJoinId` first asks the server for the room, then
 * extends the guest link with the join id found there.
 */
import { liveAPI, type AttendeeJoin } from '@/api/live'
import { convertShareUrlURL, isFullAddress } from '@/commons/addresses/addresses'
import { readCopy } from '@/commons/device/keepCopy'
import { recordFrom } from '@/commons/device/fromJson'
import { request } from '@/commons/http/client'
import { settings } from '@/commons/settings/settings'
import type { Context } from '../types'

/** Links to a live class, for members and guests. */
export interface LiveJoinLinks {
  insiderUrl: string
  outsideUrl: string
  /** The key for guests. */
  attendeeToken?: string
}

/** The join id in a room's address. */
export const joinIdOf = (address = '') => address.match(/[?&]id=[^_&]*_([^&#]+)/)?.[1] ?? ''

/** The full address of a share path. */
export function shareAddress(path: string) {
  const shared = convertShareUrlURL(path)
  const address = isFullAddress(shared) ? shared : `${settings().global.shareUrl}/${path}`
  // Joining a base that ends in "/share" with "/#/x" gives "/share//#/x", which becomes
  // "/share/#/x". The slashes after "https:" stay, because a match cannot start at a colon.
  return address.replace(/([^:/]\/)\/+/g, '$1')
}

export const joinLinkActions = {
  attendeeJoinUrl: async (_: Context, { genseeId }: { genseeId: string }): Promise<AttendeeJoin> =>
    (await request(liveAPI.attendeeJoinUrl, { params: { genseeId } })).body,

  async getGenseeJoinUrl(_: Context, { genseeId }: { genseeId: string }): Promise<LiveJoinLinks> {
    const { companyId } = recordFrom<{ companyId?: string }>(readCopy('APP_CONFIG_INFO'), {})
    // `genseeflag` opens the query, so later parameters can simply be appended with "&".
    const insiderUrl =
      `${shareAddress(`/#/activity/gensee-share/${genseeId}`)}?genseeflag=1`.replace('/share/', '/wechat/') +
      (companyId ? `&company_id=${companyId}` : '')
    return { insiderUrl, outsideUrl: `${insiderUrl}&shareFrom=outside` }
  },

  async getGenseeJoinId({ dispatch }: Context, live: { genseeId: string }): Promise<LiveJoinLinks> {
    const { attendeeJoinUrl, attendeeToken } = await dispatch('attendeeJoinUrl', live)
    const links = await dispatch('getGenseeJoinUrl', live)
    const joinId = joinIdOf(attendeeJoinUrl)
    // An address without an underscore in its `id` also ends here, so no guest link goes out
    // without a join id.
    if (!joinId) throw new Error(`The room of live ${live.genseeId} has no join id`)
    // `outsideUrl` must follow the spread, which would otherwise restore the shorter link.
    return { ...links, outsideUrl: `${links.outsideUrl}&joinId=${joinId}`, attendeeToken }
  },
}
