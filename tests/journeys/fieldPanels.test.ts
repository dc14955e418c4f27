/*
 * Configures form fields in the designer as an administrator, saves them, and then fills in the
 * same page as a member to see that the settings hold there. Controls are added to the canvas,
 * bound to data fields of the platform and adjusted in the panel, which shows the control that was
 * selected last; so a click on the canvas comes before work in the panel. Saving has to be
 * finished before the member opens the page. Some tests change the platform's data directly, to
 * see what the designer takes over from it and what it leaves alone.
 */
import { readFile } from 'node:fs/promises'
import type { Page } from '@playwright/test'
import { pageIds } from '../../platform/data/lowcode/pageIds'
import { expect, test } from './fixture'
import { choose } from './support/kit'
import { design, canvas, panel, add, save } from './support/designer'
import { atDesk } from './support/screens'
import { expectWord } from './support/toasts'

/**
 * Binds the selected control to a data field. An option's name may go on after the field's, as in
 * 活动名称（短文本）, so just its beginning is matched. Waiting for the heading makes sure that the binding
 * has arrived before the caller adds the next control.
 */
async function bind(page: Page, field: string) {
  await panel(page).getByRole('combobox', { name: '绑定字段' }).click()
  await page.getByRole('option', { name: new RegExp(`^${field}`) }).click()
  await expect(panel(page).getByRole('heading', { name: field })).toBeVisible()
}

test.use(atDesk)

test('a form takes the limits of its data fields; one that changes on the platform arrives when it is asked for', async ({
  page,
  open,
  signIn,
  colleague,
  platform,
}) => {
  await signIn('admin')
  await open(design(pageIds.signUp))
  await canvas(page).getByText('活动类型').click()
  // Three kinds of field with a limit of their own: a phone number, a number with decimals and a
  // choice of several. No limit is typed in the panel, so those met below come from the data
  // fields.
  for (const [control, field] of [
    ['单行文本', '联系电话'],
    ['数字', '人均预算'],
    ['多选', '需要准备'],
  ] as const) {
    await add(page, control)
    await bind(page, field)
  }
  await canvas(page).getByText('活动名称').click()
  // The title is changed but the binding stays. The member finds the input as 叫什么, while the
  // complaint about it still says 活动名称, as the field's rule words it.
  await panel(page).getByRole('textbox', { name: '组件标题' }).fill('叫什么')
  await save(page)

  const member = (await colleague('linxiao')).page
  await member.goto(`/app/wechat/#/paasrend/${pageIds.signUp}`)
  // Each value breaks one limit: one character where two are needed, a number that is no mobile
  // number, and three decimals where two are allowed. The first day and the type are left empty on
  // purpose.
  await member.getByRole('textbox', { name: '叫什么' }).fill('远')
  await member.getByRole('textbox', { name: '联系电话' }).fill('12345')
  await member.getByRole('textbox', { name: '人均预算' }).fill('9.555')
  // The third choice goes beyond what the field allows. It is refused at the press, which the
  // check after the complaints shows: 零食 is not ticked.
  for (const need of ['饮水', '雨具', '零食']) await member.getByRole('checkbox', { name: need }).click()
  await member.getByRole('button', { name: '提交报名' }).click()
  for (const words of [
    '活动名称至少 2 个字',
    '手机号格式不正确',
    '最多2位小数',
    '请选择第一天',
    '请选择活动类型',
  ])
    await expect(member.getByText(words)).toBeVisible()
  await expect(member.getByRole('checkbox', { name: '零食' })).not.toBeChecked()

  const { fields } = platform.data.dataObjects
  const name = fields.all().find(({ code }) => code === 'name')!
  name.label = '名称'
  // The rules are kept as JSON text, so they are replaced as a whole. The designer is still open
  // and shows the new limit only after 刷新字段.
  name.rules = JSON.stringify([{ type: 'MAX_LENGTH', value: '5', message: '最多 5 个字' }])
  await panel(page).getByText('刷新字段').click()
  // The panel words the limit itself from the value 5: it says 字符 where the message of the rule
  // says 字.
  await expect(panel(page).getByText('最多 5 个字符')).toBeVisible()
  // A refresh brings the rules but must not overwrite what belongs to the control. The typed title
  // stays, and so does the complaint for an empty field, although the field is called 名称 by now.
  await expect(panel(page).getByRole('textbox', { name: '组件标题' })).toHaveValue('叫什么')
  await expect(panel(page).getByRole('textbox', { name: '字段为空' })).toHaveValue('请填写活动名称')
})

