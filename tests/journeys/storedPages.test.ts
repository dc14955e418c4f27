/*
 * Journeys through pages that are built from stored component records. A journey puts its records
 * into the platform's data, signs in, opens the page under /paasrend and checks what is drawn,
 * what is sent and where taps lead; the records have to be in place before the page is opened. The
 * small builders at the top nest into each other, actions into buttons and buttons into pages. The
 * last loop repeats its journeys for phones and desks, and two of them also for two ways of
 * lacking values; those two send the page through the designer, save it there and open it again.
 */
import {
  api,
  component,
  fixed,
  from,
  page as pageOf,
  parameter,
  tag,
} from '../../platform/data/lowcode/build'
import type { ComponentNode } from '../../src/lowcode/records/nodes'
import { expect, expectToast, test } from './fixture'
import { canvas, design, panel, save } from './support/designer'
import { atDesk } from './support/screens'
import { fieldEntries } from './support/storedFields'
import { bookShelf, componentsOf, pagesOfActions, sendFields, staying } from './support/storedRecords'

/** A component as older builders stored it: with hardly a key. */
const old = (type: string, compName: string, uid: string, compAttr: object = {}, more: object = {}) =>
  ({ type, compName, client: 1, ...more, compAttr: { uid, label: uid, ...compAttr } }) as ComponentNode
/**
 * The uid doubles as the text, so that a component can be found by what it shows. A separate value
 * is needed where the uid must stay plain, as with 'title' on the page of books.
 */
const words = (uid: string, value = uid, more: object = {}) =>
  old('base', 'text-content', uid, { value, ...more })
/**
 * The uid is also the button's text, which is how journeys find it by role and name. The actions
 * hang on one click in the order given: with validate before a tip, seeing the toast shows that
 * the check let the form through.
 */
const button = (uid: string, ...actions: object[]) =>
  old('base', 'button', uid, { text: uid, bindingEvents: [{ eventType: 'click', actions }] })
/** Stays until a journey has seen it, however slow the machine is. */
const tip = (content: string) => ({ type: 'warningTip', params: { type: 'success', content, duration: 60 } })

// Three records hold a value of an odd shape: a number as relativePosition, an object as
// tabOptions and an object as rules. The sound ones stand before, between and after them, so a
// failure that took its neighbours along would be noticed.
test('a broken component leaves a gap; all others stand, and the form can be sent', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  // Errors are gathered from before the page is opened, since those of the first drawing would
  // otherwise be lost.
  const told: string[] = []
  page.on('console', message => void (message.type() === 'error' && told.push(message.text())))
  data.pages.insert(
    pageOf('odd', '旧表单', [
      words('上面'),
      words('样式不对', '样式不对', { styleConfig: { position: { relativePosition: 5 } } }),
      old('layout', 'steps-container', '步骤不对', { tabOptions: { 1: '一' } }),
      old('form', 'input', '检查不对', { rules: { REQUIRED: true } }),
      old('form', 'input', '姓名', { required: 1 }),
      button('提交', { type: 'setSystemAction', subType: 'validate' }, tip('已提交')),
      words('下面'),
    ]),
  )
  await signIn()
  await open('/paasrend/odd')
  await expect(page.getByText('上面')).toBeVisible()
  await expect(page.getByText('下面')).toBeVisible()
  await expect(page.getByText('样式不对')).toHaveCount(0)
  await page.getByRole('textbox', { name: '姓名' }).fill('林晓')
  await page.getByRole('button', { name: '提交' }).click()
  await expectToast(page, '已提交')
  // The messages are joined into one text, so neither their number nor their order matters, only
  // that each broken component is named somewhere.
  for (const uid of ['样式不对', '步骤不对', '检查不对']) expect(told.join()).toContain(uid)
})

