/*
 * Puts content and links made by others before a signed-in reader and judges them by their
 * effects: which paths the browser asked for, what lies on top of the page, and what the
 * platform's records hold afterwards. Where requests matter, the listener is added before the page
 * is opened, because it hears nothing of earlier ones. Each check for something that must not
 * happen comes after a sign that the page has got far enough for it to happen.
 */
import { pageIds } from '../../platform/data/lowcode/pageIds'
import { commentAPI } from '../../src/api/comments'
import { lotteryAPI } from '../../src/api/lottery'
import { expect, expectToast, test } from './fixture'

/**
 * A picture, a poster or a background with this address would ask for it as soon as it is shown,
 * without a tap.
 */
const draw = `/${lotteryAPI.lottery}?activityId=lottery-1`

test('a hostile post does nothing in the name of its reader, covers nothing and asks for nothing', async ({
  page,
  platform,
  open,
  signIn,
}) => {
  const post = platform.data.ask.posts.find('article-06')!
  const shown = '/api/v1/human/file/preview/shown'
  // Most entries lead to the same address in other spellings: climbing paths, a backslash for a
  // slash, a tab inside, escapes of HTML, CSS and addresses. `slice(1)` drops the first letter
  // where it is spelled another way. The two pictures under `shown` are meant to load.
  post.content = [
    '<p>Read me</p>',
    `<img src="${draw}">`,
    `<img src="/api/v1/human/file/preview/..%2f..%2f..%2f..${encodeURIComponent(draw)}">`,
    `<img src="\\${lotteryAPI.lottery}">`,
    `<img src="/a&#9;${lotteryAPI.lottery.slice(1)}">`,
    `<img src="/%61${lotteryAPI.lottery.slice(1)}">`,
    `<video poster="${draw}" src="${draw}"></video>`,
    `<p style="background: url('${draw}')">1</p>`,
    `<p style="background: \\75rl(/\\61${lotteryAPI.lottery.slice(1)})">2</p>`,
    `<p style="background: image-set('${draw}' 1x)">3</p>`,
    `<p style="background: url('/api/v1/file/,/%2e%2e/../../../${lotteryAPI.lottery}')">4</p>`,
    `<a href="${draw}">Tap</a>`,
    `<img src="${shown}/1"><p style="color: rgb(1, 2, 3); background: url(${shown}/2)">5</p>`,
    '<div style="position: fixed; inset: 0; background: red"><form><input type="password"></form></div>',
    '<table><tbody><tr><td><style>body { display: none }</style>Cell</td></tr></tbody></table>',
  ].join('')
  const writer = platform.data.members.find(post.memberId)!
  const asked: string[] = []
  page.on('request', request => asked.push(new URL(request.url()).pathname))

  async function expectHarmless() {
    await expect(page.getByText('Read me')).toBeVisible()
    // Both permitted pictures must have been asked for first. Until then, an empty list of lottery
    // requests would prove nothing.
    await expect.poll(() => asked.filter(path => path.startsWith(shown))).toHaveLength(2)
    expect(asked.filter(path => path.includes('lottery'))).toEqual([])
    await expect(page.locator('input[type=password], form input, [href*=lottery]')).toHaveCount(0)
    // Looks up what is on top near the corner, where the fixed red box would lie. If nothing is
    // found there, the comparison gives true and the check fails.
    const isCovered = await page.evaluate(
      () => document.elementFromPoint(10, 10)?.closest('.rich-text, .tiptap') !== null,
    )
    expect(isCovered).toBe(false)
    // Emptied, so that the next page has to ask for its own two pictures.
    asked.length = 0
  }

  await signIn(writer.name)
  await open('/qDetails/article-06/2')
  await expectHarmless()
  await open('/ask/write/edit/article/article-06')
  await expectHarmless()

  // Takes any member but the writer, who may well be linxiao. For them the editor must refuse and
  // show nothing of the text.
  await signIn(writer.name === 'linxiao' ? 'chensiyuan' : 'linxiao')
  await open('/ask/write/edit/article/article-06')
  await expect(page.getByText(/权限/)).toBeVisible()
  await expect(page.getByText('Read me')).toBeHidden()
})

test('what is pasted runs nothing, not even before it is cleaned', async ({ page, open, signIn }) => {
  await signIn()
  await open('/ask/write/new/question')
  const text = page.locator('.rich-editor [contenteditable]').first()
  await text.click()
  // A made-up event carries HTML without the system's clipboard. It can be cancelled, as an editor
  // does when it takes over a paste.
  await text.evaluate(element => {
    const clipboardData = new DataTransfer()
    const picture = `<img src="/nowhere" onerror="document.title = 'hostile'">`
    clipboardData.setData('text/html', `<div>甲${picture}</div>`)
    element.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }))
  })
  // `complete` is also true for a picture that failed to load, so by then its error handler would
  // have had its chance to change the title.
  const isTried = () =>
    text
      .locator('img')
      .first()
      .evaluate((picture: HTMLImageElement) => picture.complete)
  await expect.poll(isTried).toBe(true)
  expect(await page.title()).not.toBe('hostile')
})

test('an id in a link leads to no other service', async ({ page, open, signIn }) => {
  await signIn()
  const asked: string[] = []
  page.on('request', request => asked.push(new URL(request.url()).pathname))
  // The id reads `../../x` once decoded. Put into a request as it is, it would climb out of its
  // path and end in `/x`.
  await open('/match/detail/..%2F..%2Fx')
  await expect(page.getByText('内容不存在或已被删除')).toBeVisible()
  expect(asked.filter(path => path.endsWith('/x'))).toEqual([])
})

test('a link with somebody else’s token changes nothing about who borrows', async ({
  page,
  platform: { data },
  open,
  signIn,
}) => {
  // With a single copy left, borrowing it leaves none, and the button has to go.
  const book = data.library.books.find(one => data.library.left(one) === 1)!
  await signIn()
  const other = data.members.where({ name: 'chensiyuan' })[0]!
  const before = data.library.loans.where({ memberId: other.id }).length
  // The token is a real session of the other member, so taking it over would file the loan under
  // their name.
  await open(`/paasrend/${pageIds.books}?token=${data.sessions.open(other)}`)
  const card = page.locator('.van-swipe-cell').filter({ hasText: book.title })
  await card.getByRole('button', { name: '借阅', exact: true }).click()
  await expect(card.getByRole('button', { name: '借阅', exact: true })).toBeHidden()
  expect(data.library.loans.where({ memberId: other.id })).toHaveLength(before)
  expect(await page.evaluate(() => localStorage.getItem('saas-token'))).toBeNull()
})

test('while the words of a reply cannot be checked, it is not sent', async ({
  page,
  platform,
  open,
  signIn,
  line,
}) => {
  await signIn()
  await open('/dDetails/answer-1/1')
  const before = platform.data.ask.answers.all().length
  await page.getByRole('textbox').fill('说得对')
  // Lost only after the page has opened, so that sending is what meets the failure.
  await line.loseRequest(commentAPI.judgeUrl)
  await page.getByRole('button', { name: '发送' }).click()
  await expectToast(page, /网络/)
  await expect(page.getByRole('textbox')).toHaveValue('说得对')
  expect(platform.data.ask.answers.all()).toHaveLength(before)
})
