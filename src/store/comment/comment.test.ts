/*
 * Runs the real comment store against a served platform and compares the list on display with the
 * server's own table. Each test gets a new client and platform, so changes to data and rules do
 * not carry over. The helpers act either as the member, through store actions, or as somebody
 * else, directly in the table. The tests cover paging while comments come and go, messages to the
 * member, and replies.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Refusal } from '../../../platform/core/exchange'
import { commentAPI } from '@/api/comments'
import { t, useLanguage } from '@/commons/texts/i18n'
import { http } from '@/commons/http/client'
import { toast } from '@/commons/feedback/toast'
import { serveClient } from '../../../tests/servedClient'

// Vitest moves this call above the imports, so the store gets the mocked toast too, and lastToast
// can read what was said.
vi.mock('@/commons/feedback/toast', () => ({ toast: vi.fn() }))

const course = 'course-01'
let client: Awaited<ReturnType<typeof serveClient>>
beforeEach(async () => {
  // Fixed because one test below expects literal Chinese words.
  await useLanguage('zh_cn')
  client = await serveClient()
})
afterEach(() => client.platform.close())

/**
 * A function, as each test gets a new platform. It returns the live tables, so a test can change
 * the server's side without the client noticing.
 */
const stored = () => client.platform.data.comments
/** As the server orders them. */
const onServer = (businessId = course) =>
  stored()
    .comments.where({ businessId, auditStatus: 1 })
    .reverse()
    .sort((a, b) => (b.topStatus ?? 0) - (a.topStatus ?? 0) || b.createTime - a.createTime)
    .map(({ id }) => id)
const state = () => client.store.state.comment
const shown = () => state().commentList.map(({ id }) => id)

/**
 * With reload the list begins again at its first page; readOn leaves it out to get the next one.
 */
const start = (businessId = course) => client.store.dispatch('getCommentList', { businessId, reload: true })
const readOn = () => client.store.dispatch('getCommentList', { businessId: course })
const post = (commentText: string, businessId = course) =>
  client.store.dispatch('judgeComment', { commentText, businessId, businessType: 1 })
/**
 * The place is looked up in the list on display at the moment of the call, so after a post it
 * counts the new comment too.
 */
const remove = (place: number) => client.store.dispatch('delComment', shown()[place]!)

/** The newest words of the client to the member. */
const lastToast = () => {
  const said = vi.mocked(toast).mock.lastCall![0]
  return typeof said === 'string' ? said : said.message
}

/**
 * Goes straight into the table, so the client is not told. With auditStatus 1 the comment counts
 * in onServer.
 */
function postAsAnother() {
  const comment = { businessId: course, businessType: 1, memberId: 'member-05', content: 'Me too' }
  stored().comments.insert({ ...comment, createTime: Date.now(), auditStatus: 1 })
}
const removeAsAnother = (place: number) => stored().comments.remove(onServer()[place]!)

// Each function runs after the first page has loaded and before the next ones are read. The last
// two cases start a page and a change together, so their answers can overlap.
test.each<[string, () => unknown]>([
  ['nothing happens', () => undefined],
  ['the member posts', () => post('Thanks')],
  [
    'the member posts a page full',
    async () => {
      // Nine posts are more than a page of 8, so the whole first page moves beyond its old place.
      for (let turn = 0; turn < 9; turn++) await post(`${turn}`)
    },
  ],
  ['the member deletes', () => remove(4)],
  ['the member posts and deletes', () => post('Thanks').then(() => remove(2))],
  ['another one posts', postAsAnother],
  ['another one deletes', () => removeAsAnother(3)],
  ['the member posts while a page is on its way', () => Promise.all([readOn(), post('Thanks')])],
  ['the member deletes while a page is on its way', () => Promise.all([readOn(), remove(4)])],
])('each comment shows exactly once when %s between two pages', async (_, happen) => {
  // Makes the comments of the course the member's own, because some cases delete by place. Without
  // this, a delete can be refused with status 403, as a later test shows.
  stored()
    .comments.where({ businessId: course })
    .forEach(comment => (comment.memberId = client.member.id))
  await start()
  expect(shown()).toEqual(onServer().slice(0, 8))
  await happen()
  // Four further pages are enough for the longest case: 19 comments and 9 new ones make 28, and
  // five pages hold up to 40.
  for (let turn = 0; turn < 4; turn++) await readOn()
  expect(shown()).toEqual(onServer())
})

test('a complete list asks for no further page', async () => {
  await start()
  await readOn()
  await readOn()
  // Set up only after all 19 comments are loaded (8 + 8 + 3). Another request for the list would
  // run into this refusal, so failed staying false shows that none was sent.
  client.platform.data.failNext(commentAPI.commentListUrl, new Refusal(3))
  await readOn()
  expect(state().failed).toBe(false)
  expect(shown()).toHaveLength(19)
})

