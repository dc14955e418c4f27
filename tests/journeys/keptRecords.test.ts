import type { Page } from '@playwright/test'
import { expect, signInByHand, test } from './fixture'

type Form = (value: unknown) => unknown

const inner = (value: unknown, form: Form) =>
  value && typeof value === 'object'
    ? Object.fromEntries(Object.entries(value).map(([key, part]) => [key, form(part)]))
    : null

/** What may lie on a phone in place of a record, as JSON text. */
const forms: [name: string, Form][] = [
  ['null', () => null],
  ['an empty text', () => ''],
  ['a number', () => 5],
  ['a record without its fields', value => inner(value, () => null)],
  ['a record without its inner ones', value => inner(value, part => (typeof part === 'object' ? {} : part))],
]

/** What other visits leave: downloads, study and texts that wait for a network. */
const others = {
  downloadInfo: { a: { userId: 'member-01', parentId: 'member-01course-01', childId: '1', status: 11 } },
  offlineCourseInfo: { 'member-01': '{"course-01":"{}"}' },
  'member-01_unsent': { 'a b': { action: 'a', mark: 'b', work: { id: '1' } } },
  'member-01_texts': { 'comment/1': { text: 'a' } },
  'lkh-cache a': { until: 9e15, value: { status: 200, body: {} } },
}

const stored = (page: Page) => page.evaluate(() => ({ ...localStorage }))
const parsed = (text: string) => {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

/** Records of the server: its next answer writes them anew. */
const ofServer = [
  'localStorage_cache_user_data',
  'skinPeeler',
  'COURSE_WATERMAKING',
  'CURRENCY_RULE_CONFIG',
  'KNOWLEDGE_OPERATION_PAY_CONFIG',
]

test.describe('the client starts, and the server puts right what lies on the phone', () => {
  for (const [name, form] of forms)
    test(name, async ({ page, open, inShell }) => {
      const errors: string[] = []
      page.on('pageerror', error => errors.push(error.message))
      await inShell()
      await open('/login')
      await signInByHand(page)
      const records = () => stored(page).then(all => ofServer.map(key => parsed(all[key] ?? '')))
      await expect.poll(async () => (await records()).every(Boolean)).toBe(true)
      const before = await records()

      const all = { ...(await stored(page)), ...others }
      // The page that is left may still write: another one of the site does not.
      await page.goto('/media/brand/logo.svg')
      await page.evaluate(
        texts => texts.forEach(([key, text]) => localStorage.setItem(key!, text!)),
        Object.entries(all).map(([key, value]) => [
          key,
          JSON.stringify(form(typeof value === 'string' ? parsed(value) : value)),
        ]),
      )
      await open('/home')
      await expect(page.getByText('进入车间前的安全必修课').first()).toBeVisible()
      await expect.poll(records).toEqual(before)
      expect(errors).toEqual([])
    })
})
