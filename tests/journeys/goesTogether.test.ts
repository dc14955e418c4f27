import {
  cards,
  component,
  fixed,
  from,
  loopItem,
  set,
  tag,
  to,
  variable,
} from '../../platform/data/lowcode/build'
import { expect, expectToast } from './fixture'
import { field, lookAtHelp, pull, test } from './support/applications'
import { asks, button, call, input, lastOf, records, sends, takes, tip, words } from './support/runs'

/** What goes out together belongs together, after a look at another page or a pull. */

test('the next task comes with its own version, however slow that is', async ({ page, open, install }) => {
  let task = 't1'
  const id = from('id', [variable, 'id'])
  const agree = sends(id, from('version', [variable, 'version']))
  const service = await install(
    {
      nodes: [
        words('task', `任务${tag('号', variable, 'id')}，版本${tag('版', variable, 'version')}。`),
        button('同意', call('post', 'agree', agree)),
      ],
      created: [
        call('get', 'task', { outputParams: [takes('id')] }),
        call('get', 'version', { ...asks('get', id), outputParams: [takes('version')] }),
      ],
      variables: ['id', 'version'],
    },
    name => (name === 'task' ? { id: task } : { version: name.slice(-2) }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('任务t1，版本t1。')).toBeVisible()
  task = 't2'
  const late = service.hold('versiont2')
  await lookAtHelp(page)
  // What has come is shown every two seconds.
  await expect(page.getByText('任务t2')).toBeVisible()
  await page.getByRole('button', { name: '同意' }).click()
  late()
  await expect.poll(() => lastOf(service, 'agree')).toBe('agree {"id":"t2","version":"t2"}')
})

test('the sum of an order is that of its rows', async ({ page, open, install }) => {
  let goods = ['笔']
  const order = sends(
    from('sum', [variable, 'sum']),
    from('note', [component, '备注']),
    from('rows', [component, 'list', 'data'], 'ARRAY'),
  )
  const service = await install(
    {
      nodes: [
        words('sum', `合计${tag('计', variable, 'sum')}元。`),
        input('备注'),
        cards('list', [words('row', `行${tag('名称', loopItem, 'name')}。`)], {
          ...records('list'),
          responseConfig: [to([variable, 'sum'], ['sum'])],
        }),
        button('下单', call('post', 'order', order)),
      ],
      variables: ['sum'],
    },
    () => ({ code: 0, data: goods.map(name => ({ id: name, name })), sum: goods.length * 100 }),
  )
  await open('/paasrend/app')
  await expect(page.getByText('合计100元。')).toBeVisible()
  await field(page, '备注').fill('急')
  goods = ['笔', '纸']
  await lookAtHelp(page)
  await expect(page.getByText('合计200元。')).toBeVisible()
  await page.getByRole('button', { name: '下单' }).click()
  await expect.poll(() => lastOf(service, 'order')).toContain('"name":"纸"')
})

for (const [way, again] of Object.entries({ look: lookAtHelp, pull }))
  test(`a reading that was saved in its card goes out with the whole round after a ${way}`, async ({
    page,
    open,
    install,
  }) => {
    const save = sends(from('id', [loopItem, 'id']), from('value', [loopItem, '读数']))
    const card = [
      words('name', `行${tag('名称', loopItem, 'name')}`),
      input('读数'),
      button('存', call('post', 'one', { ...save, returnActions: { success: [tip('已存')] } })),
    ]
    const finish = call('post', 'all', sends(from('rows', [component, 'list', 'data'], 'ARRAY')))
    const service = await install(
      { nodes: [cards('list', card, records('list')), button('完成', finish)] },
      name => (name === 'list' ? [{ id: 'a', name: '水泵' }] : {}),
    )
    await open('/paasrend/app')
    await field(page, '读数').fill('11')
    await page.getByRole('button', { name: '存' }).click()
    await expectToast(page, '已存')
    await again(page)
    await page.getByRole('button', { name: '完成' }).click()
    await expect
      .poll(() => lastOf(service, 'all'))
      .toBe('all {"rows":[{"id":"a","name":"水泵","读数":"11"}]}')
  })

test('a field that was emptied after sending stays so', async ({ page, open, install }) => {
  const success = [tip('已报销'), set(fixed([component, '车费'], '0'))]
  const expense = { ...sends(from('fare', [component, '车费'])), returnActions: { success } }
  const read = call('get', 'fare', { outputParams: [to([component, '车费'], ['data', 'fare'])] })
  await install(
    { nodes: [input('车费'), button('报销', call('post', 'expense', expense))], created: [read] },
    () => ({
      fare: '5',
    }),
  )
  await open('/paasrend/app')
  await expect(field(page, '车费')).toHaveValue('5')
  await field(page, '车费').fill('100')
  await page.getByRole('button', { name: '报销' }).click()
  await expectToast(page, '已报销')
  await lookAtHelp(page)
  await expect(field(page, '车费')).toHaveValue('0')
})
