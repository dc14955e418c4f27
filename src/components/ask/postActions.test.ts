/*
 * Runs the community's actions and store requests against a served platform whose next reply to a
 * path can be set with `answerNext`. The tests share one client, started before the first and
 * closed after the last, so changes to its data can carry over.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { askBarAPI, askExpertAPI, type AskTopic } from '@/api/askBar'
import { entryOfPost } from '@/store/ask/entries'
import { serveClient } from '../../../tests/servedClient'
import { toggleTopic } from './followTopic'
import { reopenPost, toggleFollow, toggleLike } from './postActions'
import { pathWith } from '@/commons/http/pathWith'

let client: Awaited<ReturnType<typeof serveClient>>
beforeAll(async () => {
  client = await serveClient()
})
afterAll(() => client.platform.close())

/**
 * Loads the first post with `auditStatus` 1 through the store; without such a post the
 * destructuring throws.
 */
async function openPost() {
  const { id } = client.platform.data.ask.posts.all().find(({ auditStatus }) => auditStatus === 1)!
  return entryOfPost(await client.store.dispatch('getQuestionDetailsUrl', { id }))
}

test('what the platform refuses in a reply changes nothing', async () => {
  const { answerNext } = client.platform.data
  const entry = await openPost()
  // Set by hand, so that the check below proves that the refused request left the 1 in place.
  entry.question.status = 1
  const reopened: string = pathWith(askBarAPI.askActionSomeOneMessageUrl, { id: entry.businessId })
  answerNext(reopened, false, 'PUT')
  expect(await reopenPost(entry)).toBe(false)
  expect(entry.question.status).toBe(1)

  for (const [toggle, path, mark] of [
    [toggleLike, askBarAPI.praise, 'praise'],
    [toggleFollow, askBarAPI.follow, 'attention'],
  ] as const) {
    // Only an existing mark can be deleted, so an entry without one gets it first.
    if (!entry[mark].id) await toggle(entry)
    const { id } = entry[mark]
    // Both forms of refusal must return false and keep the id. The toggle after the loop has no
    // prepared reply and gets through, which clears the id.
    for (const refusal of [false, { result: 0 }]) {
      answerNext(`${path}/${id}`, refusal, 'DELETE')
      expect(await toggle(entry)).toBe(false)
      expect(entry[mark].id).toBe(id)
    }
    expect(await toggle(entry)).toBe(true)
    expect(entry[mark].id).toBeNull()
  }
})

test('a topic stays followed until the platform lets it go', async () => {
  // With `attention` null the first toggle follows. The copy keeps the new `attention` off the
  // platform's own record.
  const topic = { ...client.platform.data.ask.topics.all()[0]!, attention: null } as unknown as AskTopic
  await toggleTopic(topic)
  const { id } = topic.attention!
  client.platform.data.answerNext(`${askBarAPI.follow}/${id}`, { result: 0 }, 'DELETE')
  await toggleTopic(topic)
  // `toggleTopic` logs a failure instead of throwing it, so only the id can show the refusal.
  expect(topic.attention!.id).toBe(id)
  await toggleTopic(topic)
  expect(topic.attention!.id).toBeNull()
})

test('experts above a feed come as a list or as a page', async () => {
  const { answerNext } = client.platform.data
  const experts = [{ id: 'expert-1' }]
  for (const reply of [experts, { items: experts, recordCount: 1 }]) {
    answerNext(askExpertAPI.strip, reply)
    expect(await client.store.dispatch('activeExpert', { start: 0, size: 9 })).toEqual(experts)
  }
})

test('what an expert has answered and written counts as passed, and has its text', async () => {
  // The row has no `auditStatus`, yet both results below must carry 1. An answer comes out as
  // `businessType` 4, while the post's `type` 2 becomes its `businessType`.
  const row = { id: 'a-1', content: '好', praiseNum: 0, createTime: 1 }
  const question = { id: 'q-1', type: 1, title: '怎样学得更快？' }
  const { answerNext } = client.platform.data
  const answers = { items: [{ ...row, contentText: '好', replyNum: 0, question }], recordCount: 1 }
  answerNext(askExpertAPI.discuss, answers as never)
  const posts = { items: [{ ...row, type: 2, title: '笔记', contentTxt: '好' }], recordCount: 1 }
  answerNext(askExpertAPI.articles, posts as never)
  const asked = { id: 'member-02', start: 0, pageSize: 10 }
  expect((await client.store.dispatch('getExpertActive', asked)).items).toMatchObject([
    { businessType: 4, question, discuss: { contentText: '好', auditStatus: 1 } },
  ])
  expect((await client.store.dispatch('getExpertArticles', asked)).items).toMatchObject([
    { businessType: 2, question: { contentTxt: '好', auditStatus: 1 } },
  ])
})

test('the lists of own answers show plain rows as entries', async () => {
  const given = { id: 'a-1', questionId: 'q-1', content: '好', contentText: '好', replyNum: 0, praiseNum: 2 }
  const answer = { ...given, createTime: 1, auditStatus: 1 as const }
  const question = { id: 'q-1', type: 1 as const, title: '怎样学得更快？' }
  // Differs from the first answer in its id and in `accuseStatus` 1, which must keep it out of the
  // list.
  const hidden = { ...answer, id: 'a-2', accuseStatus: 1 as const, question }
  client.platform.data.answerNext(askBarAPI.myAnswers, {
    items: [{ ...answer, question }, hidden],
    recordCount: 2,
  })
  const { items } = await client.store.dispatch('getFollowMyAnswerDatas', { page: 1, pageSize: 10 })
  // `toMatchObject` also compares the length of arrays, so a second entry would fail here.
  // `praise.id` is null despite two likes: the count does not say that the member gave one.
  expect(items).toMatchObject([
    { businessId: 'a-1', businessType: 4, question, discuss: answer, praise: { id: null } },
  ])
})
