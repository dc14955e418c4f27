/*
 * Checks the muting rule and the item data of approvals against answers that an interceptor gives
 * in place of the network. Each test fills `answers` itself, and can turn a failing path into a
 * refusal through `refusals`.
 */
import { afterEach, beforeEach, expect, it } from 'vitest'
import { approvedItemAPI, type Approval } from '@/api/approvals'
import { systemAPI } from '@/api/system'
import { getApprovedApi, withItem } from './approvals'
import { http } from '../http/client'
import { toResponse } from '../http/response'
import { forbiddenKeyApi } from './muting'

/** What the services answer, by path; a path without an answer fails. */
let answers: Record<string, unknown>
let refusals: Record<string, object>
beforeEach(() => {
  refusals = {}
  // This doesn't call the next handler, so no request leaves the test. Each path gets 200 from
  // `answers`, else 403 from `refusals`, else 500.
  http.interceptors.push(async ({ url }) => {
    if (url in answers) return toResponse(200, '', answers[url])
    throw toResponse(url in refusals ? 403 : 500, '', refusals[url] ?? {})
  })
})
afterEach(() => void http.interceptors.pop())

it.each([
  [
    { open: 1, modules: ['7'], showHistory: 0 },
    { estoppelBool: true, showHistory: false },
  ],
  [{ open: 1, modules: [1] }, { showHistory: true }],
  [{ open: 0, modules: [7], showHistory: 0 }, { showHistory: true }],
  [undefined, { showHistory: true }],
])('mutes Q&A posts by %o', async (rule, muting) => {
  answers = { [systemAPI.forbidden]: { value: rule && JSON.stringify(rule) } }
  expect(await forbiddenKeyApi(7)).toMatchObject(muting)
  // `toMatchObject` ignores extra keys, so an `estoppelBool` that shouldn't be there needs its own
  // check.
  expect('estoppelBool' in (await forbiddenKeyApi(7))).toBe('estoppelBool' in muting)
})

it('says what waiting approvals are about', async () => {
  // The part before the underscore is the item's id: `c1_9` asks for `c1`. No service knows `x`,
  // so its row stays as it came.
  const items = [{ businessId: 'c1_9' }, { businessId: 'l1_9' }, { businessId: 'x_9' }]
  const organization = { name: '总部' }
  answers = {
    [systemAPI.studentApprovedRecord]: { items, recordCount: 3 },
    [approvedItemAPI.courses]: [{ id: 'c1', name: 'Course', organization, approvalType: 1 }, null, null],
    [approvedItemAPI.vhallLives]: [],
    [approvedItemAPI.lives]: [{ id: 'l1', subject: 'Live', approvalType: 2 }],
  }
  const { items: approvals } = await getApprovedApi({ type: 'unApproved' })
  expect(approvals).toEqual([
    { businessId: 'c1_9', organizationName: '总部', approvalContent: 'Course', approvalType: 1 },
    { businessId: 'l1_9', organizationName: undefined, approvalContent: 'Live', approvalType: 2 },
    { businessId: 'x_9' },
  ])

  // Rows show without it; whoever decides has to know.
  delete answers[approvedItemAPI.lives]
  const withoutLives = await getApprovedApi({ type: 'unApproved' })
  const names = withoutLives.items.map(({ approvalContent }) => approvalContent)
  expect(names).toEqual(['Course', undefined, undefined])
  const [course] = items as Approval[]
  // The 500 for the lives is no refusal, so `withItem` rejects although the course was found. With
  // the 403 below, that service is skipped instead.
  await expect(withItem(course!)).rejects.toMatchObject({ status: 500 })
  refusals = { [approvedItemAPI.lives]: { errorCode: 80100 } }
  expect(await withItem(course!)).toMatchObject({ approvalContent: 'Course' })
})
