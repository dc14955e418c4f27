/*
 * Walks through the course page in its less usual states: a course still to be paid for, study
 * taken over by another device, no network, other organisations' rules, documents, and films that
 * run on unattended. The tests change platform.data or post to /demo/study to play the other side,
 * then check both the page and the study tables. Rules and replaced answers are set up before the
 * step that loads them. Where minutes have to pass, the page's clock is moved instead of waiting.
 */
import type { Page } from '@playwright/test'
import { courseAPI } from '../../src/api/courseStudy'
import { systemAPI } from '../../src/api/system'
import { expect, playByClock, stopClock, test } from './fixture'
import { openSection, row } from './support/sections'

const memberId = 'member-01'
/**
 * A film counts as not paused as soon as play is called, even if it is still loading. A played
 * range shows that the picture has really moved.
 */
const isPlaying = (page: Page) =>
  page.locator('video').evaluate((video: HTMLVideoElement) => !video.paused && video.played.length > 0)

test('a course to be paid for: a trial that counts nothing, its price, and everything once it is paid', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const { courses, registrations, logs } = platform.data.study
  const registered = () => registrations.where({ memberId, courseId: 'course-05' })
  await signIn()
  await open('/study/course/detail/course-05')
  // A chapter has the same name.
  await page.locator('.default').getByRole('button', { name: '试看' }).click()
  await expect.poll(() => isPlaying(page)).toBe(true)
  // The trial is running by now, and neither a registration nor a study log may have come of it.
  expect([registered(), logs.all()]).toEqual([[], []])

  await page.getByRole('button', { name: '正课' }).click()
  await row(page, '分配任务').click()
  const price = page.getByRole('dialog')
  await expect(price).toContainText('9.9 学币')
  // The platform's price changes behind the open dialog, as if the course had been paid for.
  // Closing the dialog then has to lead to real study, with logs and one registration.
  courses.require('course-05').price = { tipStatus: 1 }
  await price.getByRole('button', { name: '暂不购买' }).click()
  await expect.poll(() => logs.all().length).toBeGreaterThan(0)
  expect(registered()).toHaveLength(1)
})

test('study that moves to another device ends here, on the course page', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const say = (type: number) =>
    page.request.post(`${platform.origin}/demo/study`, { form: { type, member: memberId } })
  // The clock is put in before the first page loads, so that the page's timers belong to it and
  // can be stopped later.
  await page.clock.install()
  await signIn()
  await open('/home')
  await page.getByText('进入车间前的安全必修课').first().click()
  await row(page, '第二章').click()
  await row(page, '车间安全手册').click()
  await expect(page).toHaveURL(/CoursePDF/)
  // Study has to be known to the platform before another device can take it over.
  await expect.poll(() => platform.data.study.devices.size).toBe(1)

  await say(1002)
  // The member was on the document's page, so the message has to lead back to the course before it
  // is shown there.
  await expect(page).toHaveURL(/course\/detail\/course-01/)
  await expect(page.getByText('课程正在其他设备上学习')).toBeVisible()
  // The chapter is still open, and study on this device is refused from now on.
  platform.data.study.devices.set(memberId, 'another device')
  await openSection(page, '疏散路线图')
  // The old notice has to go first, or the check below would be met by it and not by the new
  // refusal.
  await expect(page.getByText('课程正在其他设备上学习')).toBeHidden()
  // Study has to begin before leaving the client can send it.
  await expect(async () => {
    await page.evaluate(() => document.dispatchEvent(new Event('pause')))
    // The short timeout ends a try that came too early, so that the event is sent again soon.
    await expect(page.getByText('课程正在其他设备上学习')).toBeVisible({ timeout: 1200 })
  }).toPass()

  // With the clock stopped the countdown stays at 5s long enough to be read.
  await stopClock(page)
  await say(1004)
  const full = page.getByRole('dialog').filter({ hasText: '人数已满' })
  await expect(full).toContainText('5s')
  await full.getByRole('button').click()
  await expect(page).toHaveURL(/home/)
})

// The same course is reached by three routes, and on each of them study has to count and to end in
// the same way.
for (const path of [
  '/study/course/detail/course-02',
  '/preview/course/detail/course-02',
  '/study/resources/course/course-02/org-1',
])
  test(`study counts until another device goes on: ${path}`, async ({ page, open, signIn, platform }) => {
    const { logs, devices } = platform.data.study
    await signIn()
    await open(path)
    await page.getByRole('button', { name: '开始学习' }).click()
    // One log and one device show that study has begun. A message sent earlier might find nothing
    // to end.
    await expect.poll(() => [logs.all().length, devices.size]).toEqual([1, 1])
    await page.request.post(`${platform.origin}/demo/study`, { form: { type: 1002, member: memberId } })
    await expect(page.getByText('课程正在其他设备上学习')).toBeVisible()
    // The notice alone is not enough: the film must be gone, or it would play on beneath it.
    await expect(page.locator('video')).toHaveCount(0)
  })

