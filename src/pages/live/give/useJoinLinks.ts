import type { Gensee } from '@/api/live'
import { showFailure } from '@/commons/feedback/failure'
import { t } from '@/commons/texts/i18n'
import { useStore } from '@/store/useStore'
import { joinIdOf } from '@/store/live/joinLinks'
import { packageJoinShareTemplate } from './invitations'

/** A way into a live, with the text that invites to it. */
export interface ShareLink {
  title: string
  /** Nothing while the guests' way is not known. */
  address?: string
  /** Guests need it. */
  token?: string
  invitation: string
}

/** The links of a live for those it is open to. What guests need is asked for; members have theirs in any case. */
export function useJoinLinks() {
  const { dispatch } = useStore()
  return async ({
    id,
    subject,
    memberAddress,
    viewPerson = 1,
    viewPersonExternal = 1,
  }: Pick<Gensee, 'id' | 'subject' | 'viewPerson' | 'viewPersonExternal'> & {
    /** Where members find a live that has a page of its own. */
    memberAddress?: string
  }): Promise<ShareLink[]> => {
    const links = await dispatch('getGenseeJoinUrl', { genseeId: id })
    const guests = viewPersonExternal
      ? await dispatch('attendeeJoinUrl', { genseeId: id }).catch(showFailure)
      : undefined
    const joinId = joinIdOf(guests?.attendeeJoinUrl)
    const insiderUrl = memberAddress ?? links.insiderUrl
    const outsideUrl = joinId ? `${links.outsideUrl}&joinId=${joinId}` : links.outsideUrl
    const texts = packageJoinShareTemplate(insiderUrl, outsideUrl, guests?.attendeeToken, subject)
    const forMembers = {
      title: t('lkh.client.live.forMembers'),
      address: insiderUrl,
      invitation: texts.innerJoinTemplate,
    }
    const forGuests = {
      title: t('lkh.client.live.forGuests'),
      address: guests ? outsideUrl : undefined,
      token: guests?.attendeeToken,
      invitation: texts.outterJoinTemplate,
    }
    return [...(viewPerson ? [forMembers] : []), ...(viewPersonExternal ? [forGuests] : [])]
  }
}
