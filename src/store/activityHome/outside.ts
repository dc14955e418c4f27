import { activityAPI, type ActivityRow } from '@/api/activity'
import { attempt } from '@/commons/feedback/busy'
import { openIframeView } from '@/commons/feedback/framedPage'
import { toast } from '@/commons/feedback/toast'
import { thisPage } from '@/commons/feedback/thisPage'
import { request } from '@/commons/http/client'
import { handOverSignIn } from '@/commons/member/handOverSignIn'
import { socketIo } from '@/commons/study/courseSocket'
import { t } from '@/commons/texts/i18n'
import type { ActivityHomeState } from '.'
import type { Context } from '../types'

type ActivityContext = Context<ActivityHomeState>

export const outsideActions = {
  /** Shows an activity or subject of another platform above the client. A link only has its id. */
  async gotoEexternalActivity(
    { dispatch }: ActivityContext,
    {
      id,
      url,
      title,
    }: {
      id?: string
      url?: string
      title?: string
      vm?: unknown
      isOutSubject?: 1
      subjectType?: number
      homeConfigId?: string
      [field: string]: unknown
    },
  ): Promise<void> {
    const here = thisPage()
    await attempt(async () => {
      const address = url ?? (id && (await dispatch('getExternalActivityIds', { ids: id }))[0]?.url)
      here.mustBeOpen()
      if (!address) return toast(t('lkh.client.status.noResources'))
      const endVisit = () => {
        // The other platform may have used the member's only study connection, and the shell's sign-in.
        socketIo.disconnect()
        void dispatch('replaceUserTokenFromRAS')
      }
      openIframeView({ url: address, title, callback: endVisit })
    })
  },

  /** The records of external activities, complete enough to open them. */
  getExternalActivityIds: async (_: ActivityContext, params: { ids: string }): Promise<ActivityRow[]> =>
    (await request<ActivityRow[]>(activityAPI.centre.outsideByIds, { params })).body,

  replaceUserTokenFromRAS: async (_: ActivityContext): Promise<void> => handOverSignIn(),
}
