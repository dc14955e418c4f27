/*
 * Plays course videos in the web player and in the phone app's own player, and compares what the
 * member sees with what the platform has stored. The hook before each test makes playing fail
 * until the document is touched, so a tap has to come first. Rows taken from `platform.data` are
 * live: a test watches the client's reports arrive in them, or changes them to play the part of
 * another device. What travels over the network is therefore polled.
 */
import { expect, test } from './fixture'
import { tapControl } from './support/sections'

/** As on phones, nothing may start by itself before the member has touched the page. */
test.beforeEach(({ context }) =>
  context.addInitScript(() => {
    // The real method is kept for use after a touch. The script runs anew in each document, so a
    // reload forgets the touch and the next play needs another tap.
    const { play } = HTMLMediaElement.prototype
    let isTouched = false
    // Listening in the capture phase sets the flag before the page's own handlers run, so the very
    // first tap can already start a film.
    addEventListener('pointerdown', () => (isTouched = true), true)
    HTMLMediaElement.prototype.play = function () {
      return isTouched ? play.call(this) : Promise.reject(new DOMException('', 'NotAllowedError'))
    }
  }),
)

test('a video waits where the member stopped, and only what plays counts', async ({
  page,
  platform,
  signIn,
  open,
}) => {
  const { members, study } = platform.data
  const memberId = members.where({ name: 'linxiao' })[0]!.id
  const [courseId, resourceId] = ['course-02', 'course-02-resource-1']
  study.registrations.insert({ memberId, courseId, currentResourceId: resourceId, time: Date.now() })
  // The platform goes on writing to this same row, so reading `reached` later shows what the
  // client has reported. 37 of 180 seconds make the rate of 20, rounded down.
  const reached = study.progress.insert({
    memberId,
    courseId,
    resourceId,
    finishStatus: 1,
    lessonLocation: 37,
    completedLocation: '[[0,37]]',
    completedRate: 20,
    studyTotalTime: 37,
  })
  await signIn()
  await open(`/study/course/detail/${courseId}`)

  const player = page.locator('.player')
  const play = player.getByRole('button', { name: '播放' }).first()
  await expect(player.getByText('00:37 / 03:00')).toBeVisible()
  await expect(play).toBeVisible()
  const openedAt = Date.now()
  await play.click()
  // Its text looks like 00:43 / 03:00. The digits are padded, so comparing strings orders them
  // like times, and anything after 00:43 does no harm.
  const clock = player.locator('.clock')
  // Some seconds more than are asked for below: those in which a busy machine stalls are no study.
  await expect.poll(async () => (await clock.innerText()) >= '00:43').toBe(true)
  // There, two taps may also be too far apart.
  await expect(async () => {
    await player.dblclick({ position: { x: 40, y: 80 } })
    await expect(player.locator('video')).toHaveJSProperty('paused', true, { timeout: 2000 })
  }).toPass()
  await expect(play).toBeVisible()
  const stoppedAt = await clock.innerText()
  await expect.poll(() => reached.lessonLocation).toBeGreaterThanOrEqual(40)
  // Study may not outrun real time: if 7 seconds have gone by since the tap, at most 37 + 7 = 44
  // may be stored.
  expect(reached.studyTotalTime - 37).toBeLessThanOrEqual((Date.now() - openedAt) / 1000)
  expect(reached.studyTotalTime).toBeGreaterThanOrEqual(39)

  await player.getByRole('button', { name: '倍速' }).click()
  await page.getByRole('button', { name: '知道了' }).click()
  await player.getByRole('menuitemradio', { name: '1.5x' }).click()
  await page.reload()
  await expect(player.getByRole('button', { name: '1.5x' })).toBeVisible()
  await expect(player.getByText(stoppedAt)).toBeVisible()
  // Another device has gone on meanwhile.
  reached.lessonLocation = 120
  // The platform's 120 seconds, shown as 02:00, must win over the earlier place at which this page
  // was stopped.
  await page.reload()
  await expect(player.getByText('02:00 / 03:00')).toBeVisible()
  await play.click()
  // Its place is taken by the button that stops it.
  await expect(play).toBeHidden()
  await expect(player.locator('video')).toHaveJSProperty('paused', false)
  await expect(player.locator('video')).toHaveJSProperty('playbackRate', 1.5)
})

for (const [server, isInsisting] of [
  ['a server that streams only to who has asked', true],
  ['a server that refuses the question, and streams to all', false],
] as const)
  test(`a film plays: ${server}`, async ({ page, signIn, open }) => {
    // Set by the question even when that is refused. The playlist answers 403 until then, so a
    // client that skips the question fails in both cases, and one that gives up after the refusal
    // fails in the second.
    let isAsked = false
    await page.route('**/file-cloud/m3u8-token?attachmentId=*', route => {
      isAsked = true
      return isInsisting ? route.fallback() : route.fulfill({ status: 403 })
    })
    await page.route('**/index.m3u8*', route => (isAsked ? route.fallback() : route.fulfill({ status: 403 })))
    await signIn()
    await open('/study/course/detail/course-02')
    await page.getByRole('button', { name: '开始学习' }).click()
    await expect(page.locator('video')).toHaveJSProperty('paused', false)
    await expect(page.getByText(/ 03:00$/)).toBeVisible()
  })

