/*
 * Drives learning packages through the browser, as their author and as a member who gets one, and
 * compares the screens with the records behind them. Pickers are pages of their own, so reloads
 * and steps back fall between choosing, confirming and publishing. Progress is written straight
 * into platform.data, and the page shows it once it reads again. In each test signing in comes
 * before the first page is opened.
 */
import type { Page } from '@playwright/test'
import { sectionsOf } from '../../platform/data/study/courses'
import { packageAPI } from '../../src/api/learningPackages'
import { expect, expectToast, test } from './fixture'
import { expectToastGone } from './support/toasts'

/**
 * Matches by the beginning of the name, so a label that goes on after 确定 is found too. The pattern
 * must fit one button at a time, as a click on several matches fails.
 */
const confirm = (page: Page) => page.getByRole('button', { name: /^确定/ }).click()

/** Takes the first row of a picker. */
async function pickFirst(page: Page) {
  // Several rows can offer this button at once, hence first().
  await page.getByRole('button', { name: '+ 添加' }).first().click()
  await confirm(page)
  // The page behind it has a button of the same name, and may show the same row.
  await expect(page.getByRole('button', { name: '已添加' })).toHaveCount(0)
}

test('a package outlives a reload, reaches its members, and shows how far they are', async ({
  page,
  open,
  signIn,
  colleague,
  platform,
}) => {
  await signIn('chensiyuan')
  await open('/center/director/packages')
  await page.getByRole('button', { name: '新建学习包' }).click()
  const name = page.getByRole('textbox', { name: '名称' })
  await name.fill('新人第一周')
  await page.getByRole('button', { name: '请选择' }).first().click()
  await page.getByRole('button', { name: '+ 课程' }).click()
  await pickFirst(page)
  await page.getByRole('button', { name: '+ 作业' }).click()
  await pickFirst(page)
  await expect(page.getByRole('article')).toHaveCount(2)
  // The parts are not confirmed yet, so both have to come back from what the client kept across
  // the reload.
  await page.reload()
  await expect(page.getByRole('article')).toHaveCount(2)
  await confirm(page)

  await page.getByRole('button', { name: '请选择' }).first().click()
  await page.getByRole('button', { name: '添加学员' }).click()
  await pickFirst(page)
  await expect(page.getByText('林晓舟')).toBeVisible()
  await confirm(page)
  // Whoever is taken off stays until that is confirmed.
  await page.getByRole('button', { name: '1 人' }).click()
  // Taken off but not confirmed: the picker is opened and left again, and the list must still be
  // empty. A list filled anew from the confirmed choice would show 林晓舟 once more.
  await page.getByRole('button', { name: '删除' }).click()
  await page.getByRole('button', { name: '添加学员' }).click()
  await expect(page).toHaveURL(/members\/add/)
  await page.goBack()
  await expect(page.getByText('还没有选择学员')).toBeVisible()
  await expect(page.getByText('林晓舟')).toBeHidden()
  await page.getByRole('button', { name: '添加学员' }).click()
  await pickFirst(page)
  await expect(page.getByText('林晓舟')).toBeVisible()
  // The opposite case: the page is left without confirming the removal, so the count confirmed
  // before, 1 人, has to stand.
  await page.getByRole('button', { name: '删除' }).click()
  await page.goBack()
  await expect(page.getByRole('button', { name: '1 人' })).toBeVisible()
  await expect(name).toHaveValue('新人第一周')
  await page.getByRole('button', { name: '发布' }).click()
  // Its own button has the same name.
  await expect(page.getByRole('heading', { name: '发布学习包' })).toBeVisible()
  await page.getByRole('button', { name: '发布' }).click()
  await expectToast(page, '操作成功')
  await expect(page.getByText('新人第一周')).toBeVisible()

  // The colleague has a page of their own, so the author's page stays where it is and is used
  // again below.
  const member = await colleague('linxiao')
  // Who looks after a package is nothing that its members need.
  await member.page.route('**/push-package/front/rights/**', route => route.fulfill({ status: 404 }))
  await member.open('/task/study?type=8')
  await member.page.getByText('新人第一周').click()
  const parts = member.page.locator('button').filter({ hasText: '必修' })
  await expect(parts).toHaveCount(2)
  await parts.filter({ hasText: '作业' }).click()
  await expect(member.page).toHaveURL(/workDetails/)

  const { study } = platform.data
  // The package got its id while it was made in the browser, so its record is looked up by the
  // name typed above.
  const pack = study.packages.where({ name: '新人第一周' })[0]!
  // One finished part of two makes 1 / 2 = 50%. The record is there before the author opens the
  // package, so this step needs no reload.
  study.finished.insert({
    memberId: 'member-01',
    resourceId: pack.pushObjects.find(({ businessType }) => businessType === 4)!.businessId,
    finishStatus: 2,
  })
  await page.getByText('新人第一周').click()
  await page.getByRole('button', { name: /TA 也在学/ }).click()
  await expect(page.getByText('50%')).toBeVisible()

  const course = study.courses.require(
    pack.pushObjects.find(({ businessType }) => businessType === 1)!.businessId,
  )
  // The course is finished by way of its sections, with one record for each. Together with the
  // homework that makes 2 of 2, so 100%.
  for (const { resourceId } of sectionsOf(course)) {
    const match = { memberId: 'member-01', courseId: course.id, resourceId }
    const progress = { lessonLocation: 0, completedRate: 100, completedLocation: '', studyTotalTime: 60 }
    // The status is also assigned to what once returns, so that record ends with 2 whatever it
    // held before.
    study.progress.once(match, { ...match, ...progress, finishStatus: 2 }).finishStatus = 2
  }
  // The figures on the screen were read before the sections were finished.
  await page.reload()
  await expect(page.getByText('100%')).toBeVisible()
})