test('a page that comes after another item was opened is dropped, and so is a comment', async () => {
  // Both lists are requested at once, and the item opened last has to win whichever answer comes
  // first.
  await Promise.all([start(), start('subject-01')])
  expect(shown()).toEqual(onServer('subject-01'))
  await post('For the course')
  expect(shown()).toEqual(onServer('subject-01'))
  // A dropped page must not leave the list marked as loading.
  expect(state().loading).toBe(false)
})

test('the member learns what became of a comment', async () => {
  await start()
  const before = shown()
  await post('Thanks & <b>bye</b>')
  expect(lastToast()).toBe(t('lkh.1067706'))
  // Place 2 and not 0, because topStatus is sorted before the time, and comments with a higher one
  // stay ahead.
  expect(state().commentList[2]).toMatchObject({ memberName: '林晓舟', praiseCount: 0, commentCount: 0 })
  await remove(2)
  expect(shown()).toEqual(before)

  const { rules } = client.platform.data
  // Text, preparation and expected words. The order matters: the second row sets the muting rule
  // and the third clears it again, so that only COMMENT_REVIEW is left to decide there.
  const refused: [string, () => unknown, string][] = [
    ['代刷学时找我', () => undefined, '内容包含敏感词：代刷学时'],
    ['Thanks', () => (rules.COMMENT_MUTING = { open: 1, modules: [1] }), t('lkh.105252')],
    ['Thanks', () => (rules.COMMENT_MUTING = {}), t('lkh.1065591')],
  ]
  rules.COMMENT_REVIEW = 1
  for (const [text, prepare, words] of refused) {
    prepare()
    await post(text)
    expect(lastToast()).toBe(words)
    expect(shown()).toEqual(before)
  }

  await expect(remove(0)).rejects.toMatchObject({ status: 403 })
  expect(shown()).toEqual(before)
})

test('replies go to the open comment, and are counted with it', async () => {
  await start()
  const { commit, dispatch } = client.store
  const comment = state().commentList[3]!
  // Has to come before getReplyList, which takes no payload and works on the open comment.
  commit('GET_COMMENT_INFO', comment.id)
  await dispatch('getReplyList')
  const before = comment.commentCount!
  expect(state().commentInfo.replies).toHaveLength(before)

  // A new comment moves the open one.
  await post('Thanks')
  const answer = await dispatch('commitReplyMatch', {
    commentId: comment.id,
    objectId: comment.id,
    objectType: 1,
    toMemberId: comment.memberId,
    toMemberName: comment.memberName,
    content: 'Agreed',
  })
  // Sending and showing are separate steps: the action returns the new reply, and this mutation
  // puts it into the list.
  commit('COMMIT_REPLY', answer!)
  // Searched by id, since the post above has shifted the places.
  const entry = () => state().commentList.find(({ id }) => id === comment.id)!
  expect(entry()).toMatchObject({ commentCount: before + 1, replies: { length: before + 1 } })
  await dispatch('delReply', answer!.item.id)
  expect(entry().commentCount).toBe(before)
  expect(state().commentInfo.replies).toHaveLength(before)
})

test('a reply stays though the list that was asked for before it comes later', async () => {
  await start()
  const { commit, dispatch } = client.store
  const comment = state().commentList[0]!
  commit('GET_COMMENT_INFO', comment.id)
  await dispatch('getReplyList')
  const before = state().commentInfo.replies.length
  let release = () => {}
  const isLate = new Promise<void>(resolve => (release = resolve))
  // Lets the request through first and holds back only its answer, which therefore still describes
  // the replies before the new one.
  http.interceptors.push(async (asked, next) => {
    const answer = await next(asked)
    if (asked.method === 'get' && asked.url === commentAPI.replyListUrl) await isLate
    return answer
  })
  const listed = dispatch('getReplyList')
  // Gives the server time to answer the list request before the reply is sent. Otherwise the held
  // list might already contain the reply, and the test would prove nothing.
  await new Promise(resolve => setTimeout(resolve, 200))
  const draft = { commentId: comment.id, objectId: comment.id, objectType: 1 } as const
  const to = { toMemberId: comment.memberId, toMemberName: comment.memberName! }
  commit('COMMIT_REPLY', (await dispatch('commitReplyMatch', { ...draft, ...to, content: 'Agreed' }))!)
  // Now the older list arrives, after the reply is already on display, and must not remove it.
  release()
  await listed
  // The http client is shared by the tests of this file, so the delay has to be taken out again.
  http.interceptors.pop()
  expect(state().commentInfo.replies).toHaveLength(before + 1)
})
