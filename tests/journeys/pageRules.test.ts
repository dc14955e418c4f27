/*
 * Builds small pages out of component records, puts them into the platform's data and plays them
 * in a browser as a member would. Each test inserts its page and sets its routes first, then signs
 * in, then opens the page under /paasrend, since the page is read on opening. Where time matters,
 * the fake clock is installed before the page is opened, so that the page's own timers run on it.
 * What is expected is read from the drawn page: texts, toasts, ticks and chosen tags.
 */
import type { Page } from '@playwright/test'
import { api, fixed, page as pageOf, tag, variable } from '../../platform/data/lowcode/build'
import type { ConditionItem } from '../../src/lowcode/records/conditions'
import type { ComponentNode } from '../../src/lowcode/records/nodes'
import { expect, expectToast, stopClock, test } from './fixture'
import { expectToastGone } from './support/toasts'
import { openSelect } from './support/kit'
import { atDesk } from './support/screens'

/**
 * The uid doubles as the label. What comes in `more` is spread last, so it can add display rules
 * or translations and would also win over the value.
 */
const words = (uid: string, value: string, more: object = {}): ComponentNode => ({
  type: 'base',
  compName: 'text-content',
  compAttr: { uid, label: uid, value, ...more },
})
/**
 * The uid is the button's text as well, so a test finds the button by the uid it gave. The actions
 * share one click event and keep the order in which they are passed.
 */
const button = (uid: string, ...actions: object[]) =>
  ({
    type: 'base',
    compName: 'button',
    client: 1,
    compAttr: { uid, label: uid, text: uid, bindingEvents: [{ eventType: 'click', actions }] },
  }) as ComponentNode

test('a field of an empty record is written, and groups of conditions hold within others', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  // One path, two levels below the variable, serves the text, the conditions and the buttons, so a
  // single click shows in all three.
  const city = [variable, 'reader', 'address', 'city'] as const
  const is = (rightValue: string): ConditionItem => ({
    id: rightValue,
    leftField: city,
    leftFieldAttr: { dataType: 'SHORT_TEXT' },
    dataOperator: 'eq',
    rightValue,
    rightValueType: 0,
  })
  const either = { id: 'either', operator: 'or', items: [is('北京'), is('上海')] }
  // Three levels deep: "and" around "and" around "or". With 上海 the inner pair gives false or true,
  // hence true, and both outer groups hold; with 广州 both comparisons fail and the text goes.
  const dynamicShowRules = { operator: 'and', items: [{ id: 'all', operator: 'and', items: [either] }] }
  const nodes = [
    words('city', `城市：${tag('城市', ...city)}`),
    words('near', '送货上门', { operator: 'dynamicShow', dynamicShowRules }),
    ...['上海', '广州'].map(name => button(name, { type: 'setVal', setConfig: [fixed(city, name)] })),
  ]
  const variableConfig = [{ id: 'reader', name: 'reader', dataType: 'OBJECT', defaultValue: '' }]
  data.pages.insert(pageOf('rules', '规则', nodes, { variableConfig }))
  await signIn()
  await open('/paasrend/rules')
  await expect(page.getByText('城市：')).toBeVisible()
  // A count of zero would also pass on a page that is not drawn yet, so the city's text is awaited
  // first.
  await expect(page.getByText('送货上门')).toHaveCount(0)
  await page.getByRole('button', { name: '上海' }).click()
  await expect(page.getByText('城市：上海')).toBeVisible()
  await expect(page.getByText('送货上门')).toBeVisible()
  await page.getByRole('button', { name: '广州' }).click()
  await expect(page.getByText('送货上门')).toHaveCount(0)
})

