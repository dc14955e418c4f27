/*
 * Checks that a configured page takes in the next record after the last one was saved. Each test
 * installs nodes, created actions and variables, together with a function that plays the service
 * and answers from a local variable; assigning to that variable decides what the following read
 * brings. The member fills a field, taps a button, looks at the help and comes back, upon which
 * the page reads again. The screen is then compared, and in some tests also the text of the last
 * request.
 */
import { component, from, tag, variable, when } from '../../platform/data/lowcode/build'
import { expect, expectToast } from './fixture'
import { field, lookAtHelp, press, test } from './support/applications'
import {
  button,
  calculates,
  call,
  input,
  lastOf,
  sends,
  takes,
  tip,
  toField,
  view,
  words,
} from './support/runs'

/** The record that follows once one was saved: it shows as a whole. */

for (const [what, answered] of Object.entries({
  'its version': ['version'],
  'the whole offer': ['version', 'id'],
}))
  for (const isRead of [true, false])
    test(`the next offer shows after the last one was saved, which answered ${what}${isRead ? ' and was changed' : ''}`, async ({
      page,
      open,
      install,
    }) => {
      let offer = { id: 'a', version: '1', place: '', time: '8:00' }
      // The rows keep their order in the request, and the last expectation compares that request
      // as text.
      const body = [
        from('id', [variable, 'id']),
        from('version', [variable, 'version']),
        from('place', [component, '地点']),
        from('time', [component, '时间']),
      ]
      const service = await install(
        {
          nodes: [
            input('地点'),
            input('时间'),
            button(
              '保存',
              call('post', 'save', {
                ...sends(...body),
                outputParams: answered.map(takes),
                returnActions: { success: [tip('已保存')] },
              }),
            ),
          ],
          created: [
            call('get', 'offer', {
              outputParams: [
                takes('id'),
                takes('version'),
                toField('地点', 'place'),
                toField('时间', 'time'),
              ],
            }),
          ],
          variables: ['id', 'version'],
        },
        name => {
          // The save raises the version to 2 on the service, yet the page takes in just the values
          // named in answered. The rest it has to find out by reading again.
          if (name === 'save') offer = { ...offer, place: '东门', version: '2' }
          return offer
        },
      )
      await open('/paasrend/app')
      await expect(field(page, '时间')).toHaveValue('8:00')
      await field(page, '地点').fill('东门')
      await press(page, '保存')
      await expectToast(page, '已保存')
      if (isRead) {
        // Here the version has been raised again before the next offer comes, so the page first
        // reads the saved offer a once more.
        offer = { ...offer, version: '3' }
        await lookAtHelp(page)
      }
      // The next offer starts at version 1 again, lower than what the page holds, so the version
      // cannot tell which is newer. All four values have to be replaced together; b with version 2
      // or with 东门 would be a mix of two offers.
      offer = { id: 'b', version: '1', place: '北门', time: '9:00' }
      await lookAtHelp(page)
      await expect(field(page, '时间')).toHaveValue('9:00')
      await expect(field(page, '地点')).toHaveValue('北门')
      await press(page, '保存')
      await expect
        .poll(() => lastOf(service, 'save'))
        .toBe('save {"id":"b","version":"1","place":"北门","time":"9:00"}')
    })

test('the next month can be handed in, though the last one was answered with its state alone', async ({
  page,
  open,
  install,
}) => {
  let round = { id: 'a', state: '未交', done: 0 }
  // The pair of eq with hide and notEq with show makes the button follow the state both ways. With
  // the first alone, a button hidden for round a would stay hidden for round b.
  const shown = (operator: string, value: string) => ({
    conditionGroup: when([[variable, 'state'], operator, '已交']),
    actions: [view('提交', value)],
  })
  await install(
    {
      nodes: [
        words(
          'round',
          `${tag('轮', variable, 'id')}${tag('态', variable, 'state')}，抄了${tag('数', variable, 'done')}块。`,
        ),
        input('读数'),
        button(
          '提交',
          call('post', 'submit', {
            ...sends(from('id', [variable, 'id']), from('reading', [component, '读数'])),
            outputParams: [takes('state')],
            returnActions: { success: [view('提交', 'hide'), tip('已提交')] },
          }),
        ),
      ],
      created: [
        call('get', 'round', { outputParams: ['id', 'state', 'done'].map(takes) }),
        shown('eq', 'hide'),
        shown('notEq', 'show'),
      ],
      variables: ['id', 'state', 'done'],
    },
    name => {
      // The submit changes state and done, but the page takes in the state alone. The count of 1
      // therefore reaches the screen with the read after the look at the help.
      if (name === 'submit') round = { ...round, state: '已交', done: 1 }
      return round
    },
  )
  await open('/paasrend/app')
  await expect(page.getByText('a未交，抄了0块。')).toBeVisible()
  await field(page, '读数').fill('110')
  await press(page, '提交')
  await expectToast(page, '已提交')
  await lookAtHelp(page)
  await expect(page.getByText('a已交，抄了1块。')).toBeVisible()
  round = { id: 'b', state: '未交', done: 0 }
  await lookAtHelp(page)
  await expect(page.getByText('b未交，抄了0块。')).toBeVisible()
  await expect(page.getByRole('button', { name: '提交' })).toBeVisible()
})

