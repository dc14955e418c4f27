/*
 * Plays searches in a browser: typed ones, spoken ones in the shell of the phone app, and one
 * begun by the wake word. Each test signs in, opens a page, searches through the small helpers and
 * then checks rows, tabs and address. Where the order of replies matters, a reply is held back or
 * refused before the search begins and let go later. The voice tests speak through
 * window.demoShell and read back the commands that the client has given to it.
 */
import type { Page } from '@playwright/test'
import { matchAPI } from '../../src/api/match'
import { messageAPI } from '../../src/api/message'
import { searchAPI } from '../../src/api/search'
import { Refusal } from '../../platform/core/exchange'
import { expect, test } from './fixture'

const field = (page: Page) => page.getByRole('searchbox')
/**
 * The name has to match whole, so a tab whose longer name merely contains the word is not found as
 * well. Two matches would make a click fail, since Playwright acts on one element only.
 */
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true })

/**
 * Replaces whatever the field holds and submits it, but waits for no reply. That lets a test start
 * a second search while the first is still on its way.
 */
async function look(page: Page, word: string) {
  await field(page).fill(word)
  await field(page).press('Enter')
}

test('from the study tasks everything is searched, not the questions alone', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/home/task-study')
  await page.getByRole('button', { name: '搜索' }).click()
  await expect(page).toHaveURL(/fullSearch\/all/)
})

test('a word finds items of every kind; back from one, word, tab, rows and place are there', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/home')
  await page.getByText('搜索课程、专题、知识').click()
  // Whoever opens the search types at once.
  await expect(field(page)).toBeFocused()
  // The keys go to the page and not to the field, so they arrive only if the field really has the
  // focus.
  await page.keyboard.type('数据')
  await page.keyboard.press('Enter')
  await expect(page.getByText('让数据开口：零基础看懂报表')).toBeVisible()
  await tab(page, '考试').click()
  await expect(page.getByText('数据分析入门测验')).toBeVisible()
  await tab(page, '课程').click()

  let asked = 0
  const far = page.getByText('数据厨房：把原始数据做成一道菜')
  await far.scrollIntoViewIfNeeded()
  // Counting begins only here, after the searches above have shown their rows, so their requests
  // are left out. Each later request adds 1 if its address contains full-search and 0 otherwise.
  page.on('request', request => void (asked += Number(request.url().includes('full-search'))))
  await far.click()
  await expect(page).toHaveURL(/course\/detail/)
  await page.goBack()
  await expect(far).toBeInViewport()
  await expect(field(page)).toHaveValue('数据')
  await expect(tab(page, '课程')).toHaveAttribute('aria-selected', 'true')
  // Read once and last: the checks before it have waited for the row, the word and the tab, so a
  // search repeated for them would already be counted.
  expect(asked).toBe(0)

  // The next search starts anew, with what was searched before at hand.
  await page.goBack()
  await page.getByText('搜索课程、专题、知识').click()
  await expect(field(page)).toHaveValue('')
  await page.getByRole('button', { name: '数据', exact: true }).click()
  await expect(page.getByText('让数据开口：零基础看懂报表')).toBeVisible()
})

test('an empty tab gives way to the first one with rows, unless it was chosen', async ({
  page,
  open,
  signIn,
  line,
  platform,
}) => {
  platform.data.lives.table.require('live-03').isRecorded = true
  await signIn()
  await open('/fullSearch/all?id=1')
  // A competition is called like that, too, but its tab comes later.
  const release = await line.hold(searchAPI.homeGenseeSearch_URL)
  // The waiting starts before the search, because a reply that came earlier would be missed.
  // finished() then waits for the body as well, so the competitions have answered in full while
  // the reply for the lives is still held. 直播 has to be selected although it answers later.
  const answer = page.waitForResponse(response => response.url().includes(matchAPI.matchIndexAll))
  await look(page, '摄影')
  await (await answer).finished()
  release()
  await expect(tab(page, '直播')).toHaveAttribute('aria-selected', 'true')
  await expect(page.getByRole('button', { name: '手机摄影入门直播' })).toContainText('回放')
  // This tab has no rows for 摄影 either, but it was chosen by hand, so it stays and says that
  // nothing was found.
  await tab(page, '课程').click()
  await expect(page.getByText('没有找到相关内容')).toBeVisible()

  // A topic finds what belongs to it.
  await field(page).fill('')
  await page.getByRole('button', { name: '# 安全经验' }).click()
  await expect(field(page)).toHaveValue('安全经验')
  await expect(page.locator('.card.row').first()).toBeVisible()
  await tab(page, '积分商城').click()
  await expect(page.getByText('没有找到相关内容')).toBeVisible()
})

