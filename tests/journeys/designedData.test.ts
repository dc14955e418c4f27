/*
 * Checks that references inside designed pages survive editing: columns and cards bound to an
 * interface, conditions, date limits, texts with values, and jumps to other pages. Pages are
 * mostly put together with the platform's own build functions, then changed by an administrator in
 * the designer. Several tests go on to open the saved page as another member, because a reference
 * that looks right in the designer may still fail when the page runs. The page must be saved
 * before that second person opens it.
 */
import {
  button,
  columns,
  component,
  field,
  fixed,
  loopItem,
  node,
  notBefore,
  openPage,
  page as pageOf,
  shownWhen,
  words,
} from '../../platform/data/lowcode/build'
import { pageIds } from '../../platform/data/lowcode/pageIds'
import { compNames } from '../../src/lowcode/records/nodes'
import { expect, test } from './fixture'
import { builderOf } from './support/builder'
import { canvas, design, panel, save } from './support/designer'
import { atComputer } from './support/screens'
import { expectWord } from './support/toasts'

test.use(atComputer)

test('a table keeps its columns while it is bound to a wrong interface, and a save then names them', async ({
  page,
  open,
  signIn,
}) => {
  const { bind } = builderOf(page)
  const settings = panel(page)
  await signIn('admin')
  await open(design(pageIds.ledger, 'desktop'))
  await canvas(page).getByRole('columnheader', { name: '书名' }).click()
  // Inside this test the name stands for the edit buttons in the panel and hides the imported
  // builder.
  const columns = settings.getByRole('button', { name: /^编辑/ })
  await expect(settings.getByRole('button', { name: '编辑书名' })).toBeVisible()
  // Counted while the right interface is bound, so the number can be compared after the detour
  // through the wrong one.
  const count = await columns.count()
  await bind(settings, '接口', '查询设备', '隐患')
  await save(page)
  // The comma after 书名 shows that the message goes on to name further columns.
  await expectWord(page, '没有“书名、')
  await bind(settings, '接口', '查询借阅台账', '借阅')
  await expect(columns).toHaveCount(count)
  await expect(settings.getByRole('button', { name: '编辑书名' })).toBeVisible()
})

test('fields that go into a stage one by one still follow each other there, and back on the page', async ({
  page,
  open,
  signIn,
  colleague,
  platform: { data },
}) => {
  const { press, control, drag } = builderOf(page)
  // Three kinds of reference start out on the open page: 教室 shows if way equals 面授, 最后一天 may not
  // lie before first, and the button writes today's date into first. They address their field as a
  // component, which has to change once both ends stand in a stage.
  data.pages.insert(
    pageOf('course', '课程', [
      field(compNames.textInput, 'way', '方式'),
      field(compNames.textInput, 'room', '教室', shownWhen([[component, 'way'], 'eq', '面授'])),
      field(compNames.date, 'first', '第一天', { defaultValue: '2099-03-10' }),
      field(compNames.date, 'last', '最后一天', { dateRange: notBefore('first') }),
      button('now', '今天', [
        {
          type: 'setCalculate',
          params: { target: [component, 'first'], calculate: { formula: 'TODAY()', refrenceVars: [] } },
        },
      ]),
    ]),
  )
  await signIn('admin')
  await open(design('course'))
  await press(control('阶段容器'))
  const inside = canvas(page).locator('[data-column]').last()
  // The order pulls the pairs apart for a while. 教室 goes in while its 方式 is still outside, and 第一天
  // goes in before the two that refer to it, so both directions are covered.
  for (const name of ['教室', '方式', '第一天', '最后一天', '今天'])
    await drag(canvas(page).getByText(name, { exact: true }), inside)
  await canvas(page).getByText('最后一天', { exact: true }).click()
  // 当前对象 shows that the limit now means the date in the same stage.
  await expect(panel(page).getByPlaceholder('请选择开始日期')).toHaveValue('当前对象/第一天')
  await canvas(page).getByText('今天').click()
  await expect(panel(page).getByPlaceholder('请选择')).toHaveValue('当前对象/第一天')
  await save(page)

  const { page: phone, open: go } = await colleague('linxiao')
  await go('/paasrend/course')
  await expect(phone.getByText('教室')).toBeHidden()
  await phone.getByRole('textbox', { name: '方式' }).fill('面授')
  await expect(phone.getByText('教室')).toBeVisible()
  // The wheels open at today, or at the first day that is allowed.
  const last = phone.getByRole('button', { name: '最后一天' })
  await last.click()
  await phone.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  // Nothing is turned on the wheel, so what it confirms is its opening day. The default of 第一天
  // lies far ahead, which makes the limit and not today the expected result.
  await expect(last).toContainText('2099-03-10')
})

/** A text with the value of the field "way", and its translation. */
const chosenText = (kind: number) => ({ zhCn: `选的是 {${kind},way,方式}`, i18nKey: 'lkh.way' })
/**
 * Both languages carry the same placeholder with kind and field code. When the field moves into a
 * stage the placeholder has to change in the dictionary too, or the translated text would look for
 * its value in the old place.
 */
const chosen = (kind: number) => ({
  key: 'lkh.way',
  appId: 'books',
  tag: 'page',
  details: [
    { code: 'zh_cn', content: chosenText(kind).zhCn },
    { code: 'en', content: `Chosen: {${kind},way,way}` },
  ],
})

