/*
 * Fills a reminder text from comma-separated parameters, and sends a reminder to one member of the
 * caller's team.
 */
import type { Platform } from '../../types'
import { teamAPI } from '../../../src/api/team'
import { refuse } from '../../core/exchange'
import type { TeamAccess } from '.'

/** Directors remind their team to study. */
export function reminders({ get, post, data }: Platform, { inTeam, remind }: TeamAccess) {
  get(teamAPI.template, ({ query }) => {
    // 'a,b,c,d' gives a as director, b as kind and 'c,d' as the names.
    const [director = '', kind = '', ...names] = String(query.contentParams ?? '').split(',')
    return { content: `你好！${director}提醒你完成${kind}：${names.join(',')}。请合理安排时间。` }
  })

  post(teamAPI.remindOne, ({ member, form, query }) => {
    const memberId = String(form.memberId ?? query.memberId)
    inTeam(member, memberId)
    // All tasks are checked before remind runs, so one wrong id among several stops the message.
    for (const taskId of String(form.taskId).split(','))
      if (data.study.tasks.require(taskId).memberId !== memberId) refuse(3, 'Not a task of this member')
    remind(memberId, form.content)
    return {}
  })
}
