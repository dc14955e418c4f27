/*
 * Walks a learner from free study content to the places where paid content begins, and checks that
 * the offer to buy appears before paid material is requested. A table of ways pairs a readable
 * name with a function that goes there, and one loop turns the table into tests with the same
 * ending. The ways change the demo platform's records first and open the page afterwards, because
 * a page that has already loaded may not read them again. Two more tests cover the price on a
 * level map and a price that arrives late.
 */
import type { Page } from '@playwright/test'
import type { PlatformData } from '../../platform/types'
import { sectionTypes } from '../../src/api/courseStudy'
import { paymentAPI } from '../../src/api/payments'
import { courseFiles } from '../../platform/data/study/courseFiles'
import { expect, test } from './fixture'
import { row, tapControl } from './support/sections'

interface Visit {
  page: Page
  open: (path: string) => Promise<void>
  data: PlatformData
}

const memberId = 'member-01'
const [firstPaid, lastPaid] = ['分配任务', '给出反馈的时机']

/**
 * Returns once the medium is really playing, so later steps may rely on its duration being known.
 * The locator takes film and sound alike.
 */
async function playTrial({ page, open }: Visit) {
  await open('/study/course/detail/course-05')
  await page.locator('.default').getByRole('button', { name: '试看' }).click()
  await expect(page.locator('video, audio')).toHaveJSProperty('paused', false)
}
const endMedia = (page: Page) =>
  page.locator('video, audio').evaluate((media: HTMLMediaElement) => {
    // Stops half a second short, so a medium of 60 seconds goes to 59.5 and then ends by itself as
    // in real playback. Before the duration is known it is NaN, and this assignment would throw.
    media.currentTime = media.duration - 0.5
  })

async function openLevel({ open, data }: Visit) {
  const map = data.study.subjects.require('subject-03')
  // Coins are counted in hundredths: the discountCoin of 5900 is what the first test reads as
  // 59学币.
  Object.assign(map, { learnSequence: 0, price: { tipStatus: 4, coin: 9900, discountCoin: 5900 } })
  await open('/study/subject/game/subject-03')
}

/** Each way that leads on from what is free. */
const ways: Record<string, (visit: Visit) => Promise<unknown>> = {
  async 'the page'(visit) {
    await playTrial(visit)
    await row(visit.page, '正课').click()
    await row(visit.page, firstPaid).click()
  },
  async 'the catalogue over the picture'(visit) {
    const { page } = visit
    await playTrial(visit)
    // At its end the offer would come by itself.
    await page.locator('video').evaluate((film: HTMLVideoElement) => film.pause())
    const player = page.locator('.player')
    const catalogue = page.getByRole('navigation', { name: '目录' })
    await tapControl(player, '全屏', player.getByRole('button', { name: '目录', exact: true }))
    await tapControl(player, '目录', catalogue)
    await catalogue.getByRole('button', { name: '正课' }).click()
    await catalogue.getByRole('button', { name: lastPaid }).click()
  },
  async 'the end of a film'(visit) {
    await playTrial(visit)
    await endMedia(visit.page)
  },
  async 'the end of a sound'(visit) {
    // Turns the free section into a sound before the page opens, so the same trial button now
    // starts an audio element.
    const [section] = visit.data.study.courses.require('course-05').courseChapters[0]!.courseChapterSections
    Object.assign(section!, { sectionType: sectionTypes.mp3, attachmentId: courseFiles.audio.id })
    await playTrial(visit)
    await endMedia(visit.page)
  },
  async 'the section studied last'(visit) {
    const currentResourceId = 'course-05-resource-2'
    // With this registration in place the way presses the paid row directly, without opening 正课
    // first as the first way does.
    visit.data.study.registrations.insert({ memberId, courseId: 'course-05', currentResourceId, time: 0 })
    await playTrial(visit)
    await row(visit.page, firstPaid).click()
  },
  async 'a subject'({ page, open }) {
    await open('/study/subject/detail/subject-02')
    await row(page, '非财务人员的财务课').click()
  },
  async 'a course of a level'(visit) {
    await openLevel(visit)
    await row(visit.page, '第 1 章').click()
    await row(visit.page, '访谈用户时少说话').click()
  },
  async 'an exam of a level, taken before'(visit) {
    const examId = 'exam-03'
    visit.data.exams.attempts.insert({
      memberId,
      examId,
      status: 6,
      score: 9500,
      startTime: 0,
      endTime: 0,
      submitTime: 1,
      answers: {},
      openedBy: '',
      readAt: 0,
      switchTimes: 0,
    })
    await openLevel(visit)
    await row(visit.page, '第 7 章').click()
    await visit.page.locator('.section').first().click()
  },
}

test('a paid level map tells its price, and sells', async ({ page, open, signIn, platform }) => {
  await signIn()
  await openLevel({ page, open, data: platform.data })
  await expect(page.getByText('59学币')).toBeVisible()
  await page.getByRole('button', { name: '立即购买' }).click()
  await expect(page).toHaveURL(/mobile-pay/)
})

for (const [way, go] of Object.entries(ways))
  test(`money is asked for before anything paid opens: ${way}`, async ({ page, open, signIn, platform }) => {
    const opened: string[] = []
    // Listens before the sign-in, so that a paid resource fetched early, for instance ahead of the
    // click, is recorded as well.
    page.on('request', request => {
      if (/course-05-resource-[23]/.test(request.url())) opened.push(request.url())
    })
    await signIn()
    await go({ page, open, data: platform.data })
    const offer = page.getByRole('dialog').filter({ hasText: '学币' })
    await expect(offer).toBeVisible()
    await offer.getByRole('button', { name: '暂不购买' }).click()
    await expect(offer).toBeHidden()
    // Compared last, so the list covers the time before the offer, while it is open and after it
    // is declined.
    expect(opened).toEqual([])
  })

test('a price that comes late closes what is to be paid for', async ({ page, open, signIn, line }) => {
  await signIn()
  // The hold must be in place before the page opens, or the price would arrive at once. Until
  // answer() is called the player may show; afterwards the offer has to replace it.
  const answer = await line.holdAnswer(paymentAPI.goodsPrice)
  await open('/study/course/detail/course-05')
  await row(page, '正课').click()
  await row(page, firstPaid).click()
  const player = page.locator('.player')
  await expect(player).toBeVisible()
  answer()
  await expect(page.getByRole('dialog').filter({ hasText: '学币' })).toBeVisible()
  await expect(player).toBeHidden()
})