test('whatever the server answers, the member reads words: those that the company corrected, else our own', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  const correct = (key: string, tag: string, content: string) =>
    data.dictionary.insert({ key, appId: '-1', tag, details: [{ code: 'zh_cn', content }] })
  correct('lkh.page.greeting', 'public', '欢迎光临')
  correct('lkh.page.title', 'public', '新书柜台')
  correct('lkh.code.7', 'errCode', '柜台已经关门')
  // The keys serve twice, as names of the buttons and as last segments of the addresses. The first
  // answer fails by its HTTP status; the other two arrive with 200 and fail by the code in their
  // body.
  const answers: Record<string, { status?: number; json: object }> = {
    unknown: { status: 500, json: { code: 987654 } },
    silent: { json: { code: 987654 } },
    translated: { json: { code: 987654, message: 'lkh.code.7', messageI18n: 'lkh.code.7' } },
  }
  // The whole remainder after the last slash is looked up, so these calls must carry no query
  // string, or no answer would be found.
  await page.route('**/saas/answers/*', route =>
    route.fulfill(answers[route.request().url().split('/').at(-1)!]),
  )
  // Because `reqUri` follows the spread, it replaces the address that `api` gave. Both lists of
  // return actions are empty, so the toasts expected below cannot come from the page's own
  // actions.
  const call = (name: string) =>
    button(name, {
      type: 'setInterface',
      interfaceInfo: { ...api('get', 'book/list'), reqUri: `answers/${name}` },
      returnActions: { success: [], fail: [] },
    })
  const nodes = [
    words('greeting', '欢迎', { valueI18n: { zhCn: '欢迎', i18nKey: 'lkh.page.greeting' } }),
    ...Object.keys(answers).map(call),
  ]
  const titleI18n = { zhCn: '柜台', i18nKey: 'lkh.page.title' }
  data.pages.insert(pageOf('answers', '柜台', nodes, { titleI18n }))
  await signIn()
  await open('/paasrend/answers')
  await expect(page.getByText('欢迎光临')).toBeVisible()
  await expect(page.getByRole('heading', { name: '新书柜台' })).toBeVisible()
  await page.getByRole('button', { name: 'translated' }).click()
  await expectToast(page, '柜台已经关门')
  // Both answers end in the same words. Unless the first toast is gone, it would satisfy the
  // expectation for the second.
  for (const name of ['unknown', 'silent']) {
    await page.getByRole('button', { name }).click()
    await expectToast(page, '操作失败，请稍后重试')
    await expectToastGone(page)
  }
})

test('a second tap after a refused check ticks nothing that has moved under the finger', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  const field = (compName: string, uid: string, more: object) =>
    ({ type: 'form', compName, client: 1, compAttr: { uid, label: uid, ...more } }) as ComponentNode
  // Thirty options make the form so long that the refused check, which brings the empty field at
  // the top into view, moves options to where the button was.
  const options = Array.from({ length: 30 }, (_, index) => ({ key: `${index}`, value: `选项${index}` }))
  data.pages.insert(
    pageOf('ticks', '报名', [
      field('input', '姓名', { required: 1 }),
      field('radio', '城市', { options, layout: 'block' }),
      button('提交', { type: 'setSystemAction', subType: 'validate' }),
    ]),
  )
  await signIn()
  await page.clock.install()
  await open('/paasrend/ticks')
  const send = page.getByRole('button', { name: '提交' })
  await send.scrollIntoViewIfNeeded()
  // The place is measured once and tapped by coordinates. A click on the locator would follow the
  // button instead of hitting whatever has moved there.
  const { x, y, height } = (await send.boundingBox())!
  const tap = () => page.mouse.click(x + 12, y + height / 2)
  const ticked = page.getByRole('radio', { checked: true })
  // With the page's time held, the second tap follows the first at once, however slowly the test
  // itself runs.
  await stopClock(page)
  await tap()
  await expect(page.getByText('此项不能为空')).toBeInViewport()
  await tap()
  await expect(ticked).toHaveCount(0)
  // Whoever aims at an option gets it.
  await page.getByText('选项1', { exact: true }).click()
  // The clock has not moved since the check, so this tick is accepted within the very time in
  // which the tap on the old spot was ignored.
  await expect(ticked).toHaveText('选项1')
  // After a second of page time the old spot counts again, and the same tap moves the tick to the
  // option lying there.
  await page.clock.runFor(1000)
  await tap()
  await expect(ticked).not.toHaveText('选项1')
})

/** What companies' scripts call on the client's own record. */
const raise = (page: Page, event: string, record: object) =>
  page.evaluate(([name, payload]) => (window as any).lkhVue.$emit(name, payload), [event, record] as const)

test('scripts open a page above another one, which can be closed; a page within itself ends', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  const within = (uid: string, id: string) =>
    ({
      type: 'base',
      compName: 'dynamic-page',
      compAttr: { uid, pageInfo: { id, type: 1 } },
    }) as ComponentNode
  const close = button('关闭', { type: 'setSystemAction', subType: 'closePage' })
  // The page holds itself. The two texts expected below are the page and one copy inside it; a
  // copy within that copy would make three.
  data.pages.insert(pageOf('round', '环', [words('top', '一圈'), within('self', 'round')]))
  data.pages.insert(pageOf('raised', '上面', [words('text', '在上面'), close]))
  await signIn()
  await open('/paasrend/round')
  await expect(page.getByText('一圈')).toHaveCount(2)

  const sheet = page.locator('.common-modal')
  // A button of this name may be found more than once, so the first two ways pick by position: the
  // last on the whole page, the first in the sheet. The third is a function kept under the id of
  // the raised page.
  const closeIt = [
    () => page.getByRole('button', { name: '关闭' }).last().click(),
    () => sheet.getByRole('button', { name: '关闭' }).first().click(),
    () => page.evaluate(() => (window as any).lkhPaaS.closeDrawers.raised()),
  ]
  for (const way of closeIt) {
    // The event's name ends in the id of the page that is open, while the record names the page to
    // raise. Although the open page is drawn twice, the text must appear once, since a visibility
    // check fails on several matches.
    await raise(page, 'open-modal-round', { targetPage: { id: 'raised' } })
    await expect(page.getByText('在上面')).toBeVisible()
    await way()
    await expect(page.getByText('在上面')).toHaveCount(0)
    await expect(page.getByText('一圈')).toHaveCount(2)
  }
})

