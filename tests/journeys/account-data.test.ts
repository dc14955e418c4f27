/*
 * Walks through the pages for a member's own data and checks the outcome both on the screen and in
 * `platform.data`. A sign-in runs before each test, and the newcomer's test signs in a second
 * time. Rules, prepared answers and failures are set before the step that meets them. Several
 * tests keep the `member` record from before the change and read it afterwards, so they count on
 * the platform changing that same record in place.
 */
import type { Page } from '@playwright/test'
import type { PersonRule } from '../../src/api/personEdit'
import { personEditAPI } from '../../src/api/personEdit'
import { profileAPI } from '../../src/api/profile'
import { Refusal } from '../../platform/core/exchange'
import { expect, expectToast, lastCode, stopClock, test } from './fixture'

const info = '/profile/info/member-01'
/**
 * The pattern is tied to the start only, because the name of a row goes on with its current value;
 * the same locator therefore finds the row before and after a change. The name goes into the
 * pattern unescaped, so a label with characters such as brackets or dots would need escaping
 * first.
 */
const row = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) })
const confirm = (page: Page) => page.getByRole('button', { name: '确定' }).click()

test.beforeEach(({ signIn }) => signIn())

test('each field changes in an editor of its kind', async ({ page, open }) => {
  await open(info)
  const pickOption = (name: string) => page.getByRole('radio', { name }).click()

  await row(page, '登录账号').click()
  const account = page.getByRole('textbox')
  await expect(account).toHaveValue('linxiao')
  // A space is refused by the editor itself, which stays open, so the next lines can correct the
  // text in the same box. The alert has to list the signs that are allowed; the asterisk used
  // below is one of them.
  await account.fill('lin xiao')
  await confirm(page)
  await expect(page.getByRole('alert')).toContainText('(~!#$%^&*()_+,./;[]/*-)')
  await account.fill('lin*xiao')
  // Leaving the box and coming back must keep what was typed. The editor of the identity number
  // empties its box on focus, and an account name must not be treated that way.
  await account.blur()
  await account.focus()
  await expect(account).toHaveValue('lin*xiao')
  await confirm(page)
  await expect(row(page, '登录账号')).toContainText('lin*xiao')

  await row(page, '性别').click()
  await expect(page.getByRole('radio', { name: '男' })).toBeChecked()
  await pickOption('女')
  await confirm(page)
  await expect(row(page, '性别')).toContainText('女')

  await row(page, '政治面貌').click()
  await pickOption('群众')
  await confirm(page)
  await expect(row(page, '政治面貌')).toContainText('群众')

  await row(page, '主岗位').click()
  await page.getByRole('radio', { name: '商务助理' }).scrollIntoViewIfNeeded()
  await pickOption('售前顾问')
  await confirm(page)
  await expect(row(page, '主岗位')).toContainText('售前顾问')

  await row(page, '所属机构').click()
  // The editor opens at the member's present department with that one already pressed. The exact
  // name keeps longer names that contain it out of the match.
  await expect(page.getByRole('button', { name: '体验设计部', exact: true })).toHaveAttribute(
    'aria-pressed',
    'true',
  )
  // The way leads up to the root by the path above the list, then down into another branch. Seeing
  // 总装车间 proves that 智能制造中心 has been entered, and confirming takes the department entered, not one
  // of its children.
  await page.locator('#rootMuneScrollId').getByRole('button', { name: '柏岭网络学院' }).click()
  await page.getByRole('button', { name: '智能制造中心' }).click()
  await expect(page.getByRole('button', { name: '总装车间' })).toBeVisible()
  await confirm(page)
  await expect(row(page, '所属机构')).toContainText('智能制造中心')
})

test('an identity card’s number is masked, checked, and dropped with its type', async ({
  page,
  open,
  platform,
}) => {
  const member = platform.data.members.where({ name: 'linxiao' })[0]!
  await open(info)
  await row(page, '证件号码').click()
  const number = page.getByRole('textbox')
  // The mask leaves the first two and the last three characters readable.
  await expect(number).toHaveValue('11*************000')
  // Confirming an untouched editor reports success, yet the mask must not be written over the
  // number. Hence the look at the stored value, which still has all its digits.
  await confirm(page)
  await expectToast(page, '保存成功')
  expect(member.credentialValue).toBe('110101199001010000')

  await row(page, '证件号码').click()
  // Focus clears the mask, so that new digits are never mixed with asterisks.
  await number.focus()
  await expect(number).toHaveValue('')
  // Sixteen digits are too few for an identity card, whose stored number has eighteen. The same
  // sixteen are accepted further down, once the type is a passport, which shows that the check
  // depends on the type.
  await number.fill('1101011990010100')
  await confirm(page)
  await expect(page.getByRole('alert')).toHaveText('证件号码格式不正确')
  await page.getByRole('button', { name: '取消' }).click()

  await row(page, '证件类型').click()
  await page.getByRole('radio', { name: '护照' }).click()
  await confirm(page)
  // Changing the type throws away the old number, since it belonged to the other document.
  await expect(row(page, '证件号码')).toContainText('未填写')
  await row(page, '证件号码').click()
  await number.fill('1101011990010100')
  await confirm(page)
  await expect(row(page, '证件号码')).toContainText('1101011990010100')
})