test('the last day follows the first one, and a start value moves with the clock', async ({
  page,
  open,
  signIn,
  colleague,
}) => {
  await signIn('admin')
  await open(design(pageIds.signUpAtDesk, 'desktop'))
  await canvas(page).getByText('第一天').click()
  await panel(page).getByText('固定绑定').click()
  await panel(page).getByText('实时日期').click()
  // The start value is counted in days from the current date, so 3 on 10 March gives 13 March, as
  // the member sees below.
  await panel(page).getByRole('spinbutton', { name: '默认值：日数' }).fill('3')
  await panel(page).getByRole('spinbutton', { name: '默认值：日数' }).press('Enter')
  await canvas(page).getByText('最后一天').click()
  await panel(page).getByText('自定义', { exact: true }).last().click()
  await choose(panel(page).getByRole('combobox', { name: '开始日期来源' }), '动态值')
  await panel(page).getByPlaceholder('请选择开始日期').click()
  // The sources are nested: the hover opens the next level, in which the other date of the form is
  // offered.
  await page.getByRole('option', { name: '组件对象' }).hover()
  await page.getByRole('option', { name: '第一天' }).click()
  await save(page)

  const member = (await colleague('wangyutong')).page
  // The clock is set before the page is opened, as the start value is worked out from it when the
  // form loads.
  await member.clock.install({ time: new Date('2026-03-10T10:00:00') })
  await member.goto(`/app/wechat/#/paasrend/${pageIds.signUpAtDesk}?screen=desktop`)
  await expect(member.getByRole('combobox', { name: '第一天' })).toHaveValue('2026-03-13')
  await member.getByRole('combobox', { name: '最后一天' }).click()
  // Finds a day of the shown month. Days of the months before and after are left out because their
  // numbers repeat, and the pattern is anchored so that 1 would not match 12.
  const day = (number: string) =>
    member
      .locator('.el-date-table td:not(.prev-month, .next-month)')
      .filter({ hasText: new RegExp(`^${number}$`) })
  // The first day is 13 March, so the 12th cannot be chosen as the last day while the 13th can:
  // both may be the same day.
  await expect(day('12').last()).toHaveClass(/disabled/)
  await expect(day('13').last()).not.toHaveClass(/disabled/)
})

test('twenty options are pasted at once; two of them stay in use', async ({ page, open, signIn }) => {
  await signIn('admin')
  await open('/comp-designer/new/default?screen=mobile')
  await add(page, '单选')
  const dialog = page.getByRole('dialog', { name: '批量添加选项' })
  await panel(page).getByRole('button', { name: '批量添加' }).click()
  // 22 lines are pasted, of which 20 are new. 选项1 is there already, and 城市2 with blanks around it
  // equals an earlier line once trimmed. With the three options that a new control has, that makes
  // 23.
  const names = Array.from({ length: 20 }, (_, index) => `城市${index + 1}`)
  await dialog.getByRole('textbox', { name: '选项文本域' }).fill([...names, '选项1', ' 城市2 '].join('\n'))
  await dialog.getByRole('button', { name: '确定' }).click()
  await expectWord(page, '重复选项已过滤')
  await expect(canvas(page).getByRole('radio')).toHaveCount(23)

  // The name has to match exactly, or 删除城市1 would also find 城市10 to 城市19.
  for (const name of names)
    await panel(page)
      .getByRole('button', { name: `删除${name}`, exact: true })
      .click()
  // The control itself is drawn around its input.
  const turn = (name: string) =>
    panel(page)
      .getByRole('switch', { name: `启用${name}` })
      .locator('..')
      .click()
  // Three options are left after the deletion, so one can be turned off. Turning off a second
  // would leave a single one; it is refused with a word, and the canvas still shows two.
  await turn('选项1')
  await expect(canvas(page).getByRole('radio')).toHaveCount(2)
  await turn('选项2')
  await expectWord(page, '启用选项不能低于2个')
  await expect(canvas(page).getByRole('radio')).toHaveCount(2)
  // The codes of deleted options are gone for good.
  await panel(page).getByRole('button', { name: '添加选项' }).click()
  // 23 options have existed, so the new one is number 24 and not 4, although just three were left.
  await expect(panel(page).getByRole('textbox', { name: '选项24' })).toBeVisible()
})

test('without a line the list of fields offers another try; a bound field stays', async ({
  page,
  open,
  signIn,
  line,
}) => {
  await signIn('admin')
  // Has to be set before the designer opens, since the list of fields is asked for when the panel
  // shows the control. The retry below gets through.
  await line.loseRequest('gwapi/v1/paas-mgr/data-field/page')
  await open(design(pageIds.signUp))
  await canvas(page).getByText('活动名称').click()
  await expect(panel(page).getByText('字段列表加载失败')).toBeVisible()
  // The name of the bound field is shown without the list, so a failed request does not look like
  // a lost binding.
  await expect(panel(page).getByText('活动名称（短文本）')).toBeVisible()
  await panel(page).getByText('重试').click()
  await expect(panel(page).getByText('字段列表加载失败')).toBeHidden()
  // That the complaint is gone does not show that the fields have come, so the list is opened and
  // one of them looked for.
  await panel(page).getByRole('combobox', { name: '绑定字段' }).click()
  await expect(page.getByRole('option', { name: /^联系电话/ })).toBeVisible()
})

