import type { Platform } from '../..'
import { teamAPI } from '../../../src/api/team'
import { escapeHtml } from '../../core/page'
import { refuse } from '../../core/exchange'
import type { TeamAccess } from '.'

const longestText = 200

/** Directors remind their team to study. */
export function reminders({ get, post, data }: Platform, { inTeam }: TeamAccess) {
  get(teamAPI.template, ({ query }) => {
    const [director = '', kind = '', ...names] = String(query.contentParams ?? '').split(',')
    return { content: `你好！${director}提醒你完成${kind}：${names.join(',')}。请合理安排时间。` }
  })

  /** What directors type is a text, and stays one. */
  function remind(memberId: string, text: unknown) {
    const content = String(text ?? '').trim()
    if (!content || content.length > longestText) refuse(3, 'No text, or one that is too long')
    const html = escapeHtml(content).replaceAll('\n', '<br>')
    data.messages.tell(memberId, { subject: '学习提醒', content: `<p>${html}</p>` })
  }
  post(teamAPI.remindOne, ({ member, form, query }) => {
    const memberId = String(form.memberId ?? query.memberId)
    inTeam(member, memberId)
    for (const taskId of String(form.taskId).split(','))
      if (data.study.tasks.require(taskId).memberId !== memberId) refuse(3, 'Not a task of this member')
    remind(memberId, form.content)
    return { result: 1 }
  })
}