test('only the rows of the last word show, whichever reply comes last; a kind that fails says so in its tab', async ({
  page,
  open,
  signIn,
  line,
  platform,
}) => {
  await signIn()
  await open('/fullSearch/all?id=1')
  const release = await line.hold(searchAPI.homeCourseSearch_URL)
  await look(page, '数据')
  await look(page, '仓储')
  await expect(page.getByText('仓储与叉车作业规范')).toBeVisible()
  // Both searches are out by now and the second has shown its rows, so the next reply from this
  // service is the held one for 数据. Its body must have arrived before the count of 0 below means
  // anything.
  const late = page.waitForResponse(response => response.url().includes(searchAPI.homeCourseSearch_URL))
  release()
  await (await late).finished()
  await expect(page.getByText('仓储与叉车作业规范')).toBeVisible()
  await expect(page.getByText('让数据开口')).toHaveCount(0)

  // The search for the word before would take the refusal, were it still under way.
  await tab(page, '专题').click()
  await expect(page.getByText('仓储与物流基础')).toBeVisible()
  // Only one request is refused: the search for 成长 fails, and the one that 重新加载 sends gets its
  // rows.
  platform.data.failNext(searchAPI.homeSubjectSearch_URL, new Refusal(3, 'down', 500))
  await look(page, '成长')
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect(page.getByText('百日成长计划')).toBeVisible()
})

test.describe('in the phone app', () => {
  // evaluate passes a single argument into the page, hence the pair. With isOver false the words
  // are still being spoken; the default ends the utterance.
  const say = (page: Page, text: string, isOver = true) =>
    page.evaluate(([words, over]) => window.demoShell.speak(words as string, over as boolean), [text, isOver])
  // Gives the voice commands in the order they were sent, so at(-1) is what the shell was told
  // last.
  const commands = (page: Page) =>
    page.evaluate(() =>
      window.demoShell.calls.filter(({ name }) => name === 'Client.voiceAs').map(({ args }) => String(args)),
    )
  const mic = (page: Page) => page.getByRole('button', { name: '语音搜索', pressed: true })

  test('who speaks finds results, is asked back, or goes on by typing', async ({
    page,
    open,
    signIn,
    inShell,
  }) => {
    await inShell()
    await signIn()
    await open('/home')
    await page.getByRole('button', { name: '语音搜索' }).click()
    await expect(mic(page)).toBeVisible()
    await expect.poll(() => commands(page)).toContain('startAsr')
    await say(page, '我想找安全', false)
    await expect(page.getByText('我想找安全')).toBeVisible()
    await say(page, '我想找安全课程')
    await page.getByText('进入车间前的安全必修课').click()
    await expect(page).toHaveURL(/course\/detail\/course-01/)
    await page.goBack()
    await expect(page.getByText('进入车间前的安全必修课')).toBeVisible()

    // It is asked where to look, and the answer goes on with the same question.
    const speak = page.getByRole('button', { name: '语音搜索' })
    await speak.click()
    await say(page, '安全')
    await page.getByRole('button', { name: '考试', exact: true }).click()
    await expect(page.getByText('安全生产月知识考试')).toBeVisible()

    await speak.click()
    await say(page, '找摄影课程')
    // The page may offer this button more than once within main; the last one belongs to the
    // latest answer.
    await page.getByRole('main').getByRole('button', { name: '手动搜索' }).last().click()
    await expect(field(page)).toHaveValue('摄影')
  })

  test('it says when there is no network, and stops when the page is left', async ({
    page,
    open,
    signIn,
    inShell,
    context,
  }) => {
    await inShell()
    await signIn()
    // The code that counts messages comes last. Lost on its way, it would have the client start anew.
    const messagesCounted = page.waitForResponse(response => response.url().includes(messageAPI.allCounts))
    await open('/home')
    await page.getByRole('button', { name: '语音搜索' }).click()
    await expect.poll(() => commands(page)).toContain('startAsr')
    await messagesCounted
    await context.setOffline(true)
    await expect(page.locator('.mic p')).toHaveText('网络未连接，请检查网络设置')
    expect((await commands(page)).at(-1)).toBe('stopAsr')
    await context.setOffline(false)
    await page.getByRole('button', { name: '语音搜索' }).click()
    await expect(mic(page)).toBeVisible()
    // The last command is still stopAsr from the time without network, so the test polls until the
    // new start has followed it.
    await expect.poll(async () => (await commands(page)).at(-1)).toBe('startAsr')
    await page.goBack()
    await expect(page).toHaveURL(/#\/home/)
    await expect.poll(async () => (await commands(page)).at(-1)).toBe('stopAsr')
  })

  test('the wake word opens it from anywhere, once', async ({ page, open, signIn, inShell }) => {
    await inShell()
    await signIn()
    // Runs in each document before its own scripts, so the setting is there when the client
    // starts. Documents with an opaque origin, which reads as 'null', are left out, since touching
    // localStorage there throws.
    await page.addInitScript(
      () =>
        location.origin !== 'null' && localStorage.setItem('member-01_setting_allow_voice_awaken', 'true'),
    )
    await open('/home')
    await expect.poll(() => commands(page)).toContain('startWakeup')
    await page.getByRole('link', { name: '消息' }).click()
    await page.evaluate(() => window.demoShell.wake())
    await expect(page).toHaveURL(/#\/fullSearch\/all\?id=2$/)
    await expect.poll(() => commands(page)).toContain('startAsr')
  })
})
