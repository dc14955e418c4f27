import { component, fixed, from, set, tag, to, variable, when } from '../../platform/data/lowcode/build'
import { expect, expectToast } from './fixture'
import { field, lookAtHelp, test } from './support/applications'
import { button, call, input, sends, tip, words } from './support/runs'

/** What a configured page keeps when it is seen again and some of its requests fail. */

const takes = (code: string) => to([variable, code], ['data', code])

test('a request that fails keeps only what it has brought itself', async ({ page, open, install }) => {
  const application = {
    nodes: [
      words(
        'coupon',
        `券${tag('数', variable, 'left')}张${tag('示', variable, 'hint')}，${tag('天', variable, 'sky')}。`,
      ),
      button('预订', call('post', 'book')),
      button('下单', call('post', 'order')),
    ],
    created: [
      call('get', 'coupon', { outputParams: [takes('left')] }),
      {
        conditionGroup: when([[variable, 'left'], 'eq', '1']),
        actions: [set(fixed([variable, 'hint'], '可用')), { type: 'setView', target: '预订', value: 'hide' }],
      },
      call('get', 'weather', {
        outputParams: [takes('sky')],
        returnActions: { success: [{ type: 'setView', target: '下单', value: 'hide' }] },
      }),
    ],
    variables: ['left', 'hint', 'sky'],
  }
  let left = '1'
  await install(application, name => (name === 'weather' && left === '0' ? 500 : { left, sky: '晴' }))
  await open('/paasrend/app')
  await expect(page.getByText('券1张可用，晴。')).toBeVisible()
  left = '0'
  await lookAtHelp(page)
  await expect(page.getByText('券0张，晴。')).toBeVisible()
  await expect(page.getByRole('button', { name: '预订' })).toBeVisible()
  await expect(page.getByRole('button', { name: '下单' })).toBeHidden()
})

test('what comes after a failed request is kept if the page then stops', async ({ page, open, install }) => {
  const application = {
    nodes: [words('state', `${tag('称', variable, 'name')}，${tag('天', variable, 'sky')}。`)],
    created: [
      call('get', 'me', {
        outputParams: [takes('name')],
        returnActions: { fail: [{ type: 'stopActions' }] },
      }),
      call('get', 'weather', { outputParams: [takes('sky')] }),
    ],
    variables: ['name', 'sky'],
  }
  let isLost = false
  await install(application, () => (isLost ? 500 : { name: '王芳', sky: '晴' }))
  await open('/paasrend/app')
  await expect(page.getByText('王芳，晴。')).toBeVisible()
  isLost = true
  await lookAtHelp(page)
  await expect(page.getByText('王芳，晴。')).toBeVisible()
})

test('a task that is done goes if the service says that there is none', async ({ page, open, install }) => {
  const id = from('id', [variable, 'id'])
  const application = {
    nodes: [
      words('id', `任务${tag('号', variable, 'id')}。`),
      input('意见'),
      button('同意', call('post', 'agree', sends(id, from('note', [component, '意见']))), tip('已同意')),
    ],
    created: [set(fixed([variable, 'id'], '')), call('get', 'task', { outputParams: [takes('id')] })],
    variables: ['id'],
  }
  let answer: object | number = { id: 't1' }
  await install(application, () => answer)
  await open('/paasrend/app')
  await expect(page.getByText('任务t1。')).toBeVisible()
  await field(page, '意见').fill('好')
  await page.getByRole('button', { name: '同意' }).click()
  await expectToast(page, '已同意')
  // The line is lost for a moment.
  answer = 500
  await lookAtHelp(page)
  await expect(page.getByText('任务t1。')).toBeVisible()
  answer = { code: 404, message: '暂无任务' }
  await lookAtHelp(page)
  await expect(page.getByText('任务。')).toBeVisible()
})
