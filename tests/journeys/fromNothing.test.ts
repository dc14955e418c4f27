/*
 * An administrator builds a page in the designer step by step, saves it, and a colleague then uses
 * it on a phone. The steps depend on each other: the variable comes before the query that reads
 * it, the list before the actions that refresh it, and the interface before the bindings to its
 * fields. What the phone should show is read from the platform's own library, which the test holds
 * in `data`.
 */
import { page as pageOf } from '../../platform/data/lowcode/build'
import { expect, expectPicture, test } from './fixture'
import { builderOf } from './support/builder'
import { canvas, design, panel, save } from './support/designer'
import { atComputer } from './support/screens'

// A long road, also for a machine that is ten times as slow.
test.describe.configure({ timeout: 900_000 })
test.use(atComputer)

test('a book corner is built from an empty page with the pointer, and lends its books', async ({
  page,
  open,
  signIn,
  colleague,
  platform: { data },
}) => {
  const id = '186200000000009001'
  data.pages.insert(pageOf(id, '新图书角', []))
  const { press, write, pick, drag, control, dialog, ok, tab, choose, bind, addAction } = builderOf(page)
  const settings = panel(page)
  // Goes to the events tab first, so a caller need not know which tab the settings show.
  const addEvent = async (name: string) => {
    await tab('事件')
    await choose(settings, '添加事件', name)
  }

  await signIn('admin')
  await open(design(id))

  // What the list is filtered by.
  await tab('数据')
  await press(settings.getByRole('button', { name: '添加变量' }))
  await write(settings.getByLabel('变量名称'), '分类')
  // Until a shelf is tapped, the list asks with this start value. It equals the name of the first
  // shelf, which sets the same value again.
  await write(settings.getByPlaceholder('请输入'), '全部')

  // Two shelves to choose from, and the list below them.
  const shelves = ['全部', '技术']
  for (const name of shelves) {
    await press(control('文本'))
    await write(settings.getByRole('textbox', { name: '文本内容' }), name)
  }
  await press(control('卡片列表'))

  // The card is filled before its list has an interface.
  await drag(control('图片'), canvas(page).locator('[data-column]').last())
  // The image has to be selected before the next controls are pressed: text and button then join
  // it in the card.
  await expect(settings.getByRole('heading', { name: /^图片/ })).toBeVisible()
  await press(control('文本'))
  await press(control('按钮'))
  // The button was placed last and is selected. The interface belongs to the list around it, so
  // the selection has to move outwards first.
  await press(canvas(page).getByRole('button', { name: '选择外层容器' }))
  await bind(settings, '接口', '查询图书')
  await press(settings.getByRole('button', { name: '查询参数配置' }))
  // The category is taken from the variable at each query and not fixed now. This lets a shelf
  // change the list by setting the variable and refreshing.
  await choose(dialog('参数配置'), 'category (分类)的赋值方式', '赋动态值')
  await pick(dialog('参数配置').getByPlaceholder('选择数据来源'), '变量对象', '分类')
  await ok('参数配置')

  // A cover that opens the book.
  const picture = canvas(page).locator('.app-picture-content')
  await press(picture)
  await pick(settings.getByRole('button', { name: '使用数据中的图片' }), '当前对象', '封面')
  await addEvent('点击事件')
  await addAction(settings, '页面活动', '跳转页面')
  await bind(settings, '页面', '图书')
  await press(settings.getByRole('button', { name: '参数与弹窗' }))
  await choose(dialog('跳转页面'), 'title的赋值方式', '动态赋值')
  await pick(dialog('跳转页面').getByPlaceholder('选择数据来源'), '当前对象', '书名')
  await ok('跳转页面')

  // The shelves have their own names by now, so only the text in the card still carries this
  // default content.
  await press(canvas(page).getByText('文本内容'))
  await write(settings.getByRole('textbox', { name: '文本内容' }), '剩下的册数：')
  await pick(settings.getByRole('button', { name: '在内容中添加动态对象数据' }), '当前对象', '剩余册数')

  // A button that lends a book, while there is one.
  const lend = canvas(page).locator('.app-button-content')
  await press(lend)
  await write(settings.getByLabel('按钮文本'), '借走')
  // Choosing the condition opens its dialog at once. Cancelling has to put the choice back to 显示,
  // and only the second time are the rules filled in.
  await press(settings.getByText('满足条件时显示', { exact: true }))
  await press(dialog('条件设置').getByRole('button', { name: '取消' }))
  await expect(settings.getByRole('radio', { name: '显示', exact: true })).toBeChecked()
  await press(settings.getByText('满足条件时显示', { exact: true }))
  const rules = dialog('条件设置')
  // The rule is 剩余册数 greater than 0: with one copy left the button shows, with none it does not.
  await pick(rules.getByPlaceholder('请选择').first(), '当前对象', '剩余册数')
  await choose(rules, '运算符', '大于')
  await choose(rules, '比较值来源', '固定值')
  await write(rules.getByRole('spinbutton').last(), '0')
  await page.keyboard.press('Tab')
  await ok('条件设置')
  await addAction(settings, '网络接口')
  await bind(settings, '接口', '借阅图书')
  await press(settings.getByRole('button', { name: '请求体参数配置' }))
  await choose(dialog('参数配置'), 'id (图书id)的赋值方式', '赋动态值')
  await pick(dialog('参数配置').getByPlaceholder('选择数据来源'), '当前对象', '图书id')
  await ok('参数配置')
  await press(settings.getByRole('button', { name: '配置回调' }))
  // Refreshing after a successful loan brings the lower count to the phone without a tap on a
  // shelf.
  await addAction(dialog('接口回调事件设置'), '视图活动', '卡片列表', '刷新列表')
  await ok('接口回调事件设置')

  // What a shelf does needs the list.
  for (const name of shelves) {
    await press(canvas(page).getByText(name, { exact: true }))
    await addEvent('点击事件')
    // The variable is set before the list is refreshed. The other way round, the list would ask
    // for the shelf chosen before.
    await addAction(settings, '赋值活动')
    await pick(dialog('赋值面板').getByRole('button', { name: '添加赋值项' }), '变量对象', '分类')
    await choose(dialog('赋值面板'), '变量对象/分类的赋值方式', '赋固定值')
    await write(dialog('赋值面板').getByPlaceholder('请输入').last(), name)
    await ok('赋值面板')
    await addAction(settings, '视图活动', '卡片列表', '刷新列表')
  }
  await press(page.getByRole('button', { name: '新图书角' }))
  await expect(settings.getByRole('heading', { name: '页面设置' })).toBeVisible()
  await save(page)

  // The colleague has a browser context apart from the designer's, so the phone can show only what
  // the save has brought to the platform.
  const { page: phone, open: go } = await colleague('linxiao')
  await go(`/paasrend/${id}`)
  const cards = phone.locator('.card-item')
  await expectPicture(cards.first().locator('img'))
  await phone.getByText('技术', { exact: true }).click()
  const [book] = data.library.books.filter(({ category }) => category === '技术')
  const left = data.library.left(book!)
  // The cover of the first 技术 book shows that the filtered list is in. Its count was read before
  // the loan: with 3 left, the card says 3 and then 2.
  await expect(cards.first().locator('img')).toHaveAttribute('src', new RegExp(book!.id))
  await expect(cards.first()).toContainText(`剩下的册数：${left}`)
  await cards.first().getByRole('button', { name: '借走' }).click()
  await expect(cards.first()).toContainText(`剩下的册数：${left - 1}`)
  await cards.first().locator('img').click()
  await expect(phone.getByText(book!.title)).toBeVisible()
})
