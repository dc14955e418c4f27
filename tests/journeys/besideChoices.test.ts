/*
 * Checks what becomes of a typed level or note when the member picks another part of the river, or
 * the same one again. The `river` fixture installs one configured page, waits until it shows the
 * whole river and hands its service to the tests, which read the last request from it. A choice
 * goes out as an id with the page's reads, and the answers depend on it.
 */
import { cards, component, from, loopItem, tag, variable } from '../../platform/data/lowcode/build'
import { expect } from './fixture'
import { field, press, test as base } from './support/applications'
import { choose, choosing, picked, toChoose } from './support/choosing'
import {
  asks,
  button,
  call,
  input,
  lastOf,
  records,
  sends,
  takes,
  toField,
  words,
  type serve,
} from './support/runs'

/** A river in stretches, which are chosen on the next page: a stretch has its usual level, and its problems as cards. */
const test = base.extend<{ river: Awaited<ReturnType<typeof serve>> }>({
  river: async ({ page, open, install }, use) => {
    const count = from('count', [variable, 'count'])
    const read = { outputParams: [toField('水位', 'level'), takes('count')] }
    const end = sends(from('id', [loopItem, 'id']), from('how', [loopItem, '处理']))
    const service = await install(
      {
        nodes: [
          words('count', `还有${tag('数', variable, 'count')}处。`),
          input('水位'),
          button('报告', call('post', 'report', sends(count, from('level', [component, '水位'])))),
          toChoose,
          cards(
            'problems',
            [
              words('problem', `漂浮物${tag('号', loopItem, 'id')}`),
              input('处理'),
              button('销项', call('post', 'end', end)),
            ],
            { ...records('problems'), paramsConfig: { query: [from('id', picked)] } },
          ),
        ],
        created: [call('get', 'stretch', { ...asks('get', from('id', picked)), ...read })],
        variables: ['count'],
        ...choosing,
      },
      name => {
        // A name that ends in 甲 or 乙 asks for one stretch, with level 2.1 and one problem; other
        // names get the whole river, with 1.5 and two. Problem a is in both answers.
        const isPart = /[甲乙]$/.test(name)
        if (name.startsWith('problems')) return (isPart ? ['a'] : ['a', 'b']).map(id => ({ id }))
        return isPart ? { level: '2.1', count: 1 } : { level: '1.5', count: 2 }
      },
    )
    await open('/paasrend/app')
    await expect(page.getByText('还有2处。')).toBeVisible()
    await use(service)
  },
})

test('who chooses the same stretch again keeps the level that they have measured there', async ({
  page,
  river,
}) => {
  await choose(page, '甲')
  await expect(field(page, '水位')).toHaveValue('2.1')
  await field(page, '水位').fill('3')
  await choose(page, '甲')
  await press(page, '报告')
  await expect.poll(() => lastOf(river, 'report')).toBe('report {"count":"1","level":"3"}')
})

test('text in a card stays if the card belongs to the chosen stretch', async ({ page, river }) => {
  await field(page, '处理').first().fill('捞了')
  await choose(page, '甲')
  // One card is left of two: b has gone, and a keeps the text typed before the choice.
  await expect(page.getByText('漂浮物')).toHaveCount(1)
  await press(page, '销项')
  await expect.poll(() => lastOf(river, 'end')).toBe('end {"id":"a","how":"捞了"}')
})

test('who goes back to all stretches reports on all of them, with the level that they have measured', async ({
  page,
  river,
}) => {
  await choose(page, '甲')
  await field(page, '水位').fill('3')
  await choose(page, '全部')
  await expect(page.getByText('还有2处。')).toBeVisible()
  await press(page, '报告')
  // The count is read anew for the whole river, 2, while the typed 3 outlives both the choice and
  // the usual level of 1.5.
  await expect.poll(() => lastOf(river, 'report')).toBe('report {"count":"2","level":"3"}')
})

test('another stretch brings its own level, though it is as usual as the last one', async ({
  page,
  river,
}) => {
  await choose(page, '甲')
  await field(page, '水位').fill('3')
  await choose(page, '乙')
  // Both stretches answer 2.1, so comparing the answers would show no change; the new choice
  // itself has to replace the typed 3.
  await expect(field(page, '水位')).toHaveValue('2.1')
  await press(page, '报告')
  await expect.poll(() => lastOf(river, 'report')).toBe('report {"count":"1","level":"2.1"}')
})
