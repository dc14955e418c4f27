import { defineModule, type Callable } from '../types'
import { lazyActions } from '../lazyActions'
import { agencyLists, messageState, type AgencyLists, type MessageState } from './state'

type Rows<K extends keyof AgencyLists> = { init: boolean; value: AgencyLists[K] }

/** For paged lists: the first page replaces the list, later ones are appended. */
const keep =
  <K extends keyof AgencyLists>(list: K) =>
  (state: MessageState, { init, value }: Rows<K>): void =>
    void (state[list] = (init ? value : [...state[list], ...value]) as MessageState[K])

export interface AgencyChange {
  /**
   * The tab, and the index of the row when it was opened. The list may have changed meanwhile, so the row is found by its
   * id.
   */
  tab: number
  index?: number
  /** For papers `targetId`; for surveys the activity's `businessId` and `ownerId`, joined by "-". */
  id: string
  changes: object
}

/** The member's messages: notices, mentions and to-dos. */
const message = defineModule({
  state: messageState,
  mutations: {
    MESSAGE_SET_AGENCY_DATAS5: keep('messageApproval'),
    /** Updates a row that was completed on another page. */
    MESSAGE_UPDATE_AGENCY_ROW(state, { tab, index = -1, id, changes }: AgencyChange) {
      const { list, idOf } = agencyLists[tab] ?? agencyLists[0]!
      const rows = state[list] as object[]
      const isMeant = (row?: object) => row !== undefined && idOf(row as never) === id
      const row = isMeant(rows[index]) ? rows[index] : rows.find(isMeant)
      if (row) Object.assign(row, changes)
    },
    MESSAGE_SET_AGENCY_LOAD_END: (state, isLoaded: boolean) => void (state.messageAgencyLoadEnd = isLoaded),
    MESSAGE_SET_AGENCY_LOAD_MORE_NOT: (state, { name, value }: { name: string; value: boolean }) =>
      void (state.messageTree[name] = value),
    MESSAGE_SET_WORK_SCORE_UPDATED: (state, isUpdated: boolean) =>
      void (state.messageWorkScoreUpdated = isUpdated),

    // The following mutations are only used by code outside the client.
    MESSAGE_SET_AGENCY_DATAS1: keep('messageSatisfiedResearchs'),
    MESSAGE_SET_AGENCY_DATAS2: keep('messageMarkPapers'),
    MESSAGE_SET_AGENCY_DATAS3: keep('messageAuditWorks'),
    MESSAGE_SET_AGENCY_DATAS4: keep('messageReport'),
    MESSAGE_SET_AGENCY_DATAS6: keep('messagePosition'),
  },
  actions: lazyActions(
    () => import('./actions'),
    [
      'messageAllMessageNumber',
      'messageNoticeMessageNumber',
      'messageAtMyMessageNumber',
      'refreshMessageNumber',
      'getMessageNoticeDatas',
      'getMessageDetails',
      'deleteMessageNoticeSomeOne',
      'readMessageNotices',
      'getMessageSatisfiedResearchs',
      'getMessageMarkPapers',
      'getMessageAuditWorks',
      'getMessageReport',
      'getMessageApproval',
      'getMessagePosition',
      'messageMarkPaper',
      'messageAgencyMark',
      'messageStudyTask',
      'messageStudyTaskStudent',
      'messageStudyTaskStudentOther',
      'messageHandInWork',
      'messageWorkAudit',
      'messageWorkStudyProgress',
      'getServiceTime',
    ],
  ),
})
export default message

declare module '../types' {
  interface RootState {
    message: MessageState
  }
  interface Mutations extends Callable<typeof message.mutations> {}
  interface Actions extends Callable<typeof message.actions> {}
}