test('phone and e-mail change with a code, which counts for one number or address', async ({
  page,
  open,
  platform,
}) => {
  // The clock has to be installed before the page opens; timers that the page starts earlier would
  // run on real time and `runFor` could not move them.
  await page.clock.install()
  await open(info)
  await row(page, '手机号').click()
  // Both locators are looked up anew at each use and fit the phone editor as well as the e-mail
  // editor, so the second half of the test uses them again.
  const [value, code] = [page.getByPlaceholder(/^请输入新/), page.getByLabel('请输入验证码')]
  const send = page.getByRole('button', { name: '获取验证码' })
  await value.fill('13800000001')
  await send.click()
  await expectToast(page, '新手机号不能与当前手机号相同')
  // The empty outbox shows that the present number is turned down before a message goes out.
  expect(platform.data.outbox.all()).toEqual([])

  await value.fill('13911112222')
  // The next request for a code gets this answer instead of the regular one. The page must treat
  // it as a failure and start no countdown, so that `send` can be clicked again below.
  platform.data.answerNext(personEditAPI.phoneCaptcha, { key: 0 })
  await send.click()
  await expect(page.getByText('操作失败，请稍后重试')).toBeVisible()
  // From here until `resume`, the countdown moves only by the amounts given to `runFor`, which
  // makes its single seconds testable.
  await stopClock(page)
  // The loader fades.
  await page.clock.runFor(500)
  await send.click()
  await expect(page.getByRole('button', { name: '60秒' })).toBeVisible()
  await page.clock.runFor(500)
  // A click on the running countdown must send nothing; the outbox is found to hold exactly one
  // message later on.
  await page.getByRole('button', { name: '60秒' }).click()
  // With the 500 ms before the click this makes 59,000 ms, so 60 seconds have come down to 1. The
  // next 1000 ms bring the button back.
  await page.clock.runFor(58_500)
  await expect(page.getByRole('button', { name: '1秒' })).toBeVisible()
  await page.clock.runFor(1000)
  await expect(send).toBeVisible()
  await page.clock.resume()
  expect(platform.data.outbox.all()).toHaveLength(1)
  await code.fill(lastCode(platform))
  await confirm(page)
  await expect(row(page, '手机号')).toContainText('13911112222')

  await row(page, '邮箱').click()
  // The address lacks a dot in its domain, which is enough for a refusal.
  await value.fill('new@bailing')
  await confirm(page)
  await expect(page.getByRole('alert')).toHaveText('邮箱格式不正确')
  await value.fill('new@bailing.example')
  await send.click()
  // The running countdown tells that the request went through, so the code read next is the one
  // for this address and not the one sent to the phone.
  await expect(page.getByRole('button', { name: /^\d+秒$/ })).toBeVisible()
  await code.fill(lastCode(platform))
  // A code counts only for the address it was sent to. With another address in the box the page
  // names the right one; once that is typed again, the same code is accepted without a new
  // request.
  await value.fill('other@bailing.example')
  await confirm(page)
  await expect(page.getByRole('alert')).toHaveText('验证码已发送至 new@bailing.example，请重新获取')
  await value.fill('new@bailing.example')
  await confirm(page)
  await expect(row(page, '邮箱')).toContainText('new@bailing.example')
})