test('a field with rules of its own is put together once and used on a page', async ({
  page,
  open,
  signIn,
  colleague,
}) => {
  await signIn('admin')
  await open('/comp-designer/new/default?screen=mobile')
  await add(page, '单行文本')
  await panel(page).getByRole('textbox', { name: '组件标题' }).fill('昵称')
  await panel(page).getByText('是', { exact: true }).click()
  await panel(page).getByRole('textbox', { name: '字段为空' }).fill('请填写昵称')
  await panel(page).getByRole('spinbutton', { name: '最少字符数' }).fill('3')
  await panel(page).getByRole('spinbutton', { name: '最少字符数' }).press('Enter')
  // The complaint is not typed but follows from the number: 3 as the least gives a text with 3 in
  // it. The member meets the same words at the end.
  await expect(panel(page).getByRole('textbox', { name: '少于最少字符数' })).toHaveValue(
    '短文本长度需大于等于3个字符',
  )
  await save(page)

  await open(design(pageIds.mixed))
  // The saved component is offered under the name 新组件 and dropped onto a page that exists already.
  // The page needs a save of its own.
  await page.getByRole('button', { name: '新组件' }).dragTo(canvas(page).getByText('综合登记'))
  await expect(canvas(page).getByText('昵称')).toBeVisible()
  await save(page)

  const member = (await colleague('linxiao')).page
  await member.goto(`/app/wechat/#/paasrend/${pageIds.mixed}`)
  // Two rules in turn: the empty field is asked for first, then 小林 is refused because two
  // characters are fewer than three.
  await member.getByRole('button', { name: '提交' }).click()
  await expect(member.getByText('请填写昵称')).toBeVisible()
  await member.getByRole('textbox', { name: '昵称' }).fill('小林')
  await member.getByRole('button', { name: '提交' }).click()
  await expect(member.getByText('短文本长度需大于等于3个字符')).toBeVisible()
})

