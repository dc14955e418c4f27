import type { Page } from '@playwright/test'
import type { servePlatform } from '../../../platform/serve'
import { expect } from '../fixture'

type Platform = Awaited<ReturnType<typeof servePlatform>>

export const option = (page: Page, text: string) => page.getByRole('radio', { name: text })
/** The message box; toasts call themselves dialogs too. */
export const box = (page: Page) => page.locator('.van-dialog:visible')
export const confirm = (page: Page) => box(page).getByRole('button', { name: '确定' })

/** What a member made of an exam so far; colleagues have taken some before. */
export const attemptsOf = ({ data }: Platform, examId: string, name = 'linxiao') =>
  data.exams.attempts.where({ examId, memberId: data.members.where({ name })[0]!.id })

/** What the platform holds of an attempt, without what was left open. */
export const answersIn = (attempt: ReturnType<typeof attemptsOf>[number] | undefined) =>
  Object.values(attempt?.answers ?? {}).flatMap(({ answer }) => answer || [])

/** Begins an exam from its details, which ask at once; one with a code asks for it then. */
export async function begin(
  { page, open }: { page: Page; open: (path: string) => Promise<void> },
  id: string,
) {
  await open(`/activity/basic/exam/${id}`)
  await box(page)
    .getByRole('button', { name: /开始考试/ })
    .click()
}

export const handIn = (page: Page) => page.getByRole('button', { name: '交卷' }).click()

/** `/demo/exam` in the hands of the invigilator. */
export const invigilate = (page: Page, form: Record<string, string>) =>
  page.request.post('/demo/exam', { form, maxRedirects: 0 }).then(reply => expect(reply.status()).toBe(303))
