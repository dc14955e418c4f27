/*
 * Describes which workflows can be started, where they belong and what their forms ask for, next
 * to the shapes of started workflows and exports. The lists are joined by plain strings: a procdef
 * names its domain in domainId, and its id is the key of its rows in formRows. The draft has no
 * rows there, so looking it up gives undefined.
 */
import type { ParamRow } from '../../../src/lowcode/records/params'
import { categories } from './books'
import { pageIds } from './pageIds'

/** An export of a member's rows. */
export interface Export {
  id: string
  memberId: string
  name: string
  createTime: string
  fileId: string
}

/** A workflow that somebody started. */
export interface Workflow {
  id: string
  memberId: string
  processDefId: string
  formKey: string
  formVariables: Record<string, unknown>
}

/**
 * The ids have to match the domainId of the procdefs, which is copied into categoryId as well:
 * reading holds wish and wish-draft, office holds room.
 */
export const workflowDomains = [
  { id: 'reading', code: 'reading', name: '图书', description: '图书角的流程', companyId: '' },
  { id: 'office', code: 'office', name: '行政', description: '场地与物资', companyId: '' },
]

/** What can be started; only those of status 2 are in use. */
export const procdefs = [
  { id: 'wish', domainId: 'reading', name: '荐书', formKey: pageIds.wish, status: 2 },
  { id: 'room', domainId: 'office', name: '借用活动室', formKey: pageIds.wish, status: 2 },
  { id: 'wish-draft', domainId: 'reading', name: '荐书（草稿）', formKey: pageIds.wish, status: 1 },
].map(procdef => ({
  ...procdef,
  categoryId: procdef.domainId,
  code: procdef.id.replace('-', '_'),
  procdefKey: `${procdef.id}:1`,
  nameI18n: '',
}))

/** What the form of a workflow asks for. */
export const formRows: Record<string, (ParamRow & { code: string })[]> = {
  wish: [
    {
      code: 'category',
      label: '图书分类',
      dataType: 'RADIO',
      isRequired: 1,
      attrVals: { options: categories.map(name => ({ code: name, label: name })) },
    },
    { code: 'reason', label: '推荐理由', dataType: 'LONG_TEXT' },
  ],
  room: [{ code: 'day', label: '日期', dataType: 'DATE', attrVals: { format: 'YEAR_MONTH_DAY' } }],
}
