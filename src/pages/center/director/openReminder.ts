import { openWith } from '@/commons/items/handOver'
import { t } from '@/commons/texts/i18n'
import type { TaskView } from './taskStatus'

/** What the reminder page is told: one member's tasks, or something that several members have to do. */
export interface Reminded {
  taskName: string
  count: number
  taskId?: string
  businessId?: string
}

const open = (reminded: Reminded, query: { type?: number; memberId?: string }) =>
  openWith({ name: 'study-reminder', query }, { ...reminded })

/** So many characters of names leave room for what the director says. */
const roomForNames = 80

/** A single name stands whole; of many tasks the first are named, and the others counted. */
function namesOf(tasks: readonly TaskView[]) {
  const names = tasks.map(({ name }) => name)
  let shown = names.length
  while (shown > 1 && names.slice(0, shown).join('、').length > roomForNames) shown--
  const named = names.slice(0, shown).join('、')
  return shown < names.length ? t('lkh.client.team.andOthers', [named, names.length]) : named
}

export const remindOfTasks = (memberId: string, tasks: readonly TaskView[]) =>
  open(
    {
      taskId: tasks.map(({ id }) => id).join(','),
      taskName: namesOf(tasks),
      count: 1,
    },
    { memberId, type: tasks.length === 1 ? tasks[0]!.businessType : undefined },
  )

/** Goes to all who have not finished it. */
export const remindOfPackage = (businessId: string, taskName: string, count: number) =>
  open({ businessId, taskName, count }, { type: 8 })