test('the phone number and the declaration have pages of their own', async ({ page, open, platform }) => {
  // This record is read again after the changes, for `phone` and for `summary`, without being
  // fetched a second time.
  const member = platform.data.members.where({ name: 'linxiao' })[0]!
  await open('/profile/settings')
  await page.getByRole('link', { name: '手机号' }).click()
  // Three digits are too few, so the first step does not let the member on.
  await page.getByPlaceholder('请输入手机号').fill('139')
  await page.getByRole('button', { name: '下一步' }).click()
  await expectToast(page, '手机号格式不正确')
  await page.getByPlaceholder('请输入手机号').fill('13911112223')
  await page.getByRole('button', { name: '下一步' }).click()
  await expect(page.getByText('13911112223')).toBeVisible()
  // A slip is mended by the way back.
  await page.getByRole('button', { name: '返回' }).click()
  await page.getByPlaceholder('请输入手机号').fill('13911112222')
  await page.getByRole('button', { name: '下一步' }).click()
  await expect(page.getByText('13911112222')).toBeVisible()
  // The countdown is awaited before `lastCode` is read, because the code has to be the one for the
  // corrected number, not for the one that ended in 3.
  await expect(page.getByText('s 后可重新获取')).toBeVisible()
  await page.getByPlaceholder('请输入验证码').fill(lastCode(platform))
  await page.getByRole('button', { name: '保存' }).click()
  await expect(page).toHaveURL(/#\/profile\/settings$/)
  expect(member.phone).toBe('13911112222')

  await open('/home/profile')
  await page.getByRole('button', { name: '学习宣言' }).click()
  const text = page.getByRole('textbox')
  await expect(text).toHaveValue('保持好奇，每天进步一点点。')
  await text.fill('向前 🚀')
  await page.getByRole('button', { name: '完成' }).click()
  await expectToast(page, '暂不支持表情符号')
  // The text with the emoji was refused and so never saved. That it is there after a reload shows
  // that a draft outlives the page.
  await page.reload()
  await expect(text).toHaveValue('向前 🚀')
  // An empty declaration is a valid one: it is saved as an empty text, and the member returns to
  // the profile.
  await text.fill('')
  await page.getByRole('button', { name: '完成' }).click()
  await expect(page).toHaveURL(/#\/home\/profile$/)
  expect(member.summary).toBe('')
})

test('who goes back while something is being saved sees it, too', async ({ page, open, line }) => {
  await open('/home/profile')
  await page.getByRole('button', { name: '学习宣言' }).click()
  await page.getByRole('textbox').fill('慢慢来，比较快')
  // The hold must be in place before the click. It keeps the saving unfinished until `release` is
  // called, and the editor stays open for that time.
  const release = await line.hold(profileAPI.personMessage)
  await page.getByRole('button', { name: '完成' }).click()
  await expect(page.getByRole('textbox')).toBeVisible()
  // Listening starts before the way back, or a quick answer could be missed. The profile thus gets
  // its data while the new text is not yet saved; the text can show only if the page learns of the
  // saving afterwards.
  const asked = page.waitForResponse(`**/${profileAPI.center}*`)
  await page.goBack()
  await asked
  release()
  await expect(page.getByText('慢慢来，比较快')).toBeVisible()
})

test('what the company keeps can be read, not changed', async ({ page, open, platform }) => {
  const fields = (platform.data.rules.PERSONAL_INFORMATION_CONFIGURATION as PersonRule).item!.perInformation!
  // The rule is changed before the page opens. Replacing `editObj` leaves the e-mail as the only
  // field that can be edited, while the copy of `displayObj` keeps the other fields visible and
  // takes out the job alone.
  fields.editObj = { email: true }
  fields.displayObj = { ...fields.displayObj, job: false }
  await open(info)
  await expect(row(page, '邮箱')).toBeEnabled()
  await expect(row(page, '手机号')).toBeDisabled()
  await expect(page.getByRole('button', { name: '头像' })).toBeDisabled()
  await expect(row(page, '职务')).toHaveCount(0)
  await open('/profile/settings')
  // The password can still be changed, for it is not subject to this rule; the link for the phone
  // number goes.
  await expect(page.getByRole('link', { name: '修改密码' })).toBeVisible()
  await expect(page.getByRole('link', { name: '手机号' })).toHaveCount(0)
  await open('/profile/summary')
  await expect(page.getByText('保持好奇，每天进步一点点。')).toBeVisible()
  await expect(page.getByRole('textbox')).toHaveCount(0)

  const change = { data: { phoneNumber: '13911112222', phoneCaptcha: '' } }
  // This request goes past the page with the member's own session. A disabled row is not enough:
  // the platform has to turn the change down as well.
  expect((await page.request.put(`/${personEditAPI.updatePerson}`, change)).status()).toBe(400)
})

test('a new portrait shows everywhere; one that is not saved goes again', async ({
  page,
  open,
  platform,
}) => {
  const pickPortrait = async () => {
    // The wait for the file chooser is started before the click that opens it and awaited only
    // afterwards. Awaiting it first would block the test for good.
    const chooser = page.waitForEvent('filechooser')
    await page.getByRole('button', { name: '头像' }).click()
    await (await chooser).setFiles('platform/media/people/07.webp')
  }
  await open(info)
  const portrait = page.getByRole('button', { name: '头像' }).locator('img')
  await expect(portrait).toHaveAttribute('src', /people\/01/)
  // Only the saving of the member's data fails, and only once. The page must put the former
  // portrait back, and the same choice must succeed on the second try.
  platform.data.failNext(profileAPI.personMessage, new Refusal(3, 'down', 500))
  await pickPortrait()
  await expectToast(page, '头像未能保存，已恢复原头像')
  await expect(portrait).toHaveAttribute('src', /people\/01/)

  await pickPortrait()
  await expectToast(page, '保存成功')
  await expect(portrait).toHaveAttribute('src', /files\//)
  await open('/home/profile')
  const shown = page.locator('.portrait')
  await expect(shown).toHaveAttribute('src', /files\//)
  // `decode` resolves with undefined when the picture can be shown and rejects when it cannot. The
  // address alone would also fit a broken file.
  expect(await shown.evaluate((image: HTMLImageElement) => image.decode())).toBeUndefined()
  // Portrait and declaration are saved through the same interface, so saving the one must not wipe
  // out the other.
  expect(platform.data.members.where({ name: 'linxiao' })[0]!.summary).toBe('保持好奇，每天进步一点点。')
})

test('messengers that the company signs in with are bound to the account', async ({
  page,
  open,
  inShell,
  platform,
}) => {
  await inShell()
  // The script runs before the page's own scripts at each load, so the two entries are there when
  // the page first looks for them.
  await page.addInitScript(() => {
    localStorage.setItem('showWeChatLogin', '1')
    localStorage.setItem('showWorkWechatLogin', '1')
  })
  await open(info)
  const bind = page.getByRole('button', { name: '去绑定' })
  // Two buttons carry this name at first, hence `first()`. Once the first messenger is bound a
  // single one is left, and the plain `bind.click()` below is no longer ambiguous.
  await bind.first().click()
  await expectToast(page, '该账号已绑定其他成员')
  // The messenger account belonged to this other member. Taking it away there is what lets the
  // second try succeed.
  platform.data.members.where({ name: 'chensiyuan' })[0]!.weChatId = undefined
  await bind.first().click()
  // The refusal of the first try holds these words too.
  await expect(page.getByText('已绑定', { exact: true })).toBeVisible()
  await bind.click()
  // Both messengers are bound by now, yet only one button to undo it may exist: a second one would
  // make this locator ambiguous and fail the check. It releases `weComId`.
  const untie = page.getByRole('button', { name: '解除绑定' })
  await expect(untie).toBeVisible()
  const member = platform.data.members.where({ name: 'linxiao' })[0]!
  expect([member.weChatId, member.weComId]).toEqual(['demo-wechat', 'demo-wecom'])
  await untie.click()
  await expect(bind).toBeVisible()
  expect(member.weComId).toBeUndefined()
})

test('a newcomer looks through the profile once, and follows up to ten topics', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  await signIn('newcomer')
  await open('/home')
  const putOff = page.getByRole('button', { name: '暂不修改' })
  // The reminder of the initial password comes first and has to be put off before the profile can
  // be looked through.
  await putOff.click()
  await expect(page.getByRole('heading', { name: '欢迎，周子墨' })).toBeVisible()
  await row(page, '证件号码').click()
  await expectToast(page, '请先选择证件类型')

  await page.getByRole('button', { name: '更多话题' }).click()
  const topics = page.getByRole('dialog').locator('.topics [aria-pressed]')
  await expect(topics).toHaveCount(14)
  // Eleven clicks meet a limit of ten, so the last one, at index 10, is refused and leaves the ten
  // before it chosen.
  for (let index = 0; index < 11; index++) await topics.nth(index).click()
  await expectToast(page, '最多可选择 10 个话题')
  // Letting go of index 0 makes room for index 10. Indexes 1 to 10 remain, which are topic-02 to
  // topic-11 in the list expected below.
  await topics.first().click()
  await topics.nth(10).click()
  // The first attempt to finish fails, so the dialog must stay with its choices. The second click
  // then saves them.
  platform.data.failNext(profileAPI.passedFirstCheck, new Refusal(3, 'down', 500))
  const done = page.getByRole('button', { name: '完成' })
  await done.click()
  await expect(done).toBeVisible()
  await done.click()
  await expect(done).toHaveCount(0)
  const followed = platform.data.ask.follows
    .where({ memberId: 'member-04' })
    .map(({ businessId }) => businessId)
  expect(followed).toEqual([2, 3, 4, 5, 6, 7, 8, 9, 10, 11].map(n => `topic-${String(n).padStart(2, '0')}`))
  // The reminder of the password returns after a reload, but the look through the profile does
  // not: it has been recorded as done.
  await page.reload()
  await putOff.click()
  await expect(page.getByText('猜你喜欢')).toBeVisible()
  await expect(done).toHaveCount(0)
})
