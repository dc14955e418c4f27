import type { ApprovalTodo, PaperTodo, PositionTodo, ReportTodo, SurveyTodo, WorkTodo } from '@/api/message'

export const messageState = () => ({
  messageSatisfiedResearchs: [] as SurveyTodo[],
  messageMarkPapers: [] as PaperTodo[],
  messageAuditWorks: [] as WorkTodo[],
  messageReport: [] as ReportTodo[],
  messageApproval: [] as ApprovalTodo[],
  messagePosition: [] as PositionTodo[],
  /** Which lists have no further page, by the names of `agencyLists`. */
  messageTree: {} as Record<string, boolean>,
  /** The open to-do list can be shown. */
  messageAgencyLoadEnd: false,
  /** A work was judged: the list of works is out of date. */
  messageWorkScoreUpdated: false,
})

export type MessageState = ReturnType<typeof messageState>

export type AgencyLists = Pick<
  MessageState,
  | 'messageSatisfiedResearchs'
  | 'messageMarkPapers'
  | 'messageAuditWorks'
  | 'messageReport'
  | 'messageApproval'
  | 'messagePosition'
>

/** A tab of the to-do list: where its rows lie, and by what another page names one of them. */
export interface AgencyList<K extends keyof AgencyLists = keyof AgencyLists> {
  list: K
  /** Its entry in `messageTree`. */
  flag: string
  idOf(row: AgencyLists[K][number]): string
}
const agencyList = <K extends keyof AgencyLists>(list: AgencyList<K>) => list as unknown as AgencyList

export const agencyLists: readonly AgencyList[] = [
  agencyList({
    list: 'messageSatisfiedResearchs',
    flag: 'messageAgenctSatisfiedResearchDatasNot',
    idOf: ({ classActivity: { businessId, ownerId } }) => `${businessId}-${ownerId}`,
  }),
  agencyList({
    list: 'messageMarkPapers',
    flag: 'messageAgenctExamDatasNot',
    idOf: ({ targetId }) => targetId,
  }),
  agencyList({ list: 'messageAuditWorks', flag: 'messageAgenctWorkDatasNot', idOf: ({ id }) => id }),
  agencyList({ list: 'messageReport', flag: 'messageAgenctReportDatasNot', idOf: ({ id }) => id }),
  agencyList({
    list: 'messageApproval',
    flag: 'messageAgenctApprovalDatasNot',
    idOf: ({ processInstanceId }) => processInstanceId,
  }),
  agencyList({ list: 'messagePosition', flag: 'messagePositionDatasNot', idOf: ({ id }) => id }),
]

/** Where the list of position audits stands among them. */
export const positionTab = 5