test('a related course takes the place of the first; the way back leads past both', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/home')
  await page.getByText('进入车间前的安全必修课').first().click()
  await page.getByRole('tab', { name: '简介' }).click()
  await page.getByRole('button', { name: '好好说话' }).click()
  await expect(page).toHaveURL(/course-03/)
  await expect(page.getByRole('heading', { name: '好好说话' }).first()).toBeVisible()
  // A single step back reaches the home page. The second course took the first one's place in the
  // history, so course-01 is not met on the way.
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page).toHaveURL(/home/)
})

test('without a network the page says so in place, and goes on when it is back', async ({
  page,
  context,
  open,
  signIn,
  platform,
}) => {
  // Read anew at each call, since the registration appears only after the network is back.
  const registered = () => platform.data.study.registrations.where({ memberId, courseId: 'course-02' })
  await signIn()
  await open('/study/course/detail/nothing')
  await expect(page.getByText('内容不存在或已被删除')).toBeVisible()
  await open('/study/course/detail/course-02')
  // The list of sections must have loaded before the network goes, so that it is the section that
  // fails and not the whole page.
  await row(page, '三个要点').waitFor()
  await context.setOffline(true)
  await row(page, '三个要点').click()
  await expect(page.getByRole('alert')).toContainText('网络未连接')
  expect(registered()).toEqual([])
  await context.setOffline(false)
  // The button in the alert repeats the failed step: the section tapped before opens without
  // another tap on its row.
  await page.getByRole('alert').getByRole('button').click()
  await expect(page.locator('video')).toHaveCount(1)
  await expect(row(page, '三个要点')).toHaveAttribute('aria-current', 'true')
  // The tap that failed and the one that worked together leave one registration.
  await expect.poll(registered).toHaveLength(1)
})

test('a page of the resource platform gets the member’s token, and is studied until it is closed', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  // The wait begins before the sign-in and is awaited after the tap, so the request cannot slip by
  // in between.
  const asked = page.waitForRequest(/factory\.html/)
  await signIn()
  await open('/study/course/detail/course-16')
  await row(page, '虚拟参观').click()
  // The token in the address is looked up among the platform's sessions, so it has to be a live
  // one of this very member.
  expect(platform.data.sessions.memberOf(new URL((await asked).url()).searchParams.get('token')!)?.id).toBe(
    memberId,
  )
  // While the page stays open the server hears of it now and then.
  const lastCommit = page.waitForRequest(
    request => request.url().endsWith(courseAPI.updateProgressUrl) && /flush=true/.test(request.postData()!),
  )
  // Closing has to send a commit with flush=true. The wait for it was set up before the tap, as
  // the request may leave at once.
  await page.getByRole('button', { name: '关闭' }).click()
  await lastCommit
  await expect(row(page, '虚拟参观')).toContainText('学习中')
})

test('the rules of another organisation end with its course', async ({ page, open, signIn }) => {
  // This organisation alone gets courseShowRule 2. The request after leaving the course must carry
  // 1 again.
  await page.route(`**/${systemAPI.getRuleForSocket}*organizationId=org-design`, route =>
    route.fulfill({ json: { RESOURCE_STUDY_CONFIG: { value: '{"courseShowRule":"2"}' } } }),
  )
  const theirs = page.waitForResponse(/organizationId=org-design/)
  await signIn()
  await open('/study/resources/course/course-16/org-design')
  await expect(row(page, '虚拟参观')).toBeVisible()
  // The other rules have to have arrived before the member leaves, or there would be nothing to
  // undo.
  await theirs
  const asked = page.waitForRequest(/config=[^&]*courseShowRule/)
  await page.evaluate(() => window.lkhVue.$router.push('/activity'))
  expect(new URL((await asked).url()).searchParams.get('config')).toContain('"courseShowRule":"1"')
})

test('documents open in the phone’s own readers; a large one is offered for download', async ({
  page,
  open,
  signIn,
  inShell,
  platform,
}) => {
  const { progress } = platform.data.study
  // The shell has to be in place before the pages load.
  await inShell()
  await signIn()
  await open('/study/course/detail/course-01')
  await row(page, '第二章').click()
  // The size in bytes, 20971520, is what makes the page offer a download. The file itself need not
  // be that large.
  const twentyMegabytes = 20 * 1024 * 1024
  await page.route(`**/${systemAPI.getFileArr}*`, route =>
    route.fulfill({ json: [{ id: 'file-pdf', path: '', size: twentyMegabytes }] }),
  )
  await row(page, '车间安全手册').click()
  const offer = page.getByRole('dialog').filter({ hasText: '文档较大' })
  await offer.getByRole('button', { name: '下载' }).click()
  await expect(offer).toBeHidden()

  // Without exact, '下载所选' and '已下载' would match as well.
  await page.getByRole('button', { name: '下载', exact: true }).click()
  // The handbook was downloaded through the offer a moment ago, so it cannot be chosen again.
  await expect(page.getByRole('checkbox', { name: '车间安全手册' })).toBeDisabled()
  const book = page.getByRole('checkbox', { name: '安全员口袋书' })
  await book.click()
  await page.getByRole('button', { name: '下载所选' }).click()
  await expect(book).toContainText('已下载')
  await page.mouse.click(200, 60)
  await openSection(page, '安全员口袋书')
  await page.getByRole('button', { name: 'Close the reader' }).click()
  // Reading in the phone's reader counts as study too: one record of progress is there after it
  // closes.
  await expect.poll(() => progress.where({ memberId, resourceId: 'course-01-resource-6' })).toHaveLength(1)
})

