import type { ApprovalTodo, PaperTodo, PositionTodo, ReportTodo, SurveyTodo, WorkTodo } from '@/api/message'

export const messageState = () => ({
  messageSatisfiedResearchs: [] as SurveyTodo[],
  messageMarkPapers: [] as PaperTodo[],
  messageAuditWorks: [] as WorkTodo[],
  messageReport: [] as ReportTodo[],
  messageApproval: [] as ApprovalTodo[],
  messagePosition: [] as PositionTodo[],
  /** Whether a list has no further pages, by the names in `agencyLists`. */
  messageTree: {} as Record<string, boolean>,
  /** Whether the open to-do list has loaded. */
  messageAgencyLoadEnd: false,
  /** Set when homework was marked: the list is stale. */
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

/** A tab of the to-do list: the state field with its rows, and how another page identifies a row. */
export interface AgencyList<K extends keyof AgencyLists = keyof AgencyLists> {
  list: K
  /** Its key in `messageTree`. */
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

/** The index of the tab for position audits. */
export const positionTab = 5