test('what lies below an entry of a menu can be tapped, though the menu stands at the lower edge', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  // The entry lies three levels deep, 服务, then 设备, then 报修, and it alone carries an action. The
  // toast can therefore come only from having hit it.
  const repair = { key: 'b', title: '报修', bindingInfo: [{ eventType: 'click', actions: [tip('已报修')] }] }
  const children = [
    { key: 'c', title: '用车' },
    { key: 'd', title: '设备', children: [repair] },
  ]
  const menu = old('base', 'menu', '导航', { menuList: [{ key: 'a', title: '服务', children }] })
  data.pages.insert(
    pageOf('edge', '服务台', [old('layout', 'drop-container', '底部', { childList: [[menu]] })]),
  )
  await signIn()
  await open('/paasrend/edge')
  // Without exact, the name would match any button that merely contains 服务.
  await page.getByRole('button', { name: '服务', exact: true }).click()
  await page.getByRole('button', { name: '设备' }).click()
  // This has to come before the tap: Playwright scrolls an element into view before it clicks,
  // which would hide that the entry had opened below the edge.
  await expect(page.getByRole('button', { name: '报修' })).toBeInViewport()
  await page.getByRole('button', { name: '报修' }).click()
  await expectToast(page, '已报修')
})

/** Opens the page of books for another book. */
const openBook = (title: string, jumpWay: number | string) => ({
  type: 'setSystemAction',
  subType: 'jumpPage',
  params: { jumpWay, targetPage: { id: 'one-book', type: 1, paramConfig: [fixed('title', title)] } },
})
/**
 * The text shows the title from the page's parameter, so one stored page serves for any book. Its
 * 去 buttons carry jumpWay '3' as a string and put the next book in this one's place; its 看 buttons
 * carry the number 1 and open the book above. The brackets 《》 matter, because journeys recognise a
 * title by them. Each call makes new records, so no journey shares them with another.
 */
const bookPage = () =>
  pageOf(
    'one-book',
    '图书',
    [
      words('title', `《${tag('书名', parameter, 'title')}》`),
      ...['红楼梦', '西游记', '水浒传'].flatMap(title => [
        button(`去${title}`, openBook(title, '3')),
        button(`看${title}`, openBook(title, 1)),
      ]),
      button('关闭', { type: 'setSystemAction', subType: 'closePage' }),
    ],
    { paramList: [{ id: 'title', name: 'title', dataType: 'SHORT_TEXT' }] },
  )

test('one page leads from book to book, in its place and above itself, and back through each', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  data.pages.insert(bookPage())
  await signIn()
  await open('/paasrend/one-book?title=三国演义')
  // Books that lie above each other bring the same buttons several times. The last in the document
  // belongs to the uppermost page, the one a member could tap.
  const tap = (name: string) => page.getByRole('button', { name, exact: true }).last().click()
  // Given a list, toHaveText compares number and order as well, so a page too many fails just like
  // a wrong title. Covered pages that are hidden do not count.
  const shown = (...titles: string[]) =>
    expect(page.getByText(/^《.*》$/).filter({ visible: true })).toHaveText(
      titles.map(title => `《${title}》`),
    )
  await shown('三国演义')
  // The history now grows to 三国演义, 红楼梦, 西游记, 水浒传, though it is the same stored page with another
  // parameter each time.
  for (const title of ['红楼梦', '西游记', '水浒传']) {
    await tap(`去${title}`)
    await shown(title)
  }
  await page.goBack()
  await shown('西游记')

  // From here the books open above 西游记, which stays visible beneath them.
  await tap('看红楼梦')
  await shown('西游记', '红楼梦')
  await tap('看水浒传')
  await shown('西游记', '红楼梦', '水浒传')
  await tap('关闭')
  await shown('西游记', '红楼梦')
  await tap('关闭')
  await shown('西游记')

  // Two pages were opened above and closed again. Had either left an entry in the history, this
  // step would still show 西游记 instead of 红楼梦.
  await page.goBack()
  await shown('红楼梦')
  // A reload drops whatever the script held in memory, so the title must come back from what the
  // browser keeps, and the entry of 三国演义 must still lie before it.
  await page.reload()
  await shown('红楼梦')
  await page.goBack()
  await shown('三国演义')
})

