/*
 * Follows a live from the lecturer's form to its share page and checks whom its links let in. The
 * tests fill in the form with `fillIn` and `submit`, read link and key from the text on the page,
 * and open them as a member or a guest would. Through `platform.data` they start and end lives,
 * inspect what was stored and set conditions such as approval, while `line` loses single requests
 * or answers.
 */
import type { Page } from '@playwright/test'
import { liveAPI } from '../../src/api/live'
import { expect, expectToast, signInByHand, test } from './fixture'

const submit = (page: Page) => page.getByRole('button', { name: '提交' }).click()

async function fillIn(page: Page, name: string) {
  await page.locator('[name=subject]').fill(name)
  // The picker is confirmed without choosing anything, so the live gets the time that it offers.
  await page.locator('[name=startTime]').click()
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
}

test('a lecturer sets up a live, and a friend without an account watches and writes with its link and key', async ({
  page,
  open,
  signIn,
  platform,
  browser,
  line,
}) => {
  await signIn('chensiyuan')
  await open('/live/create')
  // The space is what makes this name invalid; the next one is well formed but already taken.
  await fillIn(page, '周末 分享')
  await submit(page)
  await expectToast(page, '直播名称只能包含中文、字母、数字和下划线')
  await fillIn(page, '新任主管答疑夜')
  await page.getByRole('switch').nth(1).click()
  await submit(page)
  await expectToast(page, /已存在/)
  await fillIn(page, '周末分享会')
  // Loses the request for the guests' address, not the one that creates the live. The live
  // therefore exists, one article has its link, and the guests' one must offer to load again.
  await line.loseRequest(liveAPI.attendeeJoinUrl)
  await submit(page)
  await expect(page.locator('article', { hasText: 'http' })).toHaveCount(1)
  const guests = page.locator('article', { hasText: '外部观众' })
  await guests.getByRole('button', { name: '重新加载' }).click()
  await expect(guests).toContainText('http')
  // Takes everything from `http` to the next white space. The key is the run of digits after 口令：,
  // without that label.
  const link = (await guests.innerText()).match(/http\S+/)![0]
  const key = (await guests.innerText()).match(/口令：(\d+)/)![1]!

  const live = platform.data.lives.table.where({ subject: '周末分享会' })[0]!
  live.startedAt = platform.data.now()
  // A context of its own shares no cookies or storage with the lecturer's, so the friend really
  // comes without an account.
  const friend = await (await browser.newContext()).newPage()
  await friend.goto(link)
  await friend.getByPlaceholder('请输入姓名').fill('小方')
  await friend.getByPlaceholder('请输入观看密钥').fill('000000')
  await friend.getByRole('button', { name: '进入直播' }).click()
  await friend.getByRole('button', { name: '确定' }).click()
  await expect(friend.getByPlaceholder('请输入姓名')).toHaveValue('小方')
  // Fills in the key alone. The name is expected to be still there, after a wrong key as well as
  // after the reload.
  const enter = async () => {
    await friend.getByPlaceholder('请输入观看密钥').fill(key)
    await friend.getByRole('button', { name: '进入直播' }).click()
  }
  await enter()
  await friend.getByRole('tab', { name: /聊天/ }).click()
  // A room that no longer knows its guest asks for the key again.
  platform.data.lives.roomOf(live).people.clear()
  await friend.reload()
  await enter()
  await friend.getByRole('tab', { name: /聊天/ }).click()
  await friend.getByPlaceholder('留下你精彩的评论吧').fill('我从外面来')
  await friend.getByRole('button', { name: '发送' }).click()
  await expect(friend.getByText('我从外面来')).toBeVisible()

  await page.getByRole('button', { name: '进入直播' }).click()
  await page.getByRole('tab', { name: /聊天/ }).click()
  await expect(page.getByText('我从外面来')).toBeVisible()
  await expect(page.getByText('小方')).toBeVisible()

  // Behind the live lies nothing that is the friend's.
  await expect(friend.getByRole('button', { name: '返回' })).toHaveCount(0)
  live.endedAt = platform.data.now()
  platform.data.lives.roomOf(live).end()
  await friend.getByRole('dialog').getByRole('button', { name: '关闭', exact: true }).click()
  // Closing the box leaves the friend where they are, with the live's heading still on the page,
  // whereas members are led away.
  await expect(friend.getByRole('dialog')).toBeHidden()
  await expect(friend.getByRole('heading', { name: '周末分享会' }).first()).toBeVisible()
})

