import type { Gensee } from '@/api/live'
import { useStore } from '@/store/useStore'
import { joinIdOf, type LiveJoinLinks } from '@/store/live/joinLinks'
import { t } from '@/commons/texts/i18n'
import { packageJoinShareTemplate } from './invitations'

/** A way into a live, with the text that invites to it. */
export interface ShareLink {
  title: string
  address: string
  /** Guests need it. */
  token?: string
  invitation: string
}

/** The links of a live for those it is open to. */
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
    const links: LiveJoinLinks = await dispatch('getGenseeJoinUrl', { genseeId: id })
    const { attendeeJoinUrl, attendeeToken } = await dispatch('attendeeJoinUrl', { genseeId: id })
    const joinId = joinIdOf(attendeeJoinUrl)
    const insiderUrl = memberAddress ?? links.insiderUrl
    const outsideUrl = links.outsideUrl + (joinId && `&joinId=${joinId}`)
    const texts = packageJoinShareTemplate(insiderUrl, outsideUrl, attendeeToken, subject)
    return [
      ...(viewPerson
        ? [
            {
              title: t('lkh.client.live.forMembers'),
              address: insiderUrl,
              invitation: texts.innerJoinTemplate,
            },
          ]
        : []),
      ...(viewPersonExternal
        ? [
            {
              title: t('lkh.client.live.forGuests'),
              address: outsideUrl,
              token: attendeeToken,
              invitation: texts.outterJoinTemplate,
            },
          ]
        : []),
    ]
  }
}