test('a package is published from an editor that was opened by its address', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn('chensiyuan')
  // The fields after the spread replace those of the copied package, so they have to stay behind
  // it.
  const { id } = platform.data.study.packages.insert({
    ...platform.data.study.packages.all()[0]!,
    id: 'own-package',
    name: '直接打开',
    authorId: 'member-02',
    status: 1,
    finishTime: undefined,
  })
  // No list of packages was visited before, so publishing cannot rely on a step back to reach it.
  await open(`/center/director/send-learning-package?id=${id}`)
  await expect(page.getByRole('textbox', { name: '名称' })).toHaveValue('直接打开')
  await page.getByRole('button', { name: '发布' }).click()
  // Its own button has the same name.
  await expect(page.getByRole('heading', { name: '发布学习包' })).toBeVisible()
  await page.getByRole('button', { name: '发布' }).click()
  await expect(page).toHaveURL(/director\/packages/)
  await expect(page.getByText('直接打开')).toBeVisible()
})

test('a saved package is found again and exists once; the next one starts empty', async ({
  page,
  open,
  signIn,
  line,
  platform,
}) => {
  const named = (name: string) => platform.data.study.packages.where({ name }).length
  await signIn('chensiyuan')
  await open('/center/director/packages')
  const create = page.getByRole('button', { name: '新建学习包' })
  await create.click()
  const name = page.getByRole('textbox', { name: '名称' })
  await name.fill('读书会')
  // The first save reaches the data, but its answer gets lost. The second press then has to end
  // with the same single record instead of adding another.
  await line.loseAnswer(packageAPI.add)
  await page.getByRole('button', { name: '保存' }).click()
  // Without an answer there is no toast to wait for, so the data itself is polled.
  await expect.poll(() => named('读书会')).toBe(1)
  await page.getByRole('button', { name: '保存' }).click()
  await expectToast(page, '操作成功')
  expect(named('读书会')).toBe(1)

  await create.click()
  // This name is given up by going back without saving, and must not turn up in the next new
  // package.
  await name.fill('没做完的包')
  await page.getByRole('button', { name: '返回' }).click()
  await create.click()
  await expect(name).toHaveValue('')
  await page.getByRole('button', { name: '返回' }).click()

  await page.getByText('草稿').click()
  await page.getByText('读书会').click()
  await expect(name).toHaveValue('读书会')
  await name.fill('读书会二期')
  // The toast of the earlier save has the same text and would pass for the answer to this one.
  await expectToastGone(page)
  await page.getByRole('button', { name: '保存' }).click()
  await expectToast(page, '操作成功')
  await expect(page.getByText('读书会二期')).toBeVisible()
  // Renamed, not copied: the old name is gone from the data and the new one is there once.
  expect([named('读书会'), named('读书会二期')]).toEqual([0, 1])
})

test('after an update a package goes on with what the earlier client kept', async ({
  page,
  open,
  signIn,
}) => {
  await signIn('chensiyuan')
  await open('/center/director/send-learning-package?id=package-1')
  const name = page.getByRole('textbox', { name: '名称' })
  /** Nobody knows any more what the package was made from. */
  const update = async () => {
    await page.evaluate(() => {
      const place = 'member-02_learning-package'
      // Takes one key out of what the client kept and leaves the rest. The entry must exist by
      // now: without it JSON.parse gives null, and taking that apart throws.
      const { learningPackageOrigin: _, ...kept } = JSON.parse(sessionStorage.getItem(place)!)
      sessionStorage.setItem(place, JSON.stringify(kept))
      history.replaceState({ ...history.state, handedOver: JSON.stringify({ isFilled: true }) }, '')
    })
    await page.reload()
  }
  // Any character will do: this waits until the package has been filled in, before update touches
  // what is kept.
  await expect(name).toHaveValue(/./)
  // Nothing was changed: there is nothing to ask.
  await update()
  // Now the kept name differs from the saved one, so the same update has to lead to a question.
  await name.fill('读懂数据')
  await update()
  const goOn = page.getByRole('button', { name: '确定' })
  await expect(goOn).toBeVisible()
  // Who closes the client over the question is asked again.
  await page.reload()
  await goOn.click()
  await expect(name).toHaveValue('读懂数据')
  // Once answered, the question is settled: the changed name comes back without another click.
  await page.reload()
  await expect(name).toHaveValue('读懂数据')
})
