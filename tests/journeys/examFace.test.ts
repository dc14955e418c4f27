/*
 * Exercises the photos that an exam asks for, before the paper opens and while it is being
 * answered. One test lets an invigilator decide how photos are judged, and follows the member
 * through refusal, a halt and release. The other two replace the camera: one refuses it, so that a
 * file chooser must serve instead, and one ends its stream. The invigilator's decision is always
 * sent before the photo it is meant for.
 */
import { demoPassword } from '../../platform/data/members'
import { attemptsOf, begin, box, confirm, invigilate, option } from './support/exams'
import { expect, expectToast, test } from './fixture'

const takePhoto = { name: '拍照', exact: true } as const

test('a face opens the paper and is looked at again on the way, until the invigilator or the company says otherwise', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const shoot = () => page.getByRole('button', takePhoto).click()
  const next = (verdict: string) => invigilate(page, { act: 'face', verdict })
  await signIn()
  await begin({ page, open }, 'exam-05')

  // The first photo of all is registered, by its owner alone.
  await shoot()
  const password = page.getByPlaceholder('请输入密码')
  await password.fill('wrong')
  await page.getByRole('button', { name: '确定' }).click()
  await expectToast(page, '密码错误，请重新输入')
  await password.fill(demoPassword)
  await page.getByRole('button', { name: '确定' }).click()
  // A verdict holds for one photo. This one is refused, and the next, for which nothing was set,
  // opens the paper.
  await next('unknown')
  await shoot()
  await expect(page.getByText('人脸识别失败，请重试')).toBeVisible()
  await shoot()

  await option(page, '折线图').click()
  await option(page, '中位数').click()
  await page.getByRole('checkbox', { name: '重复的行' }).click()
  // Three refusals in a row stop the exam. The refusal before the paper opened does not add to
  // them, as a successful photo lies between.
  for (const verdict of ['unknown', 'unknown', 'unknown']) {
    await next(verdict)
    await shoot()
  }
  await expect(page.getByText('验证多次未通过，请等待监考老师审核')).toBeVisible()
  // The invigilator releases a certain attempt, so its id is read from the platform.
  const { id } = attemptsOf(platform, 'exam-05')[0]!
  await invigilate(page, { act: 'resume', id })
  await expect(box(page)).toContainText('审核已通过，请继续考试')
  await confirm(page).click()

  // With the comparison switched off, the next photo ends in a notice instead of a verdict.
  // Confirming it must close the panel and leave the earlier answers as they were.
  await next('off')
  await page.getByRole('textbox', { name: '第 1 空' }).fill('SUM')
  await shoot()
  await expect(page.getByText('企业已关闭人脸对比/人脸拍照')).toBeVisible()
  await page.getByRole('button', { name: '确定' }).click()
  const panel = page.getByRole('dialog', { name: '人脸验证' })
  await expect(panel).toHaveCount(0)
  await expect(option(page, '折线图')).toBeChecked()

  // The platform may give the paper and still want a face.
  attemptsOf(platform, 'exam-05')[0]!.face = { count: 1, needCollect: true }
  // The reload makes the client fetch the attempt again and meet the changed demand for a face.
  await page.reload()
  await shoot()
  await expect(panel).toHaveCount(0)
})

test('without a camera in the page the photo comes from the phone', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  // A face already registered spares this test the password that the first photo asks for.
  platform.data.exams.registeredFaces.add(platform.data.members.where({ name: 'linxiao' })[0]!.id)
  await signIn()
  await page.addInitScript(() => {
    // This is the error browsers give when the use of the camera is not allowed.
    const refuse = () => Promise.reject(new DOMException('', 'NotAllowedError'))
    Object.defineProperty(navigator.mediaDevices, 'getUserMedia', { value: refuse })
  })
  await begin({ page, open }, 'exam-05')
  await expect(page.getByText('无法使用页面内的相机')).toBeVisible()
  // Earlier web views say nothing of a cancelled camera: another tap opens it anew.
  const cancelled = page.waitForEvent('filechooser')
  await page.getByRole('button', takePhoto).click()
  await cancelled
  // The wait for the second chooser starts before the tap, so the event cannot be missed. The
  // first chooser is left without a file, as after a cancelled camera.
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', takePhoto).click()
  const picture = Buffer.from('iVBORw0KGgo=', 'base64')
  await (await chooser).setFiles({ name: 'me.png', mimeType: 'image/png', buffer: picture })
  await expect(page.getByRole('article').first()).toBeVisible()
})

test('a camera that the phone takes away is opened again', async ({ page, open, signIn }) => {
  await signIn()
  await begin({ page, open }, 'exam-05')
  // While the video has no stream the result is undefined, and the poll simply tries again.
  const state = () =>
    page.locator('video').evaluate((video: HTMLVideoElement) => {
      const [track] = (video.srcObject as MediaStream | null)?.getVideoTracks() ?? []
      return track?.readyState
    })
  await expect.poll(state).toBe('live')
  await page.locator('video').evaluate((video: HTMLVideoElement) => {
    const [track] = (video.srcObject as MediaStream).getVideoTracks()
    // Stopping a track does not fire `ended` by itself, so the event is sent by hand. A stopped
    // track never becomes live again, so the last check passes only with a new one.
    track!.stop()
    track!.dispatchEvent(new Event('ended'))
  })
  await expect.poll(state).toBe('live')
})