test('a page beside a list follows each choice, and two of one page open what each is asked for', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  data.pages.insert(bookPage())
  // The button is named after target and title, such as 左西游记. Of openBook only the targetPage is
  // used, so its jumpWay of 4 plays no part here.
  const show = (target: string, title: string) =>
    button(`${target}${title}`, {
      type: 'setView',
      target,
      value: 'switchPage',
      data: { params: { targetPage: openBook(title, 4).params.targetPage } },
    })
  const inside = (uid: string, title: string) =>
    old('base', 'dynamic-page', uid, { pageInfo: openBook(title, 4).params.targetPage })
  // Both components show the same stored page and differ only in the title handed to them. Were
  // their parameters kept by page id, the second would overwrite the first.
  data.pages.insert(
    pageOf('beside', '两本书', [
      show('左', '西游记'),
      show('左', '水浒传'),
      inside('左', '红楼梦'),
      inside('右', '三国演义'),
    ]),
  )
  await signIn()
  await open('/paasrend/beside')
  const titles = page.getByText(/^《.*》$/)
  // The titles are compared in document order, left before right. In the next steps only the left
  // one may change.
  await expect(titles).toHaveText(['《红楼梦》', '《三国演义》'])
  await page.getByRole('button', { name: '左西游记' }).click()
  await expect(titles).toHaveText(['《西游记》', '《三国演义》'])
  await page.getByRole('button', { name: '左水浒传' }).click()
  await expect(titles).toHaveText(['《水浒传》', '《三国演义》'])
  // Both embedded pages have this button, and first takes the left one's. The chosen book must
  // open as a third title and leave the two beneath as they were.
  await page.getByRole('button', { name: '看西游记' }).first().click()
  await expect(titles).toHaveText(['《水浒传》', '《三国演义》', '《西游记》'])
})

test('a narrower search leaves nobody on a page that is gone, and a list without an interface is empty', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  data.pages.insert(bookPage())
  // The select feeds the query parameter category, and the button refreshes the list named books.
  // The list's own click action sits in actionModel, beside compAttr and not in it. The second
  // list has an empty interfaceInfo and is the one expected to say 暂无内容.
  data.pages.insert(
    pageOf('search', '图书', [
      old('form', 'select', 'category', { options: [{ key: '文学', value: '文学' }] }),
      button('搜索', { type: 'setView', target: 'books', value: 'refresh' }),
      old(
        'list',
        'card-list',
        'books',
        {
          interfaceInfo: api('get', 'book/list'),
          paramsConfig: {
            query: [{ code: 'current' }, { code: 'size' }, from('category', [component, 'category'])],
          },
          isOpenPaging: true,
          pageSize: 30,
          tableTotalConfig: ['data', 'total'],
          childList: [[words('一本书')]],
        },
        { actionModel: { actionData: [{ eventType: 'click', actions: [openBook('西游记', 3)] }] } },
      ),
      old('list', 'card-list', 'unbound', { interfaceInfo: {}, childList: [[words('没有的书')]] }),
    ]),
  )
  await signIn()
  await open('/paasrend/search')
  await expect(page.getByText('暂无内容')).toBeVisible()
  // With 30 entries a page, 8 pages mean 211 to 240 entries. Two turns lead to page 3, which the
  // narrower search will no longer have.
  for (const shown of ['2 / 8', '3 / 8']) {
    await page.getByRole('button', { name: '下一页' }).click()
    await expect(page.getByText(shown)).toBeVisible()
  }
  // A component's element carries the class elementD followed by its uid, here category.
  await page.locator('.elementDcategory').getByRole('button').click()
  await page.getByRole('option', { name: '文学' }).click()
  await page.getByRole('button', { name: '搜索' }).click()
  // The search leaves two pages, so the member on page 3 must land on the last one, page 2. Its 10
  // entries after a full page of 30 make 40 in all.
  await expect(page.getByText('2 / 2')).toBeVisible()
  await expect(page.getByText('一本书')).toHaveCount(10)
  // To turn a page was no click on the list.
  await page.getByText('一本书').first().click()
  await expect(page.getByText('《西游记》')).toBeVisible()
})

/**
 * The keys become part of the test titles; the values tell the record builders whether to write
 * null for what is not needed or to leave the key out.
 */
