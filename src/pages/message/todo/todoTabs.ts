import type { Page } from '@/api/records'
import { rootVm } from '@/commons/rootView'
import * as open from './openTodo'
import * as rows from './rows'

/** A tab of the to-do list: where its rows come from, how they look, and where they lead. */
export interface TodoTab<T = any> {
  text: string
  load: (asked: { page: number; pageSize: number }) => Promise<Page<T>>
  show: (row: T) => rows.TodoRow | undefined
  /** `reload` reads the tab again, where somebody else has settled the row. */
  open: (row: T, index: number, reload: () => unknown) => unknown
}
const tab = <T>(one: TodoTab<T>) => one

/** In the order of `agencyLists`. */
export const todoTabs: readonly TodoTab[] = [
  tab({
    text: 'lkh.105051',
    load: asked => rootVm.$store.dispatch('getMessageSatisfiedResearchs', asked),
    show: rows.surveyRow,
    open: open.satisfiedResearch,
  }),
  tab({
    text: 'lkh.client.message.papers',
    load: asked => rootVm.$store.dispatch('getMessageMarkPapers', asked),
    show: rows.paperRow,
    open: open.markPaper,
  }),
  tab({
    text: 'lkh.202417',
    load: asked => rootVm.$store.dispatch('getMessageAuditWorks', asked),
    show: rows.workRow,
    open: open.goWorkDetails,
  }),
  tab({
    text: 'lkh.client.message.reports',
    load: asked => rootVm.$store.dispatch('getMessageReport', asked),
    show: rows.reportRow,
    open: open.goReportDeatils,
  }),
  tab({
    text: 'lkh.client.message.approvals',
    load: asked => rootVm.$store.dispatch('getMessageApproval', asked),
    show: rows.approvalRow,
    open: open.goApprovalDeatils,
  }),
  tab({
    text: 'lkh.client.message.positions',
    load: asked => rootVm.$store.dispatch('getMessagePosition', asked),
    show: rows.positionRow,
    open: open.goPositionAudit,
  }),
]