test('the picture fills the screen, marked as the company wants, until the member goes back', async ({
  page,
  platform,
  signIn,
  open,
}) => {
  Object.assign(platform.data.rules, {
    PREVENT_SCREENSHOT_CONFIG: {
      influence: '["course"]',
      video: { open: 'true', barrage: { select: 'true', preType: '1', text: '内部资料' } },
    },
  })
  await signIn()
  await open('/home')
  await page.getByText('让数据开口').first().click()
  await page.getByRole('button', { name: '开始学习' }).click()
  const player = page.locator('.player')
  await expect(player.getByText('-内部资料')).toBeVisible()
  const inPage = await player.boundingBox()

  await tapControl(player, '全屏', player.getByRole('button', { name: '目录', exact: true }))
  await expect.poll(() => player.boundingBox()).toMatchObject({ x: 0, y: 0, width: 390, height: 844 })
  // Full screen is a step of its own in the history: the first step back ends it and stays on the
  // course, the second must reach home, with no entry left over between them.
  await page.goBack()
  await expect.poll(() => player.boundingBox()).toEqual(inPage)
  // The client takes that step back again, a moment after the picture.
  await expect(page).toHaveURL(/course\/detail/)
  await page.goBack()
  await expect(page).toHaveURL(/home$/)
})

test('a course plays on the home page, section by section, and then opens', async ({
  page,
  signIn,
  open,
}) => {
  await signIn()
  await open('/home')
  const card = page.getByRole('listitem').filter({ hasText: '好好说话' })
  await card.scrollIntoViewIfNeeded()
  await card.getByRole('button', { name: '播放' }).click()
  const end = page.getByText('视频已播放完')
  for (const _ of ['first section', 'second section']) {
    // From 00:01 to 00:59: the film runs and is near its start, so a clock still showing the end
    // of the section before does not pass.
    await expect(card.locator('.clock')).toHaveText(/^00:(0[1-9]|[1-5]\d) \/ 03:00$/)
    const film = (await card.locator('video').elementHandle())!
    // By the film itself: its bar would be the next one's, should that take its place meanwhile.
    await film.evaluate((video: HTMLVideoElement) => (video.currentTime = video.duration))
    // A section ends in one of two ways: its element leaves the document for the next one's, or
    // the closing text appears after the last.
    await expect
      .poll(async () => (await end.isVisible()) || !(await film.evaluate(video => video.isConnected)))
      .toBe(true)
  }
  await expect(end).toBeVisible()
  await page.getByRole('button', { name: '查看课程' }).click()
  await expect(page).toHaveURL(/course\/detail\/course-03/)
})

test('in the phone app its own player shows the video: sections are picked over it, and it is released', async ({
  page,
  platform,
  signIn,
  open,
  inShell,
}) => {
  platform.data.study.courses.require('course-01').courseChapters[0]!.learnSequence = 0
  platform.data.rules.ANTI_BRUSH_COURSE_MECHANISM = { appEnableAuti: '1', appPauseTime: '30' }
  const { progress } = platform.data.study
  const phone = page.getByRole('region', { name: 'Phone player' })
  const press = (name: string) => phone.getByRole('button', { name, exact: true }).click()
  // The recorded calls in their order, without the prefix: VideoPlugin.startup becomes startup,
  // and calls to anything else drop out.
  const tasks = () =>
    page.evaluate(() =>
      window.demoShell.calls.flatMap(({ name }) =>
        name.startsWith('VideoPlugin.') ? name.slice('VideoPlugin.'.length) : [],
      ),
    )
  await inShell()
  await signIn()
  await open('/study/course/detail/course-01')
  await page.getByRole('button', { name: '六类常见风险' }).first().click()
  await press('Play')
  await expect(phone.getByText(/^([3-9]|\d{2,}) s$/)).toBeVisible()
  // Timers set before this moment do not follow the fake clock. Pausing and playing again lets new
  // ones be set under it.
  await page.clock.install()
  await press('Pause')
  await press('Play')
  await expect(async () => {
    // 30 minutes and 2 seconds, just past the 30 in the rule above. A jump made before the timer
    // is set achieves nothing, so each try makes another.
    await page.clock.fastForward('30:02')
    await expect(phone.getByText('Still there?')).toBeVisible({ timeout: 2000 })
  }).toPass()
  await press('Go on')
  await expect(phone.getByRole('button', { name: 'Pause' })).toBeVisible()

  await press('Full screen')
  await expect.poll(() => phone.boundingBox()).toMatchObject({ x: 0, y: 0, width: 390, height: 844 })
  await press('Catalogue')
  const catalogue = page.getByRole('navigation', { name: '目录' })
  await catalogue.getByRole('button', { name: '随手可做的防护' }).click()
  await expect.poll(tasks).toEqual(expect.arrayContaining(['startup', 'release', 'startup']))
  await expect.poll(() => phone.boundingBox()).toMatchObject({ x: 0, y: 0, width: 390, height: 844 })
  await expect
    .poll(() => progress.where({ memberId: 'member-01', resourceId: 'course-01-resource-1' }))
    .toHaveLength(1)

  await press('Back')
  await expect(page.getByRole('tab', { name: '评论' })).toBeVisible()
  await page.getByRole('button', { name: '返回' }).click()
  await expect(phone).toBeHidden()
  // The order counts here: a startup after the last release would leave the player running without
  // its page.
  expect((await tasks()).at(-1)).toBe('release')
})