test("the members' link asks for a sign-in, shows the live, and the way back leads home", async ({
  page,
}) => {
  await page.goto('/app/wechat/#/activity/gensee-share/live-01?genseeflag=1')
  await signInByHand(page)
  await expect(page.getByRole('tab', { name: /聊天/ })).toBeVisible()
  await page.getByRole('button', { name: '返回' }).click()
  await expect(page).toHaveURL(/#\/home$/)
})

test('two taps and a lost answer make one live, which waits for its approval and can be changed', async ({
  page,
  open,
  signIn,
  line,
  platform,
}) => {
  // Set before the page is opened, since it decides what is offered there: 快速开播 must be missing.
  platform.data.lives.needsApproval = true
  await signIn('chensiyuan')
  await open('/live/apply')
  await expect(page.getByText('快速开播')).toBeHidden()
  await page.getByText('预约直播').click()
  await fillIn(page, '季度复盘')
  // Here the application does reach the platform and just its answer is lost. The lecturer sees a
  // network error although the live is stored, so the second submit must find that one instead of
  // adding another.
  await line.loseAnswer(liveAPI.applyForLive)
  await submit(page)
  await expectToast(page, /网络/)
  await submit(page)
  await page.getByRole('button', { name: '确定' }).click()
  await expect(page.locator('article', { hasText: '季度复盘' })).toContainText('待审核')
  const [applied, ...others] = platform.data.lives.table.where({ subject: '季度复盘' })
  expect(others).toEqual([])

  // The form to change it knows what the list does not tell.
  const told = { shareScope: 2, lecturerDesc: '财务负责人' }
  // Written to the record behind the page's back. The form is then submitted unchanged, so these
  // values survive only if it fetched them first; blanks sent in their place would overwrite them.
  Object.assign(applied!, told)
  await page.locator('article', { hasText: '季度复盘' }).getByRole('button', { name: '编辑' }).click()
  await submit(page)
  await expect(page).toHaveURL(/live\/manage/)
  expect(applied).toMatchObject(told)
})

test('guests get link and key of a live whose room has no address for them', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn('chensiyuan')
  // The next answer has a key but no address to join by. The page must then make the guests' link
  // itself, marked `shareFrom=outside`, and show 246810 as the key.
  platform.data.answerNext(liveAPI.attendeeJoinUrl, { attendeeToken: '246810' })
  await open('/live/share/live-09')
  const guests = page.locator('article', { hasText: '外部观众' })
  await expect(guests).toContainText('shareFrom=outside')
  await expect(guests).toContainText('246810')
  await expect(guests).not.toContainText('joinId')
})

test("a live's link leads members to its own page, whoever supplies the company's lives", async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn('chensiyuan')
  for (const [supplier, id, lives] of [
    [1, 'live-09', /genseeQN\/live-09/],
    [3, 'live-08', /live-introduce\/live-08/],
  ] as const) {
    platform.data.lives.supplier = supplier
    await open(`/live/share/${id}`)
    const links = await page.locator('article', { hasText: '公司成员' }).innerText()
    // The link may differ from the current address in nothing but the part after `#`, which would
    // not load the page again. Leaving it first makes the link open as it would for someone coming
    // from elsewhere.
    await page.goto('about:blank')
    await page.goto(links.match(/http\S+/)![0])
    await expect(page).toHaveURL(lives)
  }
})