test('photos, files, people and texts store into bound fields; a photo is cropped by a typed ratio', async ({
  page,
  open,
  signIn,
  colleague,
}) => {
  await signIn('admin')
  await open(design(pageIds.signUpAtDesk, 'desktop'))
  await canvas(page).getByText('活动类型').click()
  // Five controls that store something other than plain text. The narrower width is given while
  // 活动安排 is still the selected control, before the next one is added.
  for (const [control, field] of [
    ['附件上传', '活动资料'],
    ['富文本', '活动安排'],
    ['人员选择', '负责人'],
    ['部门选择', '参加部门'],
    ['图片上传', '活动照片'],
  ] as const) {
    await add(page, control)
    await bind(page, field)
    if (field === '活动安排') await panel(page).getByLabel('宽度', { exact: true }).fill('50')
  }
  await panel(page).getByRole('switch', { name: '开启图片上传时裁剪' }).locator('..').click()
  await panel(page).getByText('自定义比例').click()
  const ratio = panel(page).getByRole('textbox', { name: '输入裁剪比例' })
  // A ratio needs a separator that can be read. The complaint in the panel does not keep one from
  // pressing 保存, so the button is pressed directly to see that saving is refused as well.
  await ratio.fill('16比9')
  await expect(panel(page).getByText('裁剪比例不正确，例如：16:9')).toBeVisible()
  await page.getByRole('button', { name: '保存', exact: true }).click()
  await expectWord(page, '裁剪比例不正确')
  await ratio.fill('5:2')
  await save(page)

  const member = (await colleague('linxiao')).page
  await member.setViewportSize({ width: 1280, height: 860 })
  await member.goto(`/app/wechat/#/paasrend/${pageIds.signUpAtDesk}?screen=desktop`)
  // Finds the frame of a field by its label, so that the file inputs of photos and documents are
  // not mixed up.
  const part = (label: string) => member.locator('.field-frame').filter({ hasText: label })
  await part('活动照片').locator('input[type=file]').setInputFiles('public/covers/job.png')
  const cropper = member.getByRole('dialog', { name: '请选择图片' })
  await expect(cropper.locator('.vue-advanced-cropper__image')).toBeVisible()
  // The preview shows what would be cut out, once there is something.
  await expect(cropper.locator('.frame img')).toBeVisible()
  await cropper.getByRole('button', { name: '确定' }).click()
  // The uploaded picture takes the place of the chosen one, and has to load first.
  const photo = part('活动照片').getByRole('button', { name: 'job.png', exact: true }).locator('img')
  // How far the picture is from 5:2, that is 2.5. Before it has loaded, both sizes are 0 and the
  // result is NaN, which is not below the limit, so the polling goes on. The margin leaves room
  // for whole pixels: 500 by 201 is off by about 0.012.
  const shape = () =>
    photo.evaluate((one: HTMLImageElement) => Math.abs(one.naturalWidth / one.naturalHeight - 5 / 2))
  await expect.poll(shape).toBeLessThan(0.02)

  // Compares with a field of full width rather than with a number of pixels. One digit of
  // precision accepts 0.45 to 0.55, which leaves room for gaps between the fields.
  const widthOf = async (label: string) => (await part(label).boundingBox())!.width
  expect((await widthOf('活动安排')) / (await widthOf('活动资料'))).toBeCloseTo(0.5, 1)
  await part('活动名称').getByRole('textbox').fill('春天去远足')
  // Tomorrow is the earliest, and may be today by the time that this is sent.
  await part('第一天')
    .getByRole('combobox')
    .fill(new Date(Date.now() + 2 * 86_400_000).toISOString().slice(0, 10))
  await member.keyboard.press('Enter')
  await member.getByText('徒步', { exact: true }).click()
  await part('活动安排').locator('[contenteditable]').fill('八点集合')
  const plan = await readFile('platform/media/documents/preview.pdf')
  await part('活动资料')
    .locator('input[type=file]')
    .setInputFiles({ name: '路线.pdf', mimeType: 'application/pdf', buffer: plan })
  await expect(part('活动资料').getByRole('button', { name: /^路线.pdf/ })).toBeVisible()
  await member.getByLabel('负责人').click()
  const people = member.getByRole('dialog', { name: '选择人员' })
  // The responsible person is a single one, hence a radio in the row; the department below is
  // chosen by its name.
  await people.getByRole('row', { name: '郭天佑' }).getByRole('radio').check()
  await people.getByRole('button', { name: '确定' }).click()
  await expect(member.getByLabel('负责人')).toHaveValue('郭天佑')
  await member.getByLabel('参加部门').click()
  const departments = member.getByRole('dialog', { name: '选择机构部门' })
  await departments.getByText('体验设计部').click()
  await departments.getByRole('button', { name: '确定' }).click()
  await expect(member.getByLabel('参加部门')).toHaveValue('体验设计部')
  // The word is there for two seconds, in which a busy machine may not look.
  const thanked = member.waitForFunction(() => document.body.innerText.includes('报名成功，谢谢'))
  // The wait for the thanks has begun already but is awaited after this press. Awaiting it earlier
  // would block the test, as the words come only once the form is sent.
  await member.getByRole('button', { name: '提交报名' }).click()
  await thanked
})

test('members see all default pictures of a data field, and what its switch says', async ({
  page,
  open,
  signIn,
  colleague,
  platform: { data },
}) => {
  const photo = data.dataObjects.fields.all().find(({ code }) => code === 'photo')!
  const bytes = await readFile('public/covers/job.png')
  // Stores the same picture twice under two names, so that both can be told apart on the member's
  // page.
  const ids = ['一.png', '二.png'].map(
    name => data.files.keep({ field: 'file', name, type: 'image/png', bytes }).id,
  )
  // The ids are joined by a comma and the attributes kept as JSON text. This happens before the
  // designer is opened, so that it reads the changed field.
  Object.assign(photo, { defaultValue: ids.join(), attrVals: JSON.stringify({ picNum: 3 }) })
  await signIn('admin')
  await open(design(pageIds.signUp))
  await canvas(page).getByText('活动类型').click()
  await add(page, '图片上传')
  await bind(page, '活动照片')
  await panel(page).getByText('字段默认图片').click()
  // Both pictures have to be shown in the designer already, not just the first id of the joined
  // value.
  await expect(panel(page).getByRole('presentation')).toHaveCount(2)
  await add(page, '开关')
  await bind(page, '需要班车')
  await panel(page).getByText('字段绑定', { exact: true }).click()
  await panel(page).getByText('文本', { exact: true }).click()
  await save(page)

  const member = (await colleague('linxiao')).page
  await member.goto(`/app/wechat/#/paasrend/${pageIds.signUp}`)
  for (const name of ['一.png', '二.png'])
    await expect(member.getByRole('button', { name, exact: true })).toBeVisible()
  // The word is not typed in the designer, so it comes from the bound field. It must match
  // exactly, as the label 需要班车 contains it too.
  await expect(member.getByText('需要', { exact: true })).toBeVisible()
})