test('a component of somebody else reaches its attributes and the page, however late it comes', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  // The executor of a promise runs at once, so `release` is the real resolver before the route can
  // be asked for anything.
  let release = () => {}
  const isReleased = new Promise<void>(resolve => (release = resolve))
  await page.route('**/theirs/dist/outer-component-library.umd.min.js*', async route => {
    await isReleased
    // The script leaves a plugin on `window`, and its component adds a refusing validator while it
    // is created. The check can therefore be refused only if a component that came late still
    // reaches the page's own validators.
    await route.fulfill({
      contentType: 'text/javascript',
      body: `window['their-outer-component-library'] = { default: { install: app => app.component('their-greeting', {
        props: ['compAttr', 'compStore', 'outerPageId', 'getPageInterface'],
        created() {
          const { addSaasValidator } = this.getPageInterface()
          addSaasValidator(() => ({ success: false, type: 'modal', message: '他们不同意' }))
        },
        render() {
          const page = this.getPageInterface()
          return window.Vue.h('p', [this.compAttr.greeting, this.outerPageId, page.pageId, typeof this.compStore].join())
        },
      }) } }`,
    })
  })
  const theirs = {
    type: 'business',
    compName: 'their-greeting',
    compAttr: { uid: 'theirs', origin: '/theirs', greeting: '你好' },
  } as ComponentNode
  const check = button('检查', { type: 'setSystemAction', subType: 'validate' })
  data.pages.insert(pageOf('outside', '外面', [theirs, check]))
  await signIn()
  await page.clock.install()
  // The wait is set up before the page opens, or a request sent during opening could be missed.
  const asked = page.waitForRequest('**/theirs/dist/*')
  await open('/paasrend/outside')
  await asked
  // The rest of the page waits for five seconds at most.
  await page.clock.runFor(5000)
  await expect(page.getByRole('button', { name: '检查' })).toBeVisible()
  release()
  // In order: the component's own attribute, the page id it got as a prop, the id from the page's
  // interface, and the type of the store.
  await expect(page.getByText('你好,outside,outside,object')).toBeVisible()
  await page.getByRole('button', { name: '检查' }).click()
  await expectToast(page, '他们不同意')
})

test.describe('on desks', () => {
  test.use(atDesk)

  test('Enter chooses among several options, and takes none away', async ({
    page,
    open,
    signIn,
    platform: { data },
  }) => {
    const options = ['北京', '上海', '广州'].map(value => ({ key: value, value }))
    const cities = {
      type: 'form',
      compName: 'checkbox',
      client: 0,
      compAttr: { uid: 'cities', label: '城市', options, checkMode: 'select' },
    } as ComponentNode
    data.pages.insert(pageOf('cities', '城市', [cities]))
    await signIn()
    await open('/paasrend/cities?screen=desktop')
    const field = page.getByRole('combobox', { name: '城市' })
    const chosen = page.locator('.el-select__selected-item .el-tag')
    await openSelect(field)
    // The second 北京 meets an option that is chosen already. If Enter toggled, it would be taken
    // away and only 广州 would remain.
    for (const typed of ['北京', '北京', '广州']) {
      await field.fill(typed)
      await expect(page.getByRole('option')).toHaveCount(1)
      await field.press('Enter')
      // Seeing three options again proves that the old filter is gone, so the next count of one
      // belongs to the newly typed word.
      await field.fill('')
      await expect(page.getByRole('option')).toHaveCount(3)
    }
    // What is marked in a list that has just opened is chosen already.
    await field.press('Escape')
    // The first Enter opens the closed list again, the second falls on the marked option. Neither
    // may change what was chosen.
    await field.press('Enter')
    await expect(field).toHaveAttribute('aria-expanded', 'true')
    await field.press('Enter')
    await expect(chosen).toHaveText(['北京', '广州'])
    // A click, unlike Enter, still takes a chosen option away.
    await page.getByRole('option', { name: '北京' }).click()
    await expect(chosen).toHaveText(['广州'])
  })
})
