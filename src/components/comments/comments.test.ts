/*
 * Mounts the comment components against a served client and checks both what they show and what
 * its platform stores. Before each test the language is loaded and a new client served; `show`
 * then mounts one component with that client's store and keeps the app for the clean-up. Each test
 * must therefore call `show`, or `afterEach` has no app of its own to unmount.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createApp, h, nextTick, type App, type Component } from 'vue'
import type { CommentItem } from '@/api/comments'
import { catalogue, t, useLanguage } from '@/commons/texts/i18n'
import { toast } from '@/commons/feedback/toast'
import { validators } from '@/commons/formats/validators'
import { serveClient } from '../../../tests/servedClient'
import CComment from './CComment.vue'
import CCommitComment from './CCommitComment.vue'
import CommentRow from './CommentRow.vue'
import TipoffComment from './TipoffComment.vue'

// Vitest lifts these mocks above the imports, so the components get them too.
vi.mock('@/commons/feedback/toast', () => ({ toast: vi.fn() }))
// `show` installs no router, so `useRoute` is replaced and the rest of the module kept.
vi.mock('vue-router', async original => ({ ...(await original<object>()), useRoute: () => ({ name: '' }) }))

let client: Awaited<ReturnType<typeof serveClient>>
let app: App
beforeEach(async () => {
  await useLanguage('zh_cn')
  client = await serveClient()
})
afterEach(async () => {
  // Unmounted first, so that no component outlives the platform it talks to.
  app.unmount()
  await client.platform.close()
})

function show(component: Component, props: object) {
  const host = document.body.appendChild(document.createElement('div'))
  app = createApp({ render: () => h(component, props) }).use(catalogue)
  app.use(client.store as never).mount(host)
  return host
}
const item = {
  businessId: 'course-01',
  businessType: 1,
  title: 'Safety',
  forbiddenObj: { showHistory: true },
}
const lastToast = () => vi.mocked(toast).mock.lastCall?.[0]

async function type(field: HTMLTextAreaElement, text: string) {
  field.value = text
  // Setting `value` from code fires no event, so the component would not notice the text.
  field.dispatchEvent(new Event('input'))
  await nextTick()
}

test('a double tap gives one praise, and takes back one', async () => {
  const host = show(CComment, item)
  // The marks appear only after loading; the third pressable one is the praise.
  const mark = await vi.waitUntil(() => host.querySelectorAll<HTMLElement>('[aria-pressed]')[2])
  const { praises } = client.platform.data.comments
  const count = () => Number(mark.textContent)
  const [before, stored] = [count(), praises.all().length]
  // Both clicks of a pair come before any reply. The first pair must add exactly one, the second
  // take exactly that one away.
  for (const more of [1, 0]) {
    mark.click()
    mark.click()
    await vi.waitUntil(() => count() === before + more)
    expect(praises.all()).toHaveLength(stored + more)
  }
})

// The words are functions because this table is built before `beforeEach` has loaded the language.
// The last column is what stays in the field: blank text is cleared, refused text is kept for
// correction.
test.each([
  ['  \n', () => t('lkh.202407'), ''],
  ['x'.repeat(3001), () => t('lkh.202408'), 'x'.repeat(3001)],
  ['Well done 👍', () => validators.checkEmoji.message, 'Well done 👍'],
])('the bar refuses %j', async (text, words, left) => {
  const field = show(CCommitComment, item).querySelector('textarea')!
  await type(field, text)
  field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }))
  await nextTick()
  expect([lastToast(), field.value]).toEqual([words(), left])
})

test('Enter sends a comment, but not while a word is being composed', async () => {
  const field = show(CCommitComment, item).querySelector('textarea')!
  const mine = () => client.platform.data.comments.comments.where({ content: '谢谢' })
  await type(field, '谢谢')
  // The composing Enter must send nothing. The next two follow without a pause, so the single
  // stored comment also shows that a repeated Enter is ignored.
  field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', isComposing: true }))
  field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }))
  field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }))
  await vi.waitUntil(() => !field.value)
  expect(mine()).toMatchObject([{ businessId: 'course-01', businessType: 1, title: 'Safety' }])
})

// Five characters fit, and a sixth cuts the name to five and dots. With a count of 2, one loaded
// reply still shows 2, but three show 3.
test.each([
  [{ memberName: '五个字名字', commentCount: 2, replies: [{}] }, ['五个字名字', '2']],
  [{ memberName: '六个字的名字', commentCount: 2, replies: [{}, {}, {}] }, ['六个字的名...', '3']],
])('a row tells its author and its replies', (comment, [name, count]) => {
  const remark = { content: 'Hi', ...comment } as CommentItem
  const host = show(CommentRow, { remark })
  expect(host.querySelector('b')!.textContent).toBe(name)
  expect(host.querySelector('footer')!.lastElementChild!.textContent).toBe(count)
})

test('a report needs a reason and a note, and says where the comment stands', async () => {
  const changeVisible = vi.fn()
  const options = {
    businessId: 'match-1',
    businessName: 'Match',
    businessType: 9,
    commentId: 'comment-1',
    ext: 0,
  }
  show(TipoffComment, { visible: true, options, onChangeVisible: changeVisible })
  await nextTick()
  // Sought in the whole document, so it is found wherever the component puts it.
  const dialog = document.querySelector('.report')!
  const submit = async () => {
    dialog.querySelector<HTMLElement>('.submit')!.click()
    await nextTick()
    return (lastToast() as { message?: string } | undefined)?.message
  }
  const note = dialog.querySelector('textarea')!
  // The note is already too long here, yet the missing reason is reported first.
  await type(note, 'x'.repeat(1001))
  expect(await submit()).toBe(t('lkh.1065585'))
  dialog.querySelectorAll<HTMLElement>('[role=radio]')[1]!.click()
  expect(await submit()).toBe('补充说明最多 1000 字')
  // A blank note counts as none.
  await type(note, ' ')
  expect(await submit()).toBe(t('lkh.1065586'))
  await type(note, 'Rude')
  await submit()
  await vi.waitUntil(() => changeVisible.mock.calls.length)
  // The second reason is stored as type "2", and the numbers 9 and 0 arrive as strings.
  expect(client.platform.data.comments.reports.all()).toMatchObject([
    {
      report: {
        type: '2',
        accuseNote: 'Rude',
        sourceId: 'match-1',
        sourceType: '9',
        id: 'comment-1',
        ext: '0',
      },
    },
  ])
})
