/*
 * Fills in configured forms as a member and checks when fields complain, when their actions run
 * and what is stored in the end. Some tests use pages that the platform has already; others insert
 * a small page of their own first, with rules and actions whose effect can be read from a second
 * field or a line of words. Such a page must be inserted before it is opened. Much here depends on
 * focus: leaving a field starts its check, tidies its value or runs its actions, so the order of
 * presses and fills is part of what is tested.
 */
import { button, field, fixed, page as pageOf, set, tag, words } from '../../platform/data/lowcode/build'
import { pageIds } from '../../platform/data/lowcode/pageIds'
import { expect, expectToast, test } from './fixture'
import { compose } from './support/compose'

test('a field that a button hides is not asked for by the check behind it', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open(`/paasrend/${pageIds.components}`)
  await page.getByRole('button', { name: '校验', exact: true }).click()
  // In view, not merely present: a failed check has to bring the member to the field.
  await expect(page.locator('#field-name').getByText('请填写名称')).toBeInViewport()
  // The name is still empty here. The check passes because the field is hidden by then, so hiding
  // has to take effect before the check that follows in the same press.
  await page.getByRole('button', { name: '不填名称也通过' }).click()
  await expectToast(page, '校验通过')
})

test('cards far below are checked as well', async ({ page, open, signIn }) => {
  await signIn()
  await open(`/paasrend/${pageIds.components}`)
  const notes = page.locator('[id="reader-note"]')
  await expect(notes).toHaveCount(8)
  // The other required fields are filled first, so that the one complaint left is about a card.
  await page.locator('#field-name').getByRole('textbox').fill('午后共读')
  await page.locator('#field-needs').getByRole('checkbox', { name: '茶水' }).click()
  // Seven of the eight notes are filled. The empty one is the last, furthest down the page, and
  // the check must still find it and scroll to it.
  for (const note of (await notes.all()).slice(0, -1)) await note.getByRole('textbox').fill('好看')
  await page.getByRole('button', { name: '校验', exact: true }).click()
  await expect(page.getByText('请写一句')).toHaveCount(1)
  await expect(notes.last().getByText('请写一句')).toBeInViewport()
})

test('a default that is no option any more is not sent; actions run when a member comes to a choice and leaves it', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const id = '186200000000009003'
  // Both events write their own name into 最近, so that field always tells which of the two ran
  // last.
  const actionData = ['focus', 'blur'].map(eventType => ({
    eventType,
    eventName: eventType,
    actions: [set(fixed([2, 'last'], eventType))],
  }))
  const options = [
    { key: '1', value: '上课' },
    { key: '2', value: '会议' },
  ]
  platform.data.pages.insert(
    pageOf(id, '登记', [
      field('input', 'last', '最近'),
      { ...field('checkbox', 'uses', '用途', { options, defaultValue: '2,3' }), actionModel: { actionData } },
      { ...field('datetime', 'day', '日期'), actionModel: { actionData } },
      words('sent', `记下${tag('用途', 2, 'uses')}。`),
    ]),
  )
  await signIn()
  await open(`/paasrend/${id}`)
  // The default is 2,3 but there is no option with the key 3, so just 2 is left. Ticking 上课 then
  // adds its key 1 at the end, which gives 2,1.
  await expect(page.getByText('记下2。')).toBeVisible()
  const last = page.getByRole('textbox', { name: '最近' })
  await page.getByRole('checkbox', { name: '上课' }).click()
  await expect(last).toHaveValue('focus')
  // A press on plain words takes the member out of the choice, which counts as leaving it.
  await page.getByText('记下2,1。').click()
  await expect(last).toHaveValue('blur')
  // For the date, opening the picker counts as coming and closing it as leaving, even if no day is
  // chosen.
  await page.getByRole('button', { name: '日期' }).click()
  await expect(last).toHaveValue('focus')
  await page.getByRole('button', { name: '关闭' }).click()
  await expect(last).toHaveValue('blur')
})

test('a press hits its button, though the field that is left by it says what is wrong', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const id = '186200000000009004'
  // One character is fewer than three, so leaving the field brings up words that push the button
  // down in the middle of the press.
  const rules = [{ type: 'MIN_LENGTH' as const, value: '3', message: '至少三个字' }]
  platform.data.pages.insert(
    pageOf(id, '登记', [
      field('input', 'name', '名称', { rules }),
      button('send', '提交', [set(fixed([2, 'state'], '已提交'))]),
      field('input', 'state', '状态'),
    ]),
  )
  await signIn()
  await open(`/paasrend/${id}`)
  await page.getByRole('textbox', { name: '名称' }).fill('林')
  // Where the button is no more once the words stand above it.
  await page.getByRole('button', { name: '提交' }).click({ position: { x: 20, y: 4 } })
  await expect(page.getByText('至少三个字')).toBeVisible()
  // The button has a single action and no check before it, so it runs although the name is wrong.
  await expect(page.getByRole('textbox', { name: '状态' })).toHaveValue('已提交')
})

test('what was entered on a tab stands when one comes back', async ({ page, open, signIn }) => {
  await signIn()
  await open(`/paasrend/${pageIds.components}`)
  const note = page.locator('#tab-note').getByRole('textbox')
  await note.fill('值得再读')
  await page.getByRole('tab', { name: '评分' }).click()
  await page.locator('#tab-rate').getByRole('button', { name: '4 / 5' }).click()
  // The first tab has to be out of sight before going back, or the value would be read from a
  // field that was never left.
  await expect(note).toBeHidden()
  await page.getByRole('tab', { name: '短文' }).click()
  await expect(note).toHaveValue('值得再读')
  await page.getByRole('tab', { name: '评分' }).click()
  // Choosing 4 of 5 marks the buttons up to the fourth as pressed, so four are counted, not one.
  await expect(page.locator('#tab-rate').getByRole('button', { pressed: true })).toHaveCount(4)
})

