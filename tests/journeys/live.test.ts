/*
 * Plays through what members do with lives in a browser: watching, chatting, waiting for a start,
 * booking, rating and losing the network. Members act through their pages, a second one through
 * `colleague`, while the lecturer's side is played by changing `platform.data` directly. Test and
 * platform share these records, so setting `startedAt` or calling `room.mute` reaches pages that
 * are already open, and the expectations wait until they show it.
 */
import type { Page } from '@playwright/test'
import { liveAPI } from '../../src/api/live'
import { expect, expectToast, test } from './fixture'

/**
 * The first can be watched without further ado; the second shows a countdown until a test sets its
 * `startedAt`.
 */
const onAir = 'live-01'
const waiting = 'live-04'

const picture = (page: Page) => page.locator('video')
const tab = (page: Page, name: RegExp | string) => page.getByRole('tab', { name })
/**
 * Narrowed to what is visible, so that it means the field of the open tab. `fill` and `press` fail
 * when several fields match.
 */
const field = (page: Page) => page.getByRole('textbox').and(page.locator(':visible'))
async function write(page: Page, text: string) {
  await field(page).fill(text)
  await field(page).press('Enter')
}

/** What a lecturer does at the desk. */
const desk = (platform: { data: any }, id: string) => {
  // Both are handed back because a live is started, put off and ended on its record, while talk,
  // muting and the call to sign in belong to its room.
  const live = platform.data.lives.table.require(id)
  return { live, room: platform.data.lives.roomOf(live) }
}

