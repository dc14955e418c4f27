/*
 * Plays a class teacher and trainees side by side, each on a page of their own, and checks
 * sign-ins, leave requests, the phonebook and who may see the teacher's pages. What one side does
 * is looked for on the other's page or in `platform.data.training`. Tests change times there, or
 * move the platform's clock, instead of waiting. The QR code is read back from the pixels on the
 * teacher's screen, so the trainees get the text that is really shown.
 */
import type { Page } from '@playwright/test'
import decodeQR from 'qr/decode.js'
import { trainingAPI } from '../../src/api/training'
import { expect, expectToast, test } from './fixture'

const day = 24 * 3_600_000
const classId = 'class-01'
const openSign = 'class-sign-20'

/** Reads the code on the screen as a camera does, with the light space around it. */
async function readCode(page: Page): Promise<string> {
  const picture = page.getByRole('dialog').locator('img.code')
  // `naturalWidth` stays 0 until the picture has loaded; drawing it earlier would leave the canvas
  // white.
  await expect
    .poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth))
    .toBeGreaterThan(0)
  const { size, bytes } = await picture.evaluate((image: HTMLImageElement) => {
    const canvas = document.createElement('canvas')
    // Forty white pixels on each side: a picture 200 wide gives a canvas of 280. Decoders need
    // this margin to find the code's edges.
    const border = 40
    const size = (canvas.width = canvas.height = image.naturalWidth + 2 * border)
    const context = canvas.getContext('2d')!
    context.fillStyle = '#fff'
    context.fillRect(0, 0, size, size)
    context.drawImage(image, border, border)
    const { data } = context.getImageData(0, 0, size, size)
    let bytes = ''
    // Four bytes make a pixel, and the red one is enough for a black and white picture. Values
    // from 0 to 255 are also what `btoa` accepts, and the text passes out of the browser easily.
    for (let at = 0; at < data.length; at += 4) bytes += String.fromCharCode(data[at]!)
    return { size, bytes: btoa(bytes) }
  })
  const grey = Buffer.from(bytes, 'base64')
  const data = new Uint8Array(grey.length * 4)
  // Builds the four channels again for the decoder: the grey value at 5 fills bytes 20 to 22, and
  // byte 23 is full opacity.
  grey.forEach((value, at) => data.set([value, value, value, 255], at * 4))
  return decodeQR({ width: size, height: size, data })
}
/**
 * Answers one native prompt with the text, in place of a camera. It has to be registered before
 * the tap that opens the prompt, since Playwright otherwise dismisses it.
 */
const scanned = (page: Page, text: string) => page.once('dialog', dialog => dialog.accept(text))
const says = (page: Page, text: string) => page.getByRole('dialog').filter({ hasText: text })

test('a class teacher shows a code; trainees sign in by it, each once', async ({
  page,
  open,
  signIn,
  colleague,
  platform,
}) => {
  const { signIns } = platform.data.training
  await signIn('wangyutong')
  await open(`/classdetails/${classId}`)
  await page.getByRole('link', { name: '签到管理' }).click()
  const row = page.getByRole('article').filter({ hasText: '今日签到' })
  await row.getByRole('button', { name: '签到二维码' }).click()
  const code = await readCode(page)
  // On bad Wi-Fi the code is not renewed; the one that is shown goes on counting.
  await page.route(`**/${trainingAPI.signStamp}`, route => route.abort())

  const trainee = await colleague('linxiao')
  await trainee.inShell()
  await trainee.open(`/classdetails/${classId}`)
  scanned(trainee.page, code)
  await trainee.page.getByRole('button', { name: '扫码签到' }).click()
  await says(trainee.page, '签到成功').getByRole('button').click()
  await expect(trainee.page.getByText('已签到')).toBeVisible()

  // The phone's own camera opens the code as an address.
  const other = await colleague('member12')
  await other.page.goto(code)
  await expect(says(other.page, '签到成功')).toBeVisible()
  // The teacher's dialog has to count both trainees although the renewal of its code is cut off.
  await expect(page.getByRole('dialog')).toContainText('2 / 120')

  // Going to the same address with a hash can stay within the open document; the blank page in
  // between forces a full load.
  await other.page.goto('about:blank')
  await other.page.goto(code)
  await expect(says(other.page, '签到成功')).toBeVisible()
  // Three successful scans by two trainees leave two records, so the repeated one added nothing.
  expect(signIns.where({ signId: openSign })).toHaveLength(2)

  // A photo of yesterday's code says why it does not work.
  const late = await colleague('member13')
  // The sign-in is kept open for two more days while the clock moves on by one. The refusal then
  // comes from the age of the code and not from a sign-in that is over.
  platform.data.training.signs.require(openSign).endTime += 2 * day
  platform.data.clockAhead = day
  await late.page.goto(code)
  await expectToast(late.page, '二维码已失效，请扫描最新的二维码')
})