test('the last day follows the first one, and a cleared date stays empty', async ({ page, open, signIn }) => {
  await signIn()
  await open(`/paasrend/${pageIds.components}`)
  const [first, last] = [page.locator('#field-first'), page.locator('#field-last')]
  // The day is read from the page, as it depends on the current date.
  const day = (await first.getByRole('button').first().textContent())!.trim()
  // The wheels begin at the first day, which is later than today.
  await last.getByRole('button').click()
  // Confirmed without turning the wheels, so the value is where they began.
  await page.getByRole('button', { name: '确定', exact: true }).click()
  await expect(last).toContainText(day)
  await first.getByRole('button', { name: '清除' }).click()
  await expect(first).toContainText('选择日期')
  // Switching the tab makes the page change once more. The default of the first day must not come
  // back with it.
  await page.getByRole('tab', { name: '评分' }).click()
  await expect(first).toContainText('选择日期')
})

test('the desktop’s form saves the same record, from the keyboard alone', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  await page.setViewportSize({ width: 1280, height: 900 })
  await signIn()
  await open(`/paasrend/${pageIds.circleAtDesk}?screen=desktop`)
  const { keyboard } = page
  // The button is called 下一步 until the last step, where it is 提交, so one helper serves the whole
  // form.
  const next = async () => {
    await page.getByRole('button', { name: /^(下一步|提交)$/ }).focus()
    await keyboard.press('Enter')
  }
  await page.getByLabel('读书会名称').focus()
  await keyboard.type('午后共读')
  await page.getByLabel('读哪一本').focus()
  await keyboard.press('Enter')
  // The books have to be listed before the arrow key is pressed, or there would be nothing to move
  // to.
  await expect(page.getByRole('option').first()).toBeVisible()
  await keyboard.press('ArrowDown')
  await keyboard.press('Enter')
  await page.getByRole('radio', { name: '轻松读' }).focus()
  await keyboard.press('Space')
  await next()

  const panels = page.locator('.el-picker-panel:visible, .el-time-panel:visible')
  for (const [label, typed] of [
    ['第一天', '2099-03-02'],
    ['最后一天', '2099-03-30'],
    ['几点开始', '19:30'],
  ]) {
    // The one before closes first, or it would count for the next.
    await expect(panels).toHaveCount(0)
    // Focus alone opens the panel. Waiting for exactly one makes sure that the typed text goes to
    // this field.
    await page.getByLabel(label!).focus()
    await expect(panels).toHaveCount(1)
    await keyboard.type(typed!)
    await keyboard.press('Enter')
  }
  await next()
  await page.getByLabel('目标').focus()
  await keyboard.type('读完前三章')
  await next()
  // The record is looked for in the platform's data, polled because saving goes on after the last
  // Enter. The list must have exactly one entry, so a form saved twice would fail here.
  await expect
    .poll(() => data.library.circles.where({ memberId: 'member-01' }))
    .toMatchObject([{ name: '午后共读', level: 'easy', time: '19:30', stages: [{ goal: '读完前三章' }] }])
})

test('what is pasted with blanks and separators is right, and an input method keeps its Enter', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const id = '186200000000009011'
  const rules = [{ type: 'REGEXP' as const, value: '^1\\d{10}$', message: '手机号错误' }]
  // Enter in the phone field writes 7 into the price, which makes it visible whether the action
  // has run.
  const enter = { eventType: 'enter', eventName: 'enter', actions: [set(fixed([2, 'price'], 7))] }
  platform.data.pages.insert(
    pageOf(id, '登记', [
      { ...field('input', 'phone', '电话', { rules }), actionModel: { actionData: [enter] } },
      field('number', 'price', '单价'),
    ]),
  )
  await signIn()
  await open(`/paasrend/${id}`)
  const phone = page.getByRole('textbox', { name: '电话' })
  const price = page.getByRole('textbox', { name: '单价' })
  // The currency sign and the separator go, the full-width １ becomes 1, and 。 counts as the
  // decimal point: 1200.5 is left once the field is no longer in use.
  await price.fill('￥１,200。5')
  await phone.fill('13800138000 ')
  await expect(price).toHaveValue('1200.5')
  // Moves the focus away from the phone. The pattern allows 11 digits and nothing after them, so
  // the blank has to be removed before the rule is checked.
  await price.focus()
  await expect(phone).toHaveValue('13800138000')
  await expect(page.getByText('手机号错误')).toHaveCount(0)

  await phone.focus()
  await compose(page, 'hao')
  await expect(phone).toHaveValue(/hao$/)
  // Safari tells of it once the word stands.
  await phone.evaluate(field =>
    field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', keyCode: 229, bubbles: true })),
  )
  // A keydown with the code 229 belongs to the input method, even if its key is Enter. The price
  // would be 7 if the action had run.
  await expect(price).toHaveValue('1200.5')
  await compose(page, 'hao', '好')
  // The word is finished now, so this Enter is the member's own and runs the action.
  await phone.press('Enter')
  await expect(price).toHaveValue('7')
})