test('two members watch a live, hear each other and the lecturer, and are led back at its end', async ({
  page,
  open,
  signIn,
  colleague,
  platform,
}) => {
  await signIn('linxiao')
  const other = await colleague('wangyutong')
  for (const { page: phone, open: start } of [{ page, open }, other]) {
    await start('/activity/gensee')
    await phone.getByText('我们怎样做需求取舍').click()
    await phone.getByRole('button', { name: '播放' }).first().click()
    // A time above 0 shows that the video is running; an element that is merely visible could be
    // standing still.
    await expect
      .poll(() => picture(phone).evaluate((video: HTMLVideoElement) => video.currentTime))
      .toBeGreaterThan(0)
    await tab(phone, /聊天/).click()
  }
  // The tags must arrive as the characters typed. If the page took them for markup, the text
  // looked for on the other phone would lack them.
  await write(page, '大家好 <b>加粗</b><img src=x onerror=alert(1)>')
  await expect(other.page.getByText('大家好 <b>加粗</b><img src=x onerror=alert(1)>')).toBeVisible()
  await expect(field(page)).toHaveValue('')
  await write(other.page, '你好，林晓舟')
  await expect(page.getByText('你好，林晓舟')).toBeVisible()

  const { live, room } = desk(platform, onAir)
  const lecturer = { uid: 'desk', name: '陈思远', portrait: '', isLecturer: true, isMuted: false }
  // Twenty messages, each repeating its sentence twenty times, are far more than fits on a screen.
  // The last one is in view only if the chat scrolls along.
  for (let line = 1; line <= 20; line++) room.say(lecturer, `第${line}段：${'先看有多少人在等。'.repeat(20)}`)
  await expect(page.getByText('第20段')).toBeInViewport()

  room.mute(true)
  await expect(field(page)).toHaveAttribute('placeholder', '禁言中')
  await expect(field(other.page)).toHaveAttribute('placeholder', '禁言中')

  // Who may not chat may still ask.
  await tab(page, '问答').click()
  await write(page, '先做哪一个？')
  await expectToast(page, '提问已发送')
  await tab(other.page, '问答').click()
  await expect(other.page.getByText('先做哪一个？')).toBeVisible()
  room.answer(room.questions[0].id, '陈思远', '先做最多人等的那个')
  await expect(other.page.getByText('先做最多人等的那个')).toBeVisible()

  room.callSignIn('课堂签到', 60)
  await page.getByRole('button', { name: '签到' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  // Both members were called, but one has confirmed, so a single entry is expected.
  expect(room.signIn.signed.size).toBe(1)

  // The record gets its end before the room tells its members, so a page that asks again on
  // hearing it already finds the live over.
  live.endedAt = platform.data.now()
  room.end()
  for (const phone of [page, other.page]) {
    // The call to sign in has such a button, too.
    await phone.getByRole('dialog').getByRole('button', { name: '关闭', exact: true }).click()
    await expect(phone).toHaveURL(/#\/activity\/gensee$/)
  }
})

test('whoever waits for a live hears that it was put off, and is in when it starts, whatever state it passes through', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await open(`/activity/genseeQN/${waiting}`)
  await expect(page.getByText(/距开播/)).toBeVisible()
  await page.getByRole('button', { name: '预约' }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.getByRole('button', { name: '取消预约' })).toBeVisible()
  const { live } = desk(platform, waiting)
  // 24 × 3,600,000 ms is one day, which the countdown must show as 1天. The page is not reloaded,
  // so it has to learn of the new time by itself.
  live.startTime += 24 * 3_600_000
  await expect(page.getByText(/距开播.*1天/)).toBeVisible()

  // Its room is being made ready.
  const detail = `**/${liveAPI.genseeDetail.replace(':id', waiting)}*`
  const answer = () => page.waitForResponse(detail)
  // Passes the real reply on with `status` alone replaced, so the page meets a state between
  // waiting and running while all other details stay true.
  await page.route(detail, async route => {
    const response = await route.fetch()
    await route.fulfill({ response, json: { ...(await response.json()), status: 4 } })
  })
  // Two answers are awaited because the first may have been under way before the route was set.
  // After the second the page has been told of status 4 and has gone on asking.
  await answer()
  await answer()
  await expect(page.getByText(/距开播/)).toBeVisible()
  // Must come before the start, or the page would go on reading 4 and not let the member in.
  await page.unroute(detail)
  live.startedAt = platform.data.now()
  await expect(tab(page, /聊天/)).toBeVisible()
})

test('a live that cannot be watched says why, and leads on when the way back closes its box', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await page.route(`**/${liveAPI.genseeCreateDetail.replace(':id', onAir)}*`, route =>
    route.fulfill({ json: { genseeStatus: 4 } }),
  )
  // Both paths are entered from the list, yet the way back differs: the live's own page returns to
  // the list, the shared link leads home.
  for (const [path, behind] of [
    [`/activity/genseeQN/${onAir}`, /#\/activity\/gensee$/],
    [`/activity/gensee-share/${onAir}?genseeflag=1`, /#\/home$/],
  ] as const) {
    await open('/activity/gensee')
    await expect(page.getByText('产品夜谈').first()).toBeVisible()
    // Goes through the page's own router, so the list stays behind the live in the history for
    // `goBack`. `void` drops what `push` returns, so `evaluate` need not wait for it or hand it
    // over.
    await page.evaluate(to => void window.lkhVue.$router.push(to), path)
    await expect(page.getByText('直播已结束', { exact: true })).toBeVisible()
    await page.goBack()
    await expect(page).toHaveURL(behind)
  }
})

test('a booking, a favourite and a rating show wherever the live stands', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn()
  await open('/home/live')
  // Shortly before midnight it belongs to the next day.
  const { startTime } = desk(platform, waiting).live
  const isToday = new Date(startTime).getDate() === new Date().getDate()
  await page
    .locator('.days')
    .getByRole('tab')
    .nth(isToday ? 0 : 1)
    .click()
  const row = page.locator('li', { hasText: '十分钟学会写会议纪要' })
  // `exact` because 已预约, the name after booking, contains 预约 as well.
  await row.getByRole('button', { name: '预约', exact: true }).click()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(row.getByRole('button', { name: '已预约' })).toBeVisible()
  await row.getByText('十分钟学会写会议纪要').click()
  await expect(page.getByRole('button', { name: '取消预约' })).toBeVisible()

  await open(`/activity/genseeQN/${onAir}`)
  await page.getByRole('button', { name: '收藏' }).click()
  await expectToast(page, '收藏成功')
  await page.getByRole('button', { name: '评分' }).click()
  await page.getByRole('button', { name: '4 / 5' }).click()
  await page.getByRole('button', { name: '提交' }).click()
  await expectToast(page, '评分成功')
  // After a reload the favourite and the rating can no longer come from the page's memory, so they
  // must have been stored.
  await page.reload()
  await expect(page.getByRole('button', { name: '收藏', pressed: true })).toBeVisible()
  await expect(page.getByRole('button', { name: '我的评价' })).toBeVisible()
})

test('a message that did not arrive stays written, and the chat comes back with the network', async ({
  page,
  open,
  signIn,
  colleague,
  context,
}) => {
  await signIn()
  const other = await colleague('wangyutong')
  for (const phone of [{ page, open }, other]) {
    await phone.open(`/activity/genseeQN/${onAir}`)
    await tab(phone.page, /聊天/).click()
  }
  await write(page, '听得见吗')
  await expect(other.page.getByText('听得见吗')).toBeVisible()
  await context.setOffline(true)
  await write(page, '还在吗')
  await expectToast(page, '网络未连接，请检查网络设置')
  await expect(field(page)).toHaveValue('还在吗')
  await context.setOffline(false)
  await field(page).press('Enter')
  // Exactly one: the attempt made offline must not arrive later beside the repeated one.
  await expect(other.page.getByText('还在吗')).toHaveCount(1)
  await expect(field(page)).toHaveValue('')
})

test('banner, popular lives and replays of the index lead into their live', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  const doors: [string, () => Promise<void>][] = [
    ['产品夜谈', () => page.locator('.swiper-slide-active').first().click()],
    ['供应商质量沟通会', () => page.locator('.lives').getByText('供应商质量沟通会').click()],
    [
      '新品发布内部首讲',
      async () => {
        await tab(page, '回放').click()
        await page.locator('.lives').getByText('新品发布内部首讲').click()
      },
    ],
  ]
  for (const [title, enter] of doors) {
    await open('/live')
    await enter()
    await expect(page.getByRole('heading', { name: title }).first()).toBeVisible()
    await expect(page).toHaveURL(/#\/activity\/gensee/)
  }
  // Relies on the loop having ended in 新品发布内部首讲, so the replay has to stay the last of the doors.
  await page.getByRole('button', { name: '查看回放' }).click()
  await expect(picture(page)).toBeVisible()
})

test.describe('where the platform tells why a live of the second supplier is closed', () => {
  test.use({ extras: true })

  test('a full room says so, and leads back', async ({ page, open, signIn, platform }) => {
    await signIn()
    // Both are filled because the test enters one from the list and the other directly, under a
    // different supplier's path.
    for (const id of [onAir, 'live-07']) desk(platform, id).room.isFull = true
    await open('/activity/gensee')
    await page.getByText('我们怎样做需求取舍').click()
    await expect(page.getByText('直播间人数已满')).toBeVisible()
    await page.getByRole('button', { name: '关闭', exact: true }).click()
    await expect(page).toHaveURL(/#\/activity\/gensee$/)

    await open('/activity/vhall/live-07')
    await expect(page.getByText('直播间人数已满')).toBeVisible()
  })
})
