/*
 * Loads the templates for sharing and reports shares to the server. The module keeps no state, so
 * results reach the caller through the returned promises alone.
 */
import { shareAPI, type ShareCount, type ShareTemplate } from '@/api/share'
import { postForm, request } from '@/commons/http/client'
import { defineModule, type Callable } from '../types'

/** Requests of the share sheets. */
const share = defineModule({
  state: () => ({}),
  actions: {
    async componentsShareTempUrl(_, organizationId?: string): Promise<ShareTemplate[]> {
      const { body } = await request(shareAPI.templates, { params: { organizationId } })
      // The reply is an object; its keys are dropped and callers get the values as an array.
      return Object.values(body)
    },
    async componentsShareCount(_, count: ShareCount): Promise<void> {
      await postForm(shareAPI.shareCount, count)
    },
    async componentsResearchShareCount(_, researchId: string): Promise<void> {
      await postForm(shareAPI.researchShareCount, { researchId })
    },
  },
})
export default share

declare module '../types' {
  interface Actions extends Callable<typeof share.actions> {}
}
