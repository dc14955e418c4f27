/*
 * Studies, comments and opens pages on lines that lose requests, stall or are cut. The long
 * journey spoils the line of two devices of one member, plays on them by a clock that the test
 * moves, and kills each page in mid-film. A script in the page adds up the seconds really played,
 * independently of the client, and these are compared with the platform's rows once the line is
 * whole again. The two short tests hold one request or cut the network.
 */
import type { BrowserContext, Page } from '@playwright/test'
import { communityAPI } from '../../src/api/knowledgeOperation'
import { expect, playByClock, stopClock, test } from './fixture'

const course = '/app/wechat/#/study/course/detail/course-01'

/** Every third request to the platform gets lost, half of them only after it has heard of them. */
async function loseEveryThird(context: BrowserContext) {
  let sent = 0
  await context.route('**', async route => {
    // The app's own files, films and covers pass and are not counted, so the loss falls on
    // requests to the platform alone.
    const isFile = /^\/(app\/wechat|media|covers)\//.test(new URL(route.request().url()).pathname)
    if (isFile || ++sent % 3) return route.fallback()
    // Request 3 is odd and is carried out before its answer is dropped; request 6 is even and does
    // not get through at all; 9 is like 3 again.
    if (sent % 2) await route.fetch().catch(() => undefined)
    return route.abort()
  })
}

/** A person tries until it works. */
const insist = (action: () => Promise<unknown>) => expect(action).toPass()

/** Adds up what is played, to the moment in which the page is killed, whatever the client makes of it. */
async function phoneOf(context: BrowserContext) {
  const page = await context.newPage()
  await playByClock(page)
  await page.addInitScript(() => {
    let last = 0
    const add = ({ target }: Event) => {
      const { currentTime } = target as HTMLMediaElement
      const step = currentTime - last
      last = currentTime
      // Small steps forward are playing, all else is a jump: from 4.25 to 4.5 adds 0.25, from 0 to
      // 37 on resuming adds nothing. Storing the sum at once keeps it when the page is killed, and
      // the device's next page goes on from it.
      if (step > 0 && step < 1) localStorage.heardSeconds = Number(localStorage.heardSeconds ?? 0) + step
    }
    // Media events do not bubble, so the window hears them in the capture phase alone.
    addEventListener('timeupdate', add, true)
  })
  return page
}
const playedOn = (page: Page) => page.evaluate(() => Number(localStorage.heardSeconds))

/** Does what the page asks for, until the film plays. */
const play = (page: Page) =>
  insist(async () => {
    const isPlaying = () =>
      page.evaluate(() =>
        [...document.querySelectorAll<HTMLMediaElement>('video, audio')].some(({ paused }) => !paused),
      )
    if (await isPlaying()) return
    const button = (name: string) => page.getByRole('button', { name, exact: true }).first()
    // The order matters: a question or a failed load is dealt with before any button that starts
    // the film. One button is tapped per try, and the next try looks afresh at what is offered.
    for (const offered of [
      button('确定'),
      button('重新加载'),
      button('开始学习'),
      button('继续学习'),
      button('播放'),
    ])
      if (await offered.isVisible()) {
        await offered.click({ timeout: 2000 })
        break
      }
    expect(await isPlaying()).toBe(true)
  })

async function openCourse(page: Page) {
  await insist(async () => {
    // The course address differs from the one before only behind the #, if at all, which would not
    // load the document again. The blank page between forces a full load.
    await page.goto('about:blank')
    await page.goto(course)
    await page.getByText('六类常见风险').first().waitFor({ timeout: 30_000 })
  })
  await play(page)
  await stopClock(page)
}

/** Watches for some minutes. */
async function watch(page: Page, minutes: number) {
  // Ten minutes are 60 steps of ten seconds, and a film that has stopped is set going again before
  // each.
  for (let seconds = 0; seconds < minutes * 60; seconds += 10) {
    await play(page)
    await page.clock.runFor(10_000)
  }
}

async function comment(page: Page, text: string) {
  // The clock was stopped for watching; with it standing still, the client's timers would not fire
  // while the comment is sent.
  await page.clock.resume()
  await page.getByText('评论', { exact: true }).click()
  const field = page.getByRole('textbox')
  await field.fill(text)
  // The words stand there until the platform has them. Typed again after a late answer they would be another comment.
  await insist(async () => {
    if (await field.inputValue()) await page.getByRole('button', { name: '发送' }).click({ timeout: 5000 })
    await expect(field).toHaveValue('', { timeout: 3000 })
  })
}

test('on a line that loses every third request, half an hour of study and comments arrives whole, and once', async ({
  context,
  signIn,
  colleague,
  platform,
}) => {
  // Hundreds of steps, which take a busy machine longer than any other journey.
  test.slow()
  await signIn()
  const tablet = await colleague('linxiao')
  const devices = [context, tablet.context]
  for (const device of devices) await loseEveryThird(device)

  const visits = [
    { device: context, text: '先停机，再伸手' },
    { device: tablet.context, text: '换个设备接着学' },
    { device: context, text: '学完了' },
  ]
  for (const { device, text } of visits) {
    const page = await phoneOf(device)
    await openCourse(page)
    await watch(page, 10)
    await comment(page, text)
    // Killed in the middle of the film.
    await page.close()
  }

  let played = 0
  const { progress, logs } = platform.data.study
  const ofMember = { memberId: 'member-01', courseId: 'course-01' }
  // Each stretch is counted in whole seconds.
  const missing = () =>
    Math.round(played - progress.where(ofMember).reduce((sum, { studyTotalTime }) => sum + studyTotalTime, 0))
  // One second of rounding is allowed for each row of the log: with 40 rows, a difference of up to
  // 40 seconds passes, whether too little or too much was counted.
  const mostMissing = () => logs.where(ofMember).length
  for (const device of devices) {
    // With the line whole again, each device is opened once more, so that what it has kept back
    // can still arrive. These 31 seconds count as played too.
    await device.unroute('**')
    const page = await phoneOf(device)
    await page.goto(course)
    await play(page)
    await page.clock.runFor(31_000)
    await page.getByRole('button', { name: '返回' }).click()
    await expect(page.getByText('六类常见风险')).toHaveCount(0)
    played += await playedOn(page)
  }
  await expect.poll(() => Math.abs(missing()) <= mostMissing()).toBe(true)
  for (const { text } of visits)
    expect(platform.data.comments.comments.where({ content: text })).toHaveLength(1)
})

test('a tapped article shows at once that it is on its way', async ({ page, open, signIn, line }) => {
  await signIn()
  await open('/knowledge-operation')
  const article = page.getByText('我的第一本项目笔记').first()
  await expect(article).toBeVisible()
  const release = await line.hold(communityAPI.detail)
  await article.click()
  await expect(page.locator('.opening')).toBeVisible()
  release()
  await expect(page).toHaveURL(/artical-detail/)
  await expect(page.locator('.opening')).toHaveCount(0)
})

test('what was opened without a network shows by itself once there is one', async ({
  page,
  context,
  open,
  signIn,
}) => {
  const exam = page.getByRole('button', { name: /安全生产月知识考试/ })
  await signIn()
  await open('/activity/exam')
  await expect(exam).toBeVisible()
  await page.evaluate(() => window.lkhVue.$router.push('/home'))
  await context.setOffline(true)
  // The router changes the page without loading a document, which could not be had offline.
  await page.evaluate(() => window.lkhVue.$router.push('/activity/exam'))
  await expect(page.getByText('网络未连接').first()).toBeVisible()
  await context.setOffline(false)
  await expect(exam).toBeVisible()
})