test('a translated text shows the value of its field also once both stand in a stage', async ({
  page,
  open,
  signIn,
  colleague,
  platform: { data },
}) => {
  const { press, control, drag } = builderOf(page)
  data.dictionary.insert(chosen(component))
  data.pages.insert(
    pageOf('course', '课程', [
      field(compNames.textInput, 'way', '方式'),
      words('chosen', '', {}, { valueI18n: chosenText(component) }),
    ]),
  )
  await signIn('admin')
  await open(design('course'))
  await press(control('阶段容器'))
  const inside = canvas(page).locator('[data-column]').last()
  // The match is loose because the text's label goes on after 选的是, with a placeholder that also
  // names 方式; first() settles which element is dragged.
  for (const name of ['方式', '选的是']) await drag(canvas(page).getByText(name).first(), inside)
  await save(page)

  const { page: phone, open: go } = await colleague('linxiao')
  await go('/paasrend/course')
  await phone.getByRole('textbox', { name: '方式' }).fill('面授')
  await expect(phone.getByText('选的是')).toHaveText(/面授/)
  // The language is read anew on loading, hence the reload, and the field is filled again before
  // the English text is compared.
  await phone.evaluate(() => localStorage.setItem('LanguageSelection', 'en'))
  await phone.reload()
  await phone.getByRole('textbox', { name: '方式' }).fill('面授')
  await expect(phone.getByText('Chosen:')).toHaveText(/面授/)
})

test('a copy of what stands in a stage goes by its own field on the page', async ({
  page,
  open,
  signIn,
  colleague,
  platform: { data },
}) => {
  const way = field(compNames.textInput, 'way', '方式')
  // Here the references are written for a stage from the start: loopItem means the way beside this
  // field, not one found by its code on the whole page.
  const room = field(compNames.textInput, 'room', '教室', shownWhen([[loopItem, 'way'], 'eq', '面授']))
  const text = words('chosen', '', {}, { valueI18n: chosenText(loopItem) })
  const inside = columns('both', [[way, room, text]], {}, { label: '上课' })
  data.dictionary.insert(chosen(loopItem))
  data.pages.insert(
    pageOf('course', '课程', [node('layout', compNames.stage, 'stage', {}, { childList: [[inside]] })]),
  )
  await signIn('admin')
  await open(design('course'))
  await canvas(page).getByText('方式', { exact: true }).click()
  // From the field the selection first moves out to the columns that hold it, and those are copied
  // with field, condition and text together.
  for (const name of ['选择外层容器', '复制'])
    await canvas(page).getByRole('button', { name, exact: true }).click()
  await page.getByRole('button', { name: '课程' }).click()
  await page.getByRole('button', { name: '上课' }).click()
  await save(page)

  const { page: phone, open: go } = await colleague('linxiao')
  await go('/paasrend/course')
  await phone.getByRole('textbox', { name: '方式' }).last().fill('面授')
  // Just the copy's way is filled. The locator accepts a single match, so a second 教室, shown
  // because the original followed the copy's value, would fail the test.
  await expect(phone.getByText('教室')).toBeVisible()
  await expect(phone.getByText('选的是').last()).toHaveText(/面授/)
})

test('cards that show what their interface does not bring are named when they are saved', async ({
  page,
  open,
  signIn,
}) => {
  const { bind } = builderOf(page)
  await signIn('admin')
  await open(design(pageIds.hazards))
  await canvas(page).getByText('说明').first().click()
  const outer = page.getByRole('button', { name: '选择外层容器' })
  // Pressed twice to climb from the text through its inner container to the one that carries the
  // interface.
  await outer.click()
  await outer.click()
  await bind(panel(page), '接口', '查询设备', '隐患')
  await save(page)
  await expectWord(page, '说明')
})

test('a jump offers what its page has got since, also after the page and its parameter have other names', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  const parameter = (id: string, name: string) => ({ id, name, dataType: 'SHORT_TEXT' })
  // The jump below was stored when the parameter one was called 编号. That name has since gone to
  // two, so matching by name would hand the 7 to the wrong parameter; the id still finds the right
  // one.
  const paramList = [parameter('one', '旧编号'), parameter('two', '编号'), parameter('three', '备注')]
  data.pages.insert(pageOf('detail', '维修单', [], { paramList }))
  const chosen = { name: '详情', paramConfig: [{ ...fixed('编号', '7'), id: 'one' }] }
  data.pages.insert(pageOf('list', '清单', [button('go', '打开', [openPage('detail', 3, chosen)])]))
  await signIn('admin')
  await open(design('list'))
  await canvas(page).getByRole('button', { name: '打开' }).click()
  await panel(page).getByRole('button', { name: '参数与弹窗' }).click()
  const jump = page.getByRole('dialog', { name: '跳转页面' })
  // The stored jump knows a single parameter, but the dialog must offer the three that the page
  // has now.
  for (const name of ['旧编号', '编号', '备注'])
    await expect(jump.getByTitle(name, { exact: true })).toBeVisible()
  await jump.getByRole('button', { name: '确定' }).click()
  // The jump was stored with the page name 详情; after confirming, the panel shows the present name.
  await expect(panel(page).getByRole('textbox', { name: '页面' })).toHaveValue('维修单')
})