test('the next ticket comes, or the member is asked, though a message was begun and the save has answered a state', async ({
  page,
  open,
  install,
}) => {
  let ticket = { id: '1', state: '待办' }
  const id = from('id', [variable, 'id'])
  await install(
    {
      nodes: [
        words('ticket', `单${tag('号', variable, 'id')}${tag('态', variable, 'state')}。`),
        input('留言'),
        button('发送', call('post', 'message', sends(id, from('text', [component, '留言'])))),
        button('完成', call('post', 'done', { ...sends(id), outputParams: [takes('state')] })),
      ],
      created: [call('get', 'ticket', { outputParams: ['id', 'state'].map(takes) })],
      variables: ['id', 'state'],
    },
    name => (name === 'done' ? { id: '1', state: '完成' } : ticket),
  )
  await open('/paasrend/app')
  await expect(page.getByText('单1待办。')).toBeVisible()
  // Begun and not sent, so it is still a draft when ticket 2 arrives. The page shows the new
  // ticket and asks about the draft at the same time.
  await field(page, '留言').fill('几点')
  await press(page, '完成')
  await expect(page.getByText('单1完成。')).toBeVisible()
  ticket = { id: '2', state: '待办' }
  await lookAtHelp(page)
  await expect(page.getByRole('dialog').filter({ hasText: '页面内容已更新' })).toBeVisible()
  await expect(page.getByText('单2待办。')).toBeVisible()
})

for (const [whose, next] of Object.entries({
  'the next shift': { id: 'b', plan: 400, made: '' },
  'a shift that the foreman has corrected': { id: 'a', plan: 500, made: '150' },
}))
  for (const isSent of [true, false])
    test(`what is left to make is calculated for ${whose}${isSent ? ' and sent' : ''}`, async ({
      page,
      open,
      install,
    }) => {
      let shift = { id: 'a', version: 1, plan: 500, made: '' }
      // Runs after the first read, which brings the plan, and again when the field is left. With a
      // plan of 500 and nothing made it gives 500.
      const left = calculates([variable, 'left'], '计划-产量', {
        计划: [variable, 'plan'],
        产量: [component, '产量'],
      })
      const body = [
        from('id', [variable, 'id']),
        from('version', [variable, 'version']),
        ...(isSent ? [from('left', [variable, 'left'])] : []),
        from('made', [component, '产量']),
      ]
      const service = await install(
        {
          nodes: [
            words('left', `还差${tag('差', variable, 'left')}。`),
            { ...input('产量'), actionModel: { actionData: [{ eventType: 'blur', actions: [left] }] } },
            button('保存', call('post', 'save', { ...sends(...body), outputParams: [takes('version')] })),
          ],
          created: [
            call('get', 'shift', {
              outputParams: [...['id', 'version', 'plan'].map(takes), toField('产量', 'made')],
            }),
            left,
          ],
          variables: ['id', 'version', 'plan', 'left'],
        },
        name => {
          if (name === 'save') shift = { ...shift, made: '120', version: 2 }
          return shift
        },
      )
      await open('/paasrend/app')
      await expect(page.getByText('还差500。')).toBeVisible()
      await field(page, '产量').fill('120')
      await press(page, '保存')
      // Builds the request as text: version and left travel as strings, and spreading false adds
      // no key where left is not sent.
      const sent = (id: string, version: number, left: number, made: string) =>
        `save ${JSON.stringify({ id, version: String(version), ...(isSent && { left: String(left) }), made })}`
      // Pressing the button takes the focus from the field, so the calculation runs before the
      // save and 500 - 120 = 380 is sent.
      await expect.poll(() => lastOf(service, 'save')).toBe(sent('a', 1, 380, '120'))
      shift = { ...next, version: 3 }
      await lookAtHelp(page)
      await expect(field(page, '产量')).toHaveValue(next.made)
      // An empty field counts as 0: the next shift lacks 400 - 0 = 400, the corrected one 500 -
      // 150 = 350.
      const rest = next.plan - Number(next.made)
      await expect(page.getByText(`还差${rest}。`)).toBeVisible()
      await press(page, '保存')
      await expect.poll(() => lastOf(service, 'save')).toBe(sent(next.id, 3, rest, next.made))
    })
