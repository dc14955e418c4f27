import { askBarAPI } from '@/api/askBar'
import { accepted } from '@/commons/http/accepted'
import { http, postForm } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { t } from '@/commons/texts/i18n'
import { showFailure } from '@/commons/feedback/failure'
import { toast } from '@/commons/feedback/toast'
import { defineModule, type Callable } from '../types'

/** The response to following: the follow record, or `result` 1 after unfollowing. */
export interface FollowAnswer {
  id?: string | null
  result?: number
}

/** Shows the result of a request, and passes errors on to the caller. */
async function told(ask: Promise<{ body: FollowAnswer }>, successKey: string): Promise<FollowAnswer> {
  try {
    const body = await accepted(ask.then(reply => reply.body))
    toast(t(successKey))
    return body
  } catch (failure) {
    showFailure(failure, { always: t('lkh.client.failed') })
    throw failure
  }
}

/** Following topics of the Q&A community. */
const topics = defineModule({
  state: () => ({}),
  actions: {
    topicSquareAttention: (_, follow: { businessId: string; businessType: number }): Promise<FollowAnswer> =>
      told(postForm(askBarAPI.follow, follow), 'lkh.105177'),
    topicSquareCancelAttention: (_, followId: string): Promise<FollowAnswer> =>
      told(http.delete(pathWith(askBarAPI.ownFollow, { id: followId })), 'lkh.105207'),
  },
})
export default topics

declare module '../types' {
  interface Actions extends Callable<typeof topics.actions> {}
}