test('who leaves a row of short films running is asked whether they are there', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  // The question is due after five minutes, longer than one film of three. It can come only if the
  // time runs on from film to film.
  platform.data.rules.ANTI_BRUSH_COURSE_MECHANISM = { appEnableAuti: '1', appPauseTime: '5' }
  await playByClock(page)
  await signIn()
  await open('/study/course/detail/course-02')
  await page.getByRole('button', { name: '开始学习' }).click()
  await expect.poll(() => isPlaying(page)).toBe(true)
  const current = page.locator('[aria-current="true"]')
  const first = await current.innerText()
  // Each film takes three minutes.
  await page.clock.runFor('03:02')
  await expect(current).not.toHaveText(first)
  await expect.poll(() => isPlaying(page)).toBe(true)
  // With the 03:02 before, this makes 05:02, just past the limit. Had the change of film started
  // the count again, two minutes would not be enough.
  await page.clock.runFor('02:00')
  const question = page.getByRole('dialog')
  await expect(question).toBeVisible()
  // The film has to stand still while the question is open, and the answer sets it going again.
  expect(await isPlaying(page)).toBe(false)
  await question.getByRole('button').click()
  await expect.poll(() => isPlaying(page)).toBe(true)
})

test('nobody is asked whether they are there once the last film has ended', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  platform.data.rules.ANTI_BRUSH_COURSE_MECHANISM = { appEnableAuti: '1', appPauseTime: '30' }
  await playByClock(page)
  await signIn()
  await open('/study/course/detail/course-02')
  await page.getByRole('button', { name: '开始学习' }).click()
  await expect.poll(() => isPlaying(page)).toBe(true)
  await openSection(page, '练习与小结')
  const film = page.locator('video')
  // The new film has to be the one on the page before it is moved, or the jump below would hit the
  // one before it.
  await expect(film).toHaveJSProperty('currentTime', 0)
  await expect.poll(() => isPlaying(page)).toBe(true)
  // One second before the end, so that the film ends by playing and not by the jump itself.
  await film.evaluate((video: HTMLVideoElement) => void (video.currentTime = video.duration - 1))
  await expect(film).toHaveJSProperty('ended', true)
  // Two seconds past the thirty minutes. fastForward leaps there and fires each due timer at most
  // once, while runFor below goes through its three seconds step by step. That gives a question
  // time to appear, since a check for a hidden dialog passes at once.
  await page.clock.fastForward('30:02')
  await page.clock.runFor(3000)
  await expect(page.getByRole('dialog')).toBeHidden()
  await expect(film).toHaveJSProperty('ended', true)
})

test('a film that comes when something else was opened waits until the member is back', async ({
  page,
  open,
  signIn,
  line,
}) => {
  // Beneath another page its film is no part of the document.
  await page.addInitScript(() => {
    // A locator cannot find an element outside the document, so each video is noted as it is
    // created. This must be in place before the app's own scripts run.
    const { createElement } = Document.prototype
    const films: HTMLVideoElement[] = []
    Document.prototype.createElement = function (this: Document, ...tag: Parameters<typeof createElement>) {
      const element = createElement.apply(this, tag)
      if (element instanceof HTMLVideoElement) films.push(element)
      return element
    } as typeof createElement
    Object.assign(window, { films })
  })
  const film = () =>
    page.evaluate(() => {
      const [element] = (window as unknown as { films: HTMLVideoElement[] }).films
      // From 3 upwards there is enough data to play on from the current position. Without any film
      // yet the result is undefined, and the poll goes on.
      return element && { isLoaded: element.readyState >= 3, isPlaying: !element.paused }
    })
  await signIn()
  await open('/study/course/detail/course-01')
  await expect(row(page, '第二章')).toBeVisible()
  // The answer with the film's files is held until the other page is open, which fixes the order
  // that is tested here.
  const release = await line.holdAnswer(courseAPI.getMp4Files)
  await page.getByRole('button', { name: '开始学习' }).click()
  await page.getByRole('button', { name: '疏散路线图' }).last().click()
  await expect(page).toHaveURL(/open-file/)
  release()
  // The film has loaded beneath the other page and must be silent there. Going back is what starts
  // it.
  await expect.poll(film).toEqual({ isLoaded: true, isPlaying: false })
  await page.goBack()
  await expect.poll(() => isPlaying(page)).toBe(true)
})