test('a sign-in outside the time of its class is refused and stays typed; two taps make one', async ({
  page,
  open,
  signIn,
  platform,
  line,
}) => {
  const { signs } = platform.data.training
  await signIn('wangyutong')
  await open(`/class/teacher/signs/${classId}`)
  await page.getByRole('button', { name: '新建签到' }).click()
  const sheet = page.getByRole('dialog')
  const field = (name: string) => sheet.locator(`[name=${name}]`)
  await field('name').fill('晚间分享签到')
  // Changes only the year and waits until the field shows it, so that the next step does not read
  // or save the old time.
  const startIn = async (year: number) => {
    await field('startTime').click()
    const wheels = page.getByRole('dialog', { name: '开始时间' })
    await wheels.getByRole('button', { name: String(year) }).click()
    await wheels.getByRole('button', { name: '确定' }).click()
    await expect(field('startTime')).toContainText(String(year))
  }
  const thisYear = new Date().getFullYear()
  await startIn(thisYear - 1)
  // It ends an hour later, which can be in the next year.
  const endYear = new Date(Date.now() + 3_600_000).getFullYear() - 1
  // On most days a start in last year also ends in last year. In the last hour of 31 December, an
  // hour later is already next year, and less one that gives this year.
  await expect(field('endTime')).toContainText(String(endYear))
  await sheet.getByRole('button', { name: '保存' }).click()
  await expectToast(page, '开始时间需晚于班级开始时间')
  await expect(field('name')).toHaveValue('晚间分享签到')

  await startIn(thisYear)
  // The answer gets lost on bad Wi-Fi, and the teacher taps again.
  await line.loseAnswer(trainingAPI.signs)
  // The platform has already stored the sign-in when the teacher sees the network error. The
  // second save repeats it, and the single record at the end shows that the repeat was recognised.
  await sheet.getByRole('button', { name: '保存' }).click()
  await expectToast(page, /网络/)
  await expect(field('name')).toHaveValue('晚间分享签到')
  await sheet.getByRole('button', { name: '保存' }).click()
  await expect(page.getByRole('article').filter({ hasText: '晚间分享签到' })).toBeVisible()
  expect(signs.where({ name: '晚间分享签到' })).toHaveLength(1)
})

test('a request for leave comes first in the teacher’s list, and its decision to the trainee', async ({
  page,
  open,
  signIn,
  colleague,
  platform,
}) => {
  await signIn()
  await open(`/class/signs/${classId}`)
  await page.getByRole('button', { name: /参观集合签到/ }).click()
  await page.getByRole('button', { name: '申请请假' }).click()
  await page.getByRole('dialog').getByRole('textbox').fill('要去医院复查')
  await page.getByRole('dialog').getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('请假待审批')).toBeVisible()

  const teacher = await colleague('wangyutong')
  await teacher.open(`/class/teacher/leaves/${classId}?status=4`)
  // The list is not searched: the new request must be the very first link.
  const first = teacher.page.getByRole('link').first()
  await expect(first).toContainText('林晓舟')
  await first.click()
  await teacher.page.getByRole('radio', { name: '拒绝' }).click()
  // Refusing needs a reason, so this first attempt must fail before the answer is made to get
  // lost.
  await teacher.page.getByRole('button', { name: '提交' }).click()
  await expectToast(teacher.page, '请输入拒绝原因')
  await teacher.page.getByRole('textbox').fill('请改约下午')
  await teacher.line.loseAnswer(trainingAPI.decideLeave)
  await teacher.page.getByRole('button', { name: '提交' }).click()
  await expectToast(teacher.page, /网络/)
  // The decision was taken with the lost answer, so the platform gets it a second time and must
  // still report success.
  await teacher.page.getByRole('button', { name: '提交' }).click()
  await expectToast(teacher.page, '审批成功')

  // Teachers often decide afterwards.
  const [sign] = platform.data.training.signs.where({ name: '参观集合签到' })
  // Puts the whole sign-in into the past, from two seconds to one second ago. The trainee must
  // still see the reason and be able to ask again.
  Object.assign(sign!, { startTime: Date.now() - 2000, endTime: Date.now() - 1000 })
  await page.reload()
  await expect(page.getByText('请改约下午')).toBeVisible()
  await page.getByRole('button', { name: '重新申请' }).click()
  await page.getByRole('dialog').getByRole('textbox').fill('只有上午有号')
  await page.getByRole('dialog').getByRole('button', { name: '提交' }).click()
  await expect(page.getByText('请假待审批')).toBeVisible()
})

test('the phonebook finds a name, and still shows it after a look at the trainee', async ({
  page,
  open,
  signIn,
}) => {
  await signIn('wangyutong')
  await open(`/classdetails/${classId}`)
  await page.getByRole('link', { name: '学员管理' }).click()
  await expect(page.getByText('林晓舟')).toBeVisible()
  await page.getByPlaceholder('搜索姓名').fill('罗诗涵')
  await page.getByPlaceholder('搜索姓名').press('Enter')
  // This name was visible before the search, so its absence shows that the list was really
  // narrowed.
  await expect(page.getByText('林晓舟')).toBeHidden()
  await page.getByRole('link', { name: /罗诗涵/ }).click()
  await expect(page.getByText('member15')).toBeVisible()
  // The reload drops what the page had in memory, which makes the way back to the found name the
  // harder case.
  await page.reload()
  await expect(page.getByText('member15')).toBeVisible()
  await page.goBack()
  const trainee = page.getByRole('link', { name: /罗诗涵/ })
  await expect(trainee).toBeVisible()
  await page.goBack()
  // Enters the list anew by its link, not through the history, and the trainee must be there as
  // well.
  await page.getByRole('link', { name: '学员管理' }).click()
  await expect(trainee).toBeVisible()
})

test('a trainee gets neither the teacher’s pages nor their answers', async ({ page, open, signIn }) => {
  await signIn()
  // Both paths carry the class of the trainee's own, so being a member of it is not enough to see
  // them.
  for (const path of [`signs/${classId}`, `leaves/${classId}?status=4`]) {
    await open(`/class/teacher/${path}`)
    await expect(page.getByText('暂无查看权限')).toBeVisible()
  }
  await open(`/profile/trainees/${classId}/4`)
  await expect(page.getByText('暂无查看权限')).toBeVisible()
})