const lacking = { 'only what they need': false, 'null for everything else': true }
// The client number marks the records and picks the screen in the address: 1 gives mobile, 0 gives
// desktop. An empty look keeps the viewport the fixture sets.
for (const [device, client, look] of [
  ['phones', 1, {}],
  ['desks', 0, atDesk],
] as const)
  test.describe(`on ${device}`, () => {
    test.use(look)
    for (const [shape, hasNulls] of Object.entries(lacking))
      test(`every component is drawn, filled in, checked, sent and designed with ${shape}`, async ({
        page,
        open,
        signIn,
        context,
        platform: { data },
      }) => {
        // The journey changes to a desk's viewport for the designer and needs this size again for
        // the second look.
        const shown = page.viewportSize()!
        const told: string[] = []
        // Listening on the context also catches errors of tabs other than the first.
        context.on('console', message => void (message.type() === 'error' && told.push(message.text())))
        // Each entry pairs a function that fills the field in with the value that is then expected
        // in the request. The keys are the uids of the fields.
        const entries = Object.entries(fieldEntries[client]!)
        const validate = { type: 'setSystemAction', subType: 'validate' }
        // The button builder stores client 1, so the device's own client has to be written over
        // it.
        const send = {
          ...button('发送', validate, sendFields(entries.map(([name]) => name)), tip('已发送')),
          client,
        }
        const nodes = componentsOf(client, hasNulls)
        data.pages.insert(bookShelf)
        data.pages.insert(pageOf('old', '旧页面', [...nodes, send]))
        // The answer is given here, with code 0, so the sending succeeds without the platform
        // knowing that address.
        await page.route('**/old/send', route => route.fulfill({ json: { code: 0 } }))
        await signIn('admin')
        const address = `/paasrend/old?screen=${client ? 'mobile' : 'desktop'}`
        /** What members see of the configuration. */
        const looks = () =>
          page
            .locator('.nodes > [class*="elementD"]')
            .evaluateAll(all => all.map(one => [one.className, one.getAttribute('style')]))
        // Opens the page anew, waits until the components and the texts nested in them are there,
        // and only then reads classes and styles. Read earlier, the list could be incomplete and
        // two looks would differ by chance.
        const expectWhole = async () => {
          await open(address)
          for (const { compAttr } of nodes)
            await expect(page.locator(`.elementD${compAttr.uid}`), compAttr.uid).toHaveCount(1)
          // The last one comes with a page inside this one, whose components are looked at, too.
          for (const inside of ['栏一', '标签里', '卡片里', '步骤里', '列表里', '就这本'])
            await expect(page.getByText(inside).first()).toBeVisible()
          return looks()
        }
        // Taken before anything is filled in, because the later look is also at an untouched form.
        const before = await expectWhole()
        for (const [name, [fill]] of entries) await fill(page.locator(`.elementD${name}`), page)
        // Files that are still on their way cannot be opened, and would keep the form here.
        await expect(page.getByRole('button', { name: /^job\.png/ })).toHaveCount(2)
        // The wait starts before the tap, or a quick request could be over before anyone listened.
        const sent = page.waitForRequest('**/old/send')
        await page.getByRole('button', { name: '发送' }).click()
        const values = Object.fromEntries(entries.map(([name, [, value]]) => [name, value]))
        // Further keys in the request are allowed; the ones listed must be there with just these
        // values.
        expect((await sent).postDataJSON()).toMatchObject(values)
        await expect(page.getByText('已发送').first()).toBeVisible()

        await page.setViewportSize(atDesk.viewport)
        await open(design('old', client ? 'mobile' : 'desktop'))
        // Only a title is changed, which is neither a class nor a style. Whatever differs after
        // saving was altered by the designer itself.
        await canvas(page).getByText('文字').click()
        await panel(page).getByRole('textbox', { name: '组件标题' }).first().fill('改过')
        await save(page)
        await page.setViewportSize(shown)
        // The saved page must look as it did before, down to class and style of each component,
        // although the designer read and wrote all the records.
        expect(await expectWhole()).toEqual(before)
        expect(told).toEqual([])
      })

    test('however odd all its components are, a page shows the others and is sent', async ({
      page,
      open,
      signIn,
      platform: { data },
    }) => {
      // A nested list with an object, a string and a number in it, which fits hardly any
      // attribute.
      const odd = [[{ a: 1 }, 'x', 3], 'y']
      // Every attribute but uid and label gets the odd value. Type, compName and client stay, so
      // each component is still found and drawn by its own code rather than passed over as
      // unknown.
      const nodes = componentsOf(client, true).map(({ compAttr: { uid, label, ...others }, ...node }) => ({
        ...node,
        compAttr: { uid, label, ...Object.fromEntries(Object.keys(others).map(key => [key, odd])) },
      }))
      const validate = { type: 'setSystemAction', subType: 'validate' }
      const name = old('form', 'input', '姓名')
      const whole = [words('前面'), ...nodes, name, button('发送', validate, tip('已发送')), words('后面')]
      // The helpers store client 1, so all records are set to the device's client before they go
      // in.
      data.pages.insert(
        pageOf(
          'odd',
          '怪',
          whole.map(node => ({ ...node, client })),
        ),
      )
      await signIn()
      await open(`/paasrend/odd?screen=${client ? 'mobile' : 'desktop'}`)
      await expect(page.getByText('前面')).toBeVisible()
      await expect(page.getByText('后面')).toBeVisible()
      // The sound field stands after the odd ones, and validate runs before the toast: the odd
      // components may not keep the form from passing.
      await page.getByRole('textbox', { name: '姓名' }).fill('林晓')
      await page.getByRole('button', { name: '发送' }).click()
      await expect(page.getByText('已发送').first()).toBeVisible()
    })

    for (const [shape, hasNulls] of Object.entries(lacking))
      test(`every action runs with ${shape}, also once its page was designed`, async ({
        page,
        open,
        signIn,
        context,
        platform: { data },
      }) => {
        const shown = page.viewportSize()!
        const told: string[] = []
        page.on('console', message => void (message.type() === 'error' && told.push(message.text())))
        for (const one of [bookShelf, ...pagesOfActions(client, hasNulls)]) data.pages.insert(one)
        await signIn('admin')
        // The page goes through the designer first, so that the actions below run from what the
        // designer saved and not from the records as inserted.
        await page.setViewportSize(atDesk.viewport)
        await open(design('actions', client ? 'mobile' : 'desktop'))
        await canvas(page).getByText('全部').click()
        // The panel must list as many actions as staying holds; one that was dropped for its
        // missing values would show here.
        await expect(panel(page).getByRole('article')).toHaveCount(staying.length)
        await panel(page).getByRole('textbox', { name: '组件名称' }).fill('改过')
        await save(page)
        await page.setViewportSize(shown)

        // Pages opened above bring buttons of the same names, and the last one belongs to the
        // uppermost.
        const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click()
        const name = page.getByText(/^名称：/).last()
        await open(`/paasrend/actions?screen=${client ? 'mobile' : 'desktop'}`)
        // Must listen before 全部 is pressed, since that press opens the tabs that are counted.
        const opened: string[] = []
        context.on('page', tab => void opened.push(tab.url()))
        // It is said for two seconds alone: the page itself watches for it.
        const done = page.waitForFunction(
          () =>
            [...document.querySelectorAll('.van-toast, .el-message')].some(({ textContent }) =>
              textContent.includes('都做完了'),
            ),
          undefined,
          { polling: 100 },
        )
        await press('全部')
        await done
        // One press has to leave all these traces: a changed name, a question, two tabs and one
        // workflow.
        await expect(name).toHaveText('名称：2')
        await expect(page.getByText('确定吗')).toBeVisible()
        await expect.poll(() => opened.length).toBe(2)
        expect(data.workflows.all()).toHaveLength(1)

        await page.reload()
        // Nothing was entered, so the page begins anew.
        await expect(name).toHaveText('名称：')
        const greeting = { pageId: 'actions', eventType: 'greet' }
        // The event comes from outside the page's components, through the function the page puts
        // on window.
        await page.evaluate(event => window.lkhPaaS!.excutePageCustomEvent!(event), greeting)
        await expect(name).toHaveText('名称：你好')
        // The book is chosen on another page, and its title must reach the text on this one.
        await press('选书')
        await press('就这本')
        await expect(name).toHaveText('名称：西游记')
        await press('看说明')
        // The sheet around it has a button of that name, too.
        await page.locator('.elementD关闭').getByRole('button').click()
        await expect(page.getByRole('button', { name: '关闭' })).toHaveCount(0)
        await expect(name).toHaveText('名称：西游记')
        // A refresh empties what was chosen, as the reload did.
        await press('刷新')
        await expect(name).toHaveText('名称：')
        // Both buttons lead to a page with 关闭 on it, and a single step back must show the first
        // page again.
        for (const way of ['去说明', '去首页']) {
          await press(way)
          await expect(page.getByRole('button', { name: '关闭' })).toBeVisible()
          await page.goBack()
          await expect(name).toBeVisible()
        }
        expect(told).toEqual([])
      })
  })
