/*
 * Holds four lists of collected rows, one for each kind of item, and offers the request for one
 * page of rows. The request's result goes to its caller; this part declares no mutation that would
 * store it.
 */
import { courseAPI } from '@/api/courseStudy'
import type { CollectionRow, CollectionType } from '@/api/profile'
import type { Page } from '@/api/records'
import { defineModule, type Callable } from '../types'
import { reads } from './oneRequest'

/** The member's collection. Its rows are in the store, so that a document's page can update them. */
const collections = defineModule({
  // `index.ts` calls this for each new profile state, which therefore starts with its own arrays.
  state: () => ({
    profileCollectionCourseDatas: [] as CollectionRow[],
    profileCollectionSubjectDatas: [] as CollectionRow[],
    profileCollectionGenseeDatas: [] as CollectionRow[],
    profileCollectionKnowledgeDatas: [] as CollectionRow[],
  }),
  actions: {
    getMyCollection: reads<
      { page: number; pageSize: number; businessType: CollectionType; timeOrder: 'desc' },
      Page<CollectionRow>
    >('get', courseAPI.systemCollectUrl),
  },
})
export default collections

declare module '../types' {
  interface Actions extends Callable<typeof collections.actions> {}
}
