/*
 * Checks what a configured page shows and sends when the member comes back to it, pulls it down or
 * reloads it. Small pages are built from nodes, opening actions and variables, installed with a
 * service that answers from a function, and then used like a member would. Most tests change a
 * variable that this function reads, so that the platform's answer differs the second time, and
 * compare the visible text or the last entry of service.sent. Scenarios for a look elsewhere and a
 * pull stand in two tables, which one loop turns into tests; reloads, lists and late answers have
 * tests of their own. Answers that are held or routed must be set up before the request that they
 * are meant for.
 */
import type { Page } from '@playwright/test'
import {
  cards,
  component,
  fixed,
  from,
  loopItem,
  page as pageOf,
  pageVariable,
  parameter,
  reply,
  set,
  tag,
  to,
  variable,
  when,
} from '../../platform/data/lowcode/build'
import type { ComponentNode } from '../../src/lowcode/records/nodes'
import { expect, expectToast, signInByHand } from './fixture'
import { calm, field, lookAtHelp, pull, pageEvents, test, type Application } from './support/applications'
import {
  asks,
  button,
  calculates,
  call,
  input,
  openPage,
  own,
  popUp,
  pullDown,
  records,
  sends,
  system,
  takes,
  tip,
  toField,
  within,
  words,
} from './support/runs'

/** A configured page that is seen again: who has only looked elsewhere finds it as it was, who has sent something what there is now. */

const show = (target: string, value: string) => ({ type: 'setView' as const, target, value })
/**
 * Each scenario of the two tables below is run once with each of these. The keys become part of
 * the test names.
 */
const looks = { 'a look at another page': lookAtHelp, 'a pull': pull }

/**
 * One scenario: a page to install, what its service answers, what the member does and what must
 * hold afterwards. At least one of sent and shown has to be given, or the test would check nothing
 * after the second look.
 */
interface Use extends Application {
  /** What its services say, also once others have worked on. */
  answer: (name: string, isLater: boolean, sent: readonly string[]) => unknown
  /**
   * Runs while isLater is still false, so everything it sees comes from the first answers.
   */
  use: (page: Page) => Promise<unknown>
  /** What is sent, or shown, after another look. */
  sent?: string
  /**
   * Looked for as part of a text, so a value that could begin a longer one is closed with a
   * character such as 。 or 元.
   */
  shown?: string
}

/**
 * Copies data.id and data.name of the reply into the page variables of the same names. Both come
 * from one answer, so a device's name and its id should change together.
 */
const readTask = call('get', 'task', {
  outputParams: ['id', 'name'].map(code => to([variable, code], ['data', code])),
})
/**
 * Fills the same two variables from another service, as a tap on the next device does. The page
 * then holds a record that its own opening action would not have read.
 */
const readNext = { ...readTask, interfaceInfo: own('get', 'next') }
/**
 * The record that is up next: t1 水泵 at first, t2 电梯 once others have worked on. Under every other
 * service name it merely confirms, so save and agree can share this function.
 */
const task = (name: string, isLater: boolean) =>
  name === 'task' ? (isLater ? { id: 't2', name: '电梯' } : { id: 't1', name: '水泵' }) : { done: true }
/** Sends values of the page by these names. */
const save = (...codes: [string, ...(string | number)[]][]) =>
  button('提交', call('post', 'save', sends(...codes.map(([code, ...reference]) => from(code, reference)))))
const device = words('title', `设备${tag('名称', variable, 'name')}`)
/**
 * The basic form of many tests here: a device that is read on opening, a remark, and a button that
 * sends the remark with the id. What matters is that the remark never goes out with the id of
 * another device by accident.
 */
const report = {
  nodes: [device, input('结果'), save(['id', variable, 'id'], ['result', component, '结果'])],
  created: [readTask],
  variables: ['id', 'name'],
}
/**
 * The order counts: several scenarios take the first row as the chosen one, and the paged lists
 * show 甲 on page 1 and 乙 on page 2.
 */
const things = [
  { id: 'a', name: '甲' },
  { id: 'b', name: '乙' },
]

/**
 * Adds to what the variable holds instead of setting it, so running it twice shows. A total of
 * nothing becomes 5 after add(5) and would be 10 after a second run.
 */
const add = (price: number) =>
  calculates([variable, 'total'], `Add(total, ${price})`, { total: [variable, 'total'] })

/**
 * The page adds 5 as it opens and a tap adds 3. The only correct totals are therefore 5 before the
 * tap and 8 after it; 10 or 13 would mean that the opening action had counted twice.
 */
const bill = {
  nodes: [words('total', `共${tag('合计', variable, 'total')}元`), words('more', '加三元', add(3))],
  created: [add(5)],
  variables: ['total'],
  answer: () => ({}),
}

/**
 * Writes the array of the reply into the rows of the list named list. The test below that sees
 * this run twice expects each row once.
 */
const addRows = call('get', 'rows', {
  outputParams: [
    { code: [component, 'list', 'data'], dataType: 'ARRAY', assignType: 5, rightValue: ['data'] },
  ],
})

/**
 * The number depends on what others do and not on anything entered here, so it is the usual sign
 * of whether a page has been read again.
 */
const count = call('get', 'count', { outputParams: [to([variable, 'count'], ['data', 'count'])] })
const counted = words('count', `待批${tag('数', variable, 'count')}件`)
const list = cards(
  'list',
  [words('open', `行${tag('名称', loopItem, 'name')}`, openPage('one'))],
  records('list'),
)
/**
 * The second page on which something is sent: agree goes out first, then the page closes and the
 * one below is seen again.
 */
const one = pageOf('one', '一件', [button('批准', call('post', 'agree'), system('closePage'))])
/**
 * Needs something on the page that reads 行甲, be it a row of a list or a plain text that opens the
 * page one. It is used both as a way to look elsewhere and as a way to have sent something
 * meanwhile.
 */
const approve = async (page: Page) => {
  await page.getByText('行甲').click()
  await page.getByRole('button', { name: '批准' }).click()
  await calm(page)
}

/**
 * Takes id and name from the same source in one step. The parameter from hides the imported helper
 * here: it turns a code into a reference, either into the tapped row or into the first row of the
 * reply.
 */
const chooseRow = (from: (code: string) => (string | number)[]) =>
  set(to([variable, 'id'], from('id')), to([variable, 'name'], from('name')))

/** Whatever has changed meanwhile. */
const asItWas: Record<string, Use> = {
  'a remark goes out for the device that it was typed for': {
    ...report,
    answer: task,
    // Only the remark is entered. The later answer would be t2, but the remark was written while
    // t1 was shown, so t1 has to go out with it.
    use: page => field(page, '结果').fill('漏水'),
    sent: 'save {"id":"t1","result":"漏水"}',
  },
  'so it does for the one that a tap has opened, though a part was ordered since': {
    ...report,
    nodes: [...report.nodes, words('next', '下一台', readNext), words('order', '行甲', openPage('one'))],
    more: [one],
    // Ignores isLater: only next gives t2, while the page's own reading would bring back t1 each
    // time. So 电梯 can still be shown afterwards only if the tapped record was kept.
    answer: name => task('task', name === 'next'),
    use: async page => {
      await page.getByText('下一台').click()
      await expect(page.getByText('设备电梯')).toBeVisible()
      await field(page, '结果').fill('漏水')
      await approve(page)
    },
    shown: '设备电梯',
    sent: 'save {"id":"t2","result":"漏水"}',
  },
  'so does what was only tapped': {
    nodes: [
      device,
      words('fine', '合格', set(fixed([variable, 'result'], '合格'))),
      save(['id', variable, 'id'], ['result', variable, 'result']),
    ],
    created: [readTask],
    variables: ['id', 'name', 'result'],
    answer: task,
    // The tap sets a variable and no field is touched, so a choice kept in a variable has to hold
    // the record just as typed text does.
    use: page => page.getByText('合格', { exact: true }).click(),
    sent: 'save {"id":"t1","result":"合格"}',
  },
  'a remark for the first row stays with it': {
    nodes: [
      input('备注'),
      cards('list', [words('name', `行${tag('名称', loopItem, 'name')}`)], {
        ...records('list'),
        returnActions: { success: [set(to([variable, 'id'], [reply, 'data', 0, 'id']))] },
      }),
      save(['id', variable, 'id'], ['note', component, '备注']),
    ],
    variables: ['id'],
    // The same two rows in reverse order. The success action takes the id of row 0, which was a
    // and would now be b, while the note was written for a.
    answer: (_, isLater) => (isLater ? [things[1], things[0]] : things),
    // The row is awaited first: with it the success action has set the id to a, and only then does
    // the remark have a row it belongs to.
    use: async page => {
      await expect(page.getByText('行甲')).toBeVisible()
      await field(page, '备注').fill('漏水')
    },
    sent: 'save {"id":"a","note":"漏水"}',
  },
  'so does the next remark with the row that was chosen and liked': {
    nodes: [
      words('name', `正在写${tag('名称', variable, 'name')}`),
      input('备注'),
      cards(
        'list',
        [
          words(
            'row',
            `行${tag('名称', loopItem, 'name')}`,
            chooseRow(code => [loopItem, code]),
          ),
        ],
        {
          ...records('list'),
          returnActions: { success: [chooseRow(code => [reply, 'data', 0, code])] },
        },
      ),
      button('赞', call('post', 'like', sends(from('id', [variable, 'id'])))),
      save(['id', variable, 'id'], ['note', component, '备注']),
    ],
    variables: ['id', 'name'],
    // The list stays the same, yet reading it again would run its success action and choose 甲 once
    // more. The member's choice of 乙 has to outlast that.
    answer: name => (name === 'list' ? things : { done: true }),
    // The like sends the chosen id but not the remark, which is still empty and therefore goes out
    // as null with the row b.
    use: async page => {
      await page.getByText('行乙').click()
      await page.getByRole('button', { name: '赞' }).click()
      await calm(page)
    },
    shown: '正在写乙',
    sent: 'save {"id":"b","note":null}',
  },
  'ticks stay as they are': {
    nodes: [
      cards('list', [words('name', `行${tag('名称', loopItem, 'name')}`)], {
        ...records('list'),
        isOpenCheckMode: true,
        checkType: 'multiple',
        returnActions: { success: [show('list', 'checkAll')] },
      }),
      save(['ids', component, 'list', 'selectedRowKeys']),
    ],
    // On each success the list ticks all its rows. The member then takes the tick from 甲, so only
    // b is left; a second checkAll would send both.
    answer: () => things,
    use: async page => {
      // all() takes the boxes that are there at that moment and does not wait for more, so this
      // relies on the page being calm before use is called.
      for (const mark of await page.getByRole('checkbox').all()) await expect(mark).toBeChecked()
      await page.getByText('行甲').click()
    },
    sent: 'save {"ids":"b"}',
  },
  'what a list adds to a total that begins with nothing counts once': {
    nodes: [bill.nodes[0]!, cards('list', [], { ...records('list'), returnActions: { success: [add(5)] } })],
    created: [set(fixed([variable, 'total'], '0'))],
    variables: ['total'],
    // The opening action sets the total to 0 and the list's success adds 5. If only one of the two
    // ran again, the total would be wrong: 0 or 10.
    answer: () => things,
    use: page => expect(page.getByText('共5元')).toBeVisible(),
    shown: '共5元',
  },
  'a price and its sum belong together': {
    nodes: [
      input(
        '单价',
        call('post', 'sum', {
          ...asks('post', from('price', [component, '单价'])),
          outputParams: [toField('合计', 'sum')],
        }),
      ),
      input('合计'),
      input('备注'),
      button(
        '提交',
        call('post', 'save', sends(...['单价', '合计', '备注'].map(uid => from(uid, [component, uid])))),
      ),
    ],
    created: [call('get', 'price', { outputParams: [toField('单价', 'price')] })],
    // The price service gives the bare number and sum the same number with 元. So 12 beside 10元
    // would show a sum that was not asked for again.
    answer: (name, isLater) => {
      const price = isLater ? '12' : '10'
      return name === 'price' ? { price } : { sum: `${price}元` }
    },
    // Waiting for 10元 makes sure that the sum of the first price has arrived. Only the remark is
    // the member's own; price and sum may both be replaced, but only together.
    use: async page => {
      await expect(field(page, '合计')).toHaveValue('10元')
      await field(page, '备注').fill('尽快')
    },
    sent: 'save {"单价":"12","合计":"12元","备注":"尽快"}',
  },
  'a sum is that of the new price that it was made from': {
    nodes: [
      words('sum', `单价${tag('价', variable, 'price')}合计${tag('计', variable, 'sum')}。`),
      input('联系人'),
      save(['contact', component, '联系人']),
    ],
    created: [
      call('get', 'quote', {
        outputParams: [to([variable, 'price'], ['data', 'price']), toField('联系人', 'contact')],
      }),
      calculates([variable, 'sum'], 'Add(price, price)', { price: [variable, 'price'] }),
    ],
    variables: ['price', 'sum'],
    // The price changes from 5 to 7 and so does the contact. The member has typed over the contact
    // but not touched the price, so the price may be new, and with it the sum: Add(7, 7) is 14.
    answer: (_, isLater) => (isLater ? { price: 7, contact: '赵七' } : { price: 5, contact: '赵六' }),
    use: async page => {
      await expect(page.getByText('单价5合计10。')).toBeVisible()
      await field(page, '联系人').fill('林晓')
    },
    shown: '单价7合计14。',
  },
  'who is at the second part of a form stays there': {
    nodes: [
      input('事由'),
      input('经过'),
      button(
        '下一步',
        call('post', 'draft', sends(from('why', [component, '事由']))),
        show('事由', 'hide'),
        show('经过', 'show'),
      ),
    ],
    created: [call('get', 'ready'), show('事由', 'show'), show('经过', 'hide')],
    // The answers never differ, so all that could change the page is its opening: it shows 事由 and
    // hides 经过, which would take the member back to the first part.
    answer: () => ({ done: true }),
    use: async page => {
      await field(page, '事由').fill('漏水')
      await page.getByRole('button', { name: '下一步' }).click()
      await expect(field(page, '经过')).toBeVisible()
    },
    shown: '经过',
  },
  'what was searched for stays beside a newer notice': {
    nodes: [
      words('notice', `公告${tag('标题', variable, 'name')}`),
      input('搜索'),
      button(
        '查询',
        call('post', 'find', {
          ...sends(from('word', [component, '搜索'])),
          outputParams: [to([variable, 'hits'], ['data', 'hits'])],
        }),
      ),
      words('hits', `找到${tag('数', variable, 'hits')}件`),
    ],
    created: [call('get', 'task', { outputParams: [to([variable, 'name'], ['data', 'name'])] })],
    variables: ['name', 'hits'],
    // find gives 3 hits whenever it is asked, but it is asked only by the tap. The newer notice
    // must not clear a result that the page does not fetch by itself.
    answer: (name, isLater) => (name === 'find' ? { hits: 3 } : task(name, isLater)),
    use: async page => {
      await field(page, '搜索').fill('泵')
      await page.getByRole('button', { name: '查询' }).click()
      await expect(page.getByText('找到3件')).toBeVisible()
    },
    shown: '找到3件',
  },
  'what the page adds to a total counts once': {
    ...bill,
    // Nothing is entered here. The opening action may run again, but its 5 must not come on top of
    // the 5 that is already in the total.
    use: page => expect(page.getByText('共5元')).toBeVisible(),
    shown: '共5元',
  },
  'also beside what the member has added': {
    ...bill,
    // 5 from the page and 3 from the tap make 8. Starting afresh would show 5, and adding once
    // more would show 13.
    use: async page => {
      await page.getByText('加三元').click()
      await expect(page.getByText('共8元')).toBeVisible()
    },
    shown: '共8元',
  },
}

/** Whoever has sent something, here or elsewhere, sees what there is now. */
const asItIs: Record<string, Use> = {
  'a price is new once that was sent which a tap had made of a field': {
    nodes: [
      words('price', `单价${tag('价', variable, 'price')}元`),
      input('数量'),
      button(
        '提交',
        set(to([variable, 'amount'], [component, '数量'])),
        call(
          'post',
          'order',
          sends(from('price', [variable, 'price']), from('amount', [variable, 'amount'])),
        ),
      ),
    ],
    created: [call('get', 'price', { outputParams: [to([variable, 'price'], ['data', 'price'])] })],
    variables: ['price', 'amount'],
    // The amount was copied from the field into a variable by the tap that sent it. Nothing unsent
    // is left, so the price of 5 has no reason to stay and 7 is expected.
    answer: (_, isLater) => ({ price: isLater ? 7 : 5 }),
    use: async page => {
      await expect(page.getByText('单价5元')).toBeVisible()
      await field(page, '数量').fill('3')
      await page.getByRole('button', { name: '提交' }).click()
      await calm(page)
    },
    shown: '单价7元',
  },
  'a page within that sends nothing of it shows the next device': {
    nodes: [
      within('in', { id: 'device', type: 1 }),
      input('结果'),
      button('记下', call('post', 'note', sends(from('note', [component, '结果'])))),
    ],
    more: [
      pageOf(
        'device',
        '设备',
        [device, save(['id', variable, 'id'])],
        { variableConfig: ['id', 'name'].map(id => pageVariable(id, '')) },
        pageEvents({ created: [readTask] }),
      ),
    ],
    answer: task,
    // The remark is typed on the outer page, and only that page's own button would send it. The
    // device lives on the page within, whose save sends nothing but the id, so it moves on to t2.
    use: async page => {
      await expect(page.getByText('设备水泵')).toBeVisible()
      await field(page, '结果').fill('漏水')
    },
    sent: 'save {"id":"t2"}',
  },
  'what a service has read from a photo stays beside a title that is not sent': {
    nodes: [
      device,
      {
        type: 'form',
        compName: 'uploadimg-comp',
        client: 1,
        compAttr: { uid: '照片', label: '照片', ruleType: 'customDetail' },
        actionModel: {
          actionData: [
            {
              eventType: 'afterUploadImg',
              actions: [
                call('post', 'read', {
                  ...sends(from('photo', [component, '照片'])),
                  outputParams: [toField('读数', 'text')],
                }),
              ],
            },
          ],
        },
      } as ComponentNode,
      input('读数'),
      save(['text', component, '读数']),
    ],
    created: [call('get', 'task', { outputParams: [to([variable, 'name'], ['data', 'name'])] })],
    variables: ['name'],
    // Only read gives a text, and it is asked only after an upload. The title follows task and may
    // change to 电梯, since save sends the reading and not the name.
    answer: (name, isLater) => (name === 'read' ? { text: '60' } : task(name, isLater)),
    use: async page => {
      await page.locator('input[type=file]').setInputFiles('public/covers/job.png')
      await expect(field(page, '读数')).toHaveValue('60')
    },
    shown: '设备电梯',
    sent: 'save {"text":"60"}',
  },
  'a cache is emptied by each page that does so as it opens': {
    nodes: [
      words('cart', `车里${tag('东西', 4, 'cart')}`),
      words('add', '买梯子', set(fixed([4, 'cart'], '梯子'))),
    ],
    created: [set(fixed([4, 'cart'], '无'))],
    caches: ['cart'],
    // The answer plays no part here: the cache is set to 无 by the opening action alone, so a page
    // that runs it again shows 无 in place of 梯子.
    answer: () => ({}),
    use: async page => {
      await expect(page.getByText('车里无')).toBeVisible()
      await page.getByText('买梯子').click()
      await expect(page.getByText('车里梯子')).toBeVisible()
    },
    shown: '车里无',
  },
  'a search word keeps no number old': {
    nodes: [
      input('搜索', call('get', 'list', asks('get', from('word', [component, '搜索'])))),
      counted,
      list,
    ],
    more: [one],
    created: [count],
    variables: ['count'],
    // The word typed into the search field goes out with a GET, so it is not unsent work that
    // would hold the number at 2.
    answer: (name, isLater) => (name === 'list' ? things : { count: isLater ? 1 : 2 }),
    use: page => field(page, '搜索').fill('甲'),
    shown: '待批1件',
  },
  'a note that was begun keeps no number old after an approval': {
    nodes: [
      input('备注'),
      button('记下', call('post', 'note', sends(from('note', [component, '备注'])))),
      counted,
      list,
    ],
    more: [one],
    created: [count],
    variables: ['count'],
    // Here the number falls because agree was sent and not because isLater is set. The log of the
    // service decides, so the new number is there for the first reading after the approval.
    answer: (name, _, sent) =>
      name === 'list' ? things : { count: sent.some(asked => asked.startsWith('agree')) ? 1 : 2 },
    use: async page => {
      await field(page, '备注').fill('下周再看')
      await approve(page)
    },
    shown: '待批1件',
  },
  'what a tap has sent in two parts is sent': {
    nodes: [
      counted,
      input('姓名'),
      input('电话'),
      button(
        '提交',
        call('post', 'name', sends(from('name', [component, '姓名']))),
        call('post', 'phone', sends(from('phone', [component, '电话']))),
      ),
    ],
    created: [count],
    variables: ['count'],
    // Name and phone leave in two requests of one tap. Only both together cover all that was
    // entered, so neither field may count as unsent afterwards.
    answer: (_, isLater) => ({ count: isLater ? 1 : 2 }),
    use: async page => {
      await field(page, '姓名').fill('林晓')
      await field(page, '电话').fill('13800000000')
      await page.getByRole('button', { name: '提交' }).click()
      await calm(page)
      // This pull comes while the number is still 2. The look that follows it then has to bring
      // the 1.
      await pull(page)
    },
    shown: '待批1件',
  },
  'a total gets what could not be added to it at first': {
    ...bill,
    created: [call('get', 'price', { returnActions: { success: [add(5)] } })],
    // The first answer fails, so its success action never runs and the total holds only the 3 of
    // the tap. Once the service answers, the 5 that is still owed is added: 3 + 5 = 8.
    answer: (_, isLater) => (isLater ? {} : 500),
    use: async page => {
      await page.getByText('加三元').click()
      await expect(page.getByText('共3元')).toBeVisible()
    },
    shown: '共8元',
  },
  'a remark goes out for a record that could not be read by POST at first': {
    nodes: [input('结果'), save(['id', variable, 'id'], ['result', component, '结果'])],
    created: [call('post', 'task', { outputParams: [to([variable, 'id'], ['data', 'id'])] })],
    variables: ['id'],
    // The page has no id when the remark is typed, as the first request has failed. So there is no
    // earlier record to stay with, and the id that comes later completes what is sent.
    answer: (_, isLater) => (isLater ? { id: 't1' } : 500),
    use: page => field(page, '结果').fill('漏水'),
    sent: 'save {"id":"t1","result":"漏水"}',
  },
  'a list gets what there was none of at first': {
    nodes: [cards('list', [words('name', `行${tag('名称', loopItem, 'name')}`)], {})],
    created: [addRows],
    answer: (_, isLater) => (isLater ? things : []),
    // Nothing is done on the page: an empty list is all there was to see, and the rows should come
    // with the next look.
    use: async () => undefined,
    shown: '行甲',
  },
  'what was booked can be cancelled elsewhere': {
    nodes: [
      words('state', `现在${tag('状态', variable, 'state')}`),
      button('预约', call('post', 'book'), set(fixed([variable, 'state'], '已预约'))),
    ],
    created: [call('get', 'state', { outputParams: [to([variable, 'state'], ['data', 'state'])] })],
    variables: ['state'],
    // The platform says 空闲 at all times. 已预约 comes only from the tap, which had sent its request
    // first, so the next reading may overrule it.
    answer: () => ({ state: '空闲' }),
    use: async page => {
      await page.getByRole('button', { name: '预约' }).click()
      await expect(page.getByText('现在已预约')).toBeVisible()
    },
    shown: '现在空闲',
  },
  'what a tap has hidden is there again once an answer shows it, though the page always begins with it': {
    nodes: [words('again', '再报一次'), button('报名', call('post', 'join'), show('again', 'hide'))],
    created: [
      show('again', 'show'),
      call('get', 'state', {
        returnActions: {
          success: [
            {
              conditionGroup: when([[reply, 'data', 'mayJoin'], 'eq', '是']),
              actions: [show('again', 'show')],
            },
          ],
        },
      }),
    ],
    // The opening always shows the text before it asks, so that alone says nothing about the
    // registration. What counts is the condition on the reply, which is met only by the later 是.
    answer: (_, isLater) => ({ mayJoin: isLater ? '是' : '否' }),
    use: async page => {
      await page.getByRole('button', { name: '报名' }).click()
      await expect(page.getByText('再报一次')).toBeHidden()
    },
    shown: '再报一次',
  },
  'what a month has brought is read again': {
    nodes: [
      {
        type: 'list',
        compName: 'calendar',
        client: 1,
        compAttr: {
          uid: 'month',
          label: '月',
          childList: [[words('day', `约${tag('名称', loopItem, 'name')}`)]],
          typeVal: '1',
        },
        actionModel: {
          actionData: [
            {
              eventType: 'change',
              actions: [call('get', 'days', { outputParams: [to([component, 'month', 'data'], ['data'])] })],
            },
          ],
        },
      } as ComponentNode,
    ],
    created: [call('get', 'days', { outputParams: [to([component, 'month', 'data'], ['data'])] })],
    // The entry lies in the middle of next month. Month 12 rolls over into January, and although
    // toISOString counts in UTC, the 15th can at most become the 14th and so stays in the month.
    answer: (_, isLater) => {
      const next = new Date(new Date().getFullYear(), new Date().getMonth() + 1, 15)
      return [{ id: '1', name: isLater ? '新的' : '旧的', dateField: next.toISOString().slice(0, 10) }]
    },
    // Next month's entry shows only after this tap, which also fires the change event. After the
    // look both the chosen month and its entries are tested by the same text.
    use: async page => {
      await page.getByRole('button', { name: '下一页' }).click()
      await expect(page.getByText('约旧的')).toBeVisible()
    },
    shown: '约新的',
  },
  'a fee is new though a month was chosen that goes out with it': {
    nodes: [
      words('fee', `每篇${tag('费', variable, 'fee')}元`),
      {
        type: 'list',
        compName: 'calendar',
        client: 1,
        compAttr: { uid: 'month', label: '月', childList: [[words('day')]], typeVal: '1' },
      } as ComponentNode,
      button(
        '排上',
        call(
          'post',
          'add',
          sends(from('month', [component, 'month', 'currentMonth']), from('fee', [variable, 'fee'])),
        ),
      ),
    ],
    variables: ['fee'],
    created: [call('get', 'fee', { outputParams: [takes('fee')] })],
    // The fee is asked for on opening and goes out beside the chosen month. Turning the calendar
    // is no entry that would keep the fee at 5.
    answer: (_, isLater) => ({ fee: isLater ? 6 : 5 }),
    use: page => page.getByRole('button', { name: '下一页' }).click(),
    shown: '每篇6元',
  },
}

// Gives each scenario one test for each way of looking. The two tables are spread into one object,
// so a name used in both would silently drop the first of them.
for (const [way, look] of Object.entries(looks))
  for (const [name, application] of Object.entries({ ...asItWas, ...asItIs }))
    test(`${name}, after ${way}`, async ({ page, open, install }) => {
      const { answer, use, sent, shown } = application
      let isLater = false
      // The function looks up isLater and service.sent when a request comes in, so the answers
      // change without a new install. service may be named in it because nothing is asked before
      // the page opens.
      const service = await install(application, asked => answer(asked, isLater, service.sent))
      await open('/paasrend/app')
      // Waits for the application itself to be drawn; the link 看说明 is expected on the installed
      // page in each scenario.
      await expect(page.getByText('看说明')).toBeVisible()
      await calm(page)
      await use(page)
      // Set after use and before the look, so what is read on the way back is the first to get the
      // new answers.
      isLater = true
      await look(page)
      if (shown) await expect(page.getByText(shown)).toBeVisible()
      // Scenarios that only show something may have no button 提交, so they end here.
      if (!sent) return
      await page.getByRole('button', { name: '提交' }).click()
      // Compares the whole entry, with the order of its keys and with null for an empty field. An
      // id that does not belong to the remark fails here.
      await expect.poll(() => service.sent.at(-1)).toBe(sent)
    })

test('what a page adds as it begins counts once, whichever of its answers comes first', async ({
  page,
  open,
  install,
}) => {
  const rows = cards('list', [words('name', `行${tag('名称', loopItem, 'name')}`)], {})
  // Two opening actions, neither of which may take effect twice: one brings rows, the other adds
  // 5. Their answers come over different routes, which the test delays separately.
  const created = [addRows, add(5)]
  const service = await install({ ...bill, nodes: [...bill.nodes, rows], created }, () => things)
  const late = service.hold('rows')
  let compute = () => {}
  // The function given to a promise runs at once, so compute already opens the gate when the route
  // below is set. Once it is open, later calculations pass without waiting.
  const isHeld = new Promise<void>(resolve => (compute = resolve))
  await page.route('**/formula/exe**', async route => {
    await isHeld
    await route.fallback()
  })
  await open('/paasrend/app')
  // The calculation never reaches the service, so only rows is recorded. Both requests are now
  // under way and neither has been answered.
  await expect.poll(() => service.sent).toEqual(['rows'])
  // The next answer does not wait.
  service.hold('rows')()
  await lookAtHelp(page)
  // The answer to the first opening comes after the page has been seen again, and the calculations
  // come last of all. Whatever the order, 5 and a single 行甲 must remain.
  late()
  await calm(page)
  compute()
  await calm(page)
  await expect(page.getByText('共5元')).toBeVisible()
  await expect(page.getByText('行甲')).toHaveCount(1)
})

/** The page has something new beside what is not sent yet. */
async function answerChange(page: Page, answer: string) {
  // Picked by its message, so that another dialog which happens to be open does not get the
  // answer.
  await page
    .getByRole('dialog')
    .filter({ hasText: '页面内容已更新' })
    .getByRole('button', { name: answer })
    .click()
}

test('so it does if the first answer comes after a look elsewhere', async ({ page, open, install }) => {
  // The 5 is added only when the price arrives. With two requests for one page, the slower answer
  // must not add a second time.
  const price = call('get', 'price', { returnActions: { success: [add(5)] } })
  await install({ ...bill, created: [price] }, () => ({ done: true }))
  let isFirst = true
  let release = () => {}
  const late = new Promise<void>(resolve => (release = resolve))
  await page.route('**/own/price', async route => {
    // The flag is cleared before the wait. The second request therefore passes while the first is
    // still held, and its answer arrives first.
    const isLate = isFirst
    isFirst = false
    if (isLate) await late
    await route.fallback()
  })
  await open('/paasrend/app')
  await lookAtHelp(page)
  await expect(page.getByText('共5元')).toBeVisible()
  // By now the second answer has brought the 5. The first one is let go, and the tap must lead to
  // 8; 13 would mean that both had been added.
  release()
  await calm(page)
  await page.getByText('加三元').click()
  await expect(page.getByText('共8元')).toBeVisible()
})

test('a page that the home shows is seen again with it', async ({ page, open, install, platform }) => {
  const application = { nodes: [counted], created: [count], variables: ['count'] }
  const extraParam = JSON.stringify({ identity: ['student'] })
  const pageRelation = [{ id: 'app', label: '应用', canvasPageConfigId: 'app', type: 2, extraParam }]
  // Changes the seeded page set before the home is opened, so that its tab shows the installed
  // page app. extraParam is itself JSON within the record, hence the separate stringify.
  Object.assign(platform.data.layouts.pageSets.require('center-company'), { category: 2, pageRelation })
  let waiting = 2
  await install(application, () => ({ count: waiting }))
  await open('/home/center')
  await expect(page.getByText('待批2件')).toBeVisible()
  // The number changes between the two readings. The page is not opened by its own address here,
  // so the home has to pass the return on to it.
  waiting = 1
  await lookAtHelp(page)
  await expect(page.getByText('待批1件')).toBeVisible()
})

test('who is told to refresh can save again', async ({ page, open, install }) => {
  // Hides the helper save from above, since this button also needs a tip on success. The version
  // goes out with the name, which is how the service tells an old record from the current one.
  const save = call('post', 'save', {
    ...sends(from('name', [component, '名称']), from('version', [variable, 'version'])),
    returnActions: { success: [tip('已保存')] },
  })
  const read = call('get', 'mine', {
    outputParams: [toField('名称', 'name'), to([variable, 'version'], ['data', 'version'])],
  })
  const nodes = [input('名称'), button('保存', save)]
  let version = '1'
  const service = await install({ nodes, created: [read], variables: ['version'] }, name => {
    if (name === 'mine') return { id: 'm', name: '水泵', version }
    // The request being answered is already the last entry of the log. After version has become 2,
    // a save that still carries 1 is refused with code 51000, and only one with 2 succeeds.
    const isNew = service.sent.at(-1)!.includes(`"version":"${version}"`)
    return isNew ? { done: true } : { code: 51000, message: '已被修改，请刷新' }
  })
  // Installed before the page opens, so that the page's timers and times follow this clock and can
  // be moved on below.
  await page.clock.install()
  await open('/paasrend/app')
  await field(page, '名称').fill('水泵一')
  version = '2'
  const toSave = page.getByRole('button', { name: '保存' })
  await toSave.click()
  // The first save must have reached the service with the old version before the name is changed
  // again. Otherwise the test would not show that a refusal leads to a refresh.
  await expect.poll(() => service.sent.filter(one => one.startsWith('save'))).toHaveLength(1)
  await field(page, '名称').fill('水泵二')
  await calm(page)
  await pull(page)
  // The pull has to tell the two values apart: the name was typed and stays, while the version was
  // only read and becomes 2.
  await expect(field(page, '名称')).toHaveValue('水泵二')
  // Of two taps close together only the first counts.
  await page.clock.runFor(2000)
  await toSave.click()
  await expectToast(page, '已保存')
  expect(service.sent.at(-1)).toBe('save {"name":"水泵二","version":"2"}')
})

test('of two services that fill the same place neither loses its answer', async ({ page, open, install }) => {
  const read = (name: string, ...codes: string[]) =>
    call('get', name, { outputParams: codes.map(code => to([variable, code], ['data', code])) })
  const facts = words('facts', `${tag('姓名', variable, 'name')}住${tag('地址', variable, 'address')}`)
  // Both services give a phone, and each gives one thing of its own: the name comes from member,
  // the address from order. The phone goes out with the note, the other two are only shown.
  const application = {
    nodes: [
      facts,
      input('备注'),
      save(['phone', variable, 'phone'], ['note', component, '备注']),
      words('order', '行甲', openPage('one')),
    ],
    more: [one],
    created: [read('member', 'phone', 'name'), read('order', 'phone', 'address')],
    variables: ['phone', 'name', 'address'],
  }
  let [name, order, address] = ['林晓', 'o1', '南京路']
  const service = await install(application, asked =>
    asked === 'member' ? { id: 'u1', phone: '138', name } : { id: order, phone: '138', address },
  )
  // The answer of order comes last and after something has been typed. It fills the phone a second
  // time with the same value, which must not cost it the address.
  const answer = service.hold('order')
  await open('/paasrend/app')
  await field(page, '备注').fill('尽快')
  answer()
  await expect(page.getByText('林晓住南京路')).toBeVisible()
  ;[name, address] = ['林小晓', '北京路']
  // Something was sent from another page, so both services are asked again. Each of the two new
  // values has to appear, although the note is still unsent.
  await approve(page)
  await expect(page.getByText('林小晓住北京路')).toBeVisible()
})

// The two answers to the question: 确定 keeps the remark beside the new device, 放弃草稿 empties it. The
// device is the new one in both cases.
for (const [answer, note] of [
  ['确定', '漏水'],
  ['放弃草稿', ''],
] as const)
  test(`who has ordered a part is told of a more urgent device beside their remark: ${answer}`, async ({
    page,
    open,
    install,
  }) => {
    const isThere = when([[reply, 'data', 'id'], 'notNull'])
    const taken = set(...['id', 'name'].map(code => to([variable, code], [reply, 'data', code])))
    // Takes the record over only if the reply has an id. The empty object of the beginning
    // therefore leaves the device of readTask in place.
    const readUrgent = call('get', 'urgent', {
      returnActions: { success: [{ conditionGroup: isThere, actions: [taken] }] },
    })
    const nodes = [...report.nodes, words('order', '行甲', openPage('one'))]
    let urgent = {}
    const created = [readTask, readUrgent]
    const service = await install({ ...report, nodes, more: [one], created }, asked =>
      asked === 'urgent' ? urgent : task(asked, false),
    )
    await open('/paasrend/app')
    await expect(page.getByText('设备水泵')).toBeVisible()
    await field(page, '结果').fill('漏水')
    // Changes between typing and approving, so the urgent device appears only on the way back.
    // task still gives t1, and the later of the two opening actions decides.
    urgent = { id: 't2', name: '电梯' }
    await approve(page)
    await expect(page.getByText('设备电梯')).toBeVisible()
    await answerChange(page, answer)
    await expect(field(page, '结果')).toHaveValue(note)
    await expect(page.getByText('设备电梯')).toBeVisible()
    await page.getByRole('button', { name: '提交' }).click()
    // An empty field is sent as null, which is why the empty note is turned into null here.
    await expect
      .poll(() => service.sent.at(-1))
      .toBe(`save ${JSON.stringify({ id: 't2', result: note || null })}`)
  })

test('who has ordered a part is asked nothing beside a form that gets a number and counts its visits', async ({
  page,
  open,
  install,
}) => {
  const nodes = [
    words('visits', `第${tag('次', variable, 'visits')}次`),
    input('事由'),
    save(['why', component, '事由'], ['no', variable, 'no']),
    words('order', '行甲', openPage('one')),
  ]
  const get = (method: 'get' | 'post', name: string) =>
    call(method, name, { outputParams: [to([variable, name], ['data', name])] })
  let times = 0
  const application = { nodes, more: [one], created: [get('get', 'no'), get('post', 'visits')] }
  // Each request raises the counter, whichever service it is for: no is asked first and gets BX1,
  // visits comes second and gets 2. Coming back always brings new values, though nobody has
  // changed anything.
  const service = await install({ ...application, variables: ['no', 'visits'] }, () => ({
    no: `BX${++times}`,
    visits: times,
  }))
  await open('/paasrend/app')
  await expect(page.getByText('第2次')).toBeVisible()
  await field(page, '事由').fill('出差')
  await approve(page)
  await page.getByRole('button', { name: '提交' }).click()
  // Only the beginning is compared, because the number depends on how many requests have been made
  // by then. The test goes straight on to 提交 without answering any question.
  await expect.poll(() => service.sent.at(-1)).toContain('save {"why":"出差"')
})

for (const way of ['closes', 'stays open'])
  test(`who has sent a form on its second page, which ${way}, is asked nothing on the first one`, async ({
    page,
    open,
    install,
  }) => {
    // Passed to the second page as its parameters. The amount is entered on the first page but
    // sent only by the second, so the first page has to learn that it is no longer unsent.
    const values = [from('amount', [component, '数量']), from('stock', [variable, 'stock'])]
    const next = { jumpWay: 3, targetPage: { id: 'confirm', type: 1, paramConfig: values } }
    const nodes = [
      words('stock', `库存${tag('存', variable, 'stock')}个`),
      input('数量'),
      button('下一步', system('jumpPage', next)),
    ]
    const take = call('post', 'take', sends(from('amount', [parameter, 'amount'])))
    // When the page closes, the tap on 知道了 leads back by itself; otherwise the list of actions is
    // empty and the test goes back on its own further down.
    const ok = { text: '知道了', actions: way === 'closes' ? [system('closePage')] : [] }
    const done = system('confirm', { type: 'success', title: '已领用', content: '', showCancel: false, ok })
    const confirm = pageOf('confirm', '确认', [button('确认领用', take, done)], {
      paramList: ['amount', 'stock'].map(id => pageVariable(id, '')),
    })
    const read = call('get', 'stock', { outputParams: [to([variable, 'stock'], ['data', 'stock'])] })
    let stock = 9
    const application = { nodes, created: [read], variables: ['stock'], more: [confirm] }
    // Each take lowers the stock by 2 before it answers: 9 becomes 7 and then 5. Every other
    // service only reports what is there.
    const service = await install(application, name =>
      name === 'take' ? { stock: (stock -= 2) } : { stock },
    )
    await open('/paasrend/app')
    await expect(page.getByText('库存9个')).toBeVisible()
    await field(page, '数量').fill('2')
    await page.getByRole('button', { name: '下一步' }).click()
    await page.getByRole('button', { name: '确认领用' }).click()
    await page.getByRole('button', { name: '知道了' }).click()
    if (way === 'stays open') await page.goBack()
    // The 7 shows that the page was read again after the sending. The second round then has to
    // reach take once more without a question in between.
    await expect(page.getByText('库存7个')).toBeVisible()
    await page.getByRole('button', { name: '下一步' }).click()
    await page.getByRole('button', { name: '确认领用' }).click()
    await expect.poll(() => service.sent.filter(one => one.startsWith('take'))).toHaveLength(2)
  })

/** A page that the phone has discarded is back whole, with the record that was written about. */
test.describe('a reload', () => {
  for (const [name, isLater] of [
    ['finds what was typed', false],
    ['leaves what was typed with its device, though the next one has come', true],
  ] as const)
    test(name, async ({ page, open, install }) => {
      let isNext = false
      const service = await install(report, asked => task(asked, isNext))
      await open('/paasrend/app')
      await expect(page.getByText('设备水泵')).toBeVisible()
      await field(page, '结果').fill('漏水')
      // Changed right before the reload. In the second case the platform already offers t2, but
      // the remark and its device t1 must return together.
      isNext = isLater
      await page.reload()
      await expect(page.getByText('设备水泵')).toBeVisible()
      await expect(field(page, '结果')).toHaveValue('漏水')
      // Lets the readings of the reloaded page end, so that a late answer with the other device
      // would be in place before the tap and show in what is sent.
      await calm(page)
      await page.getByRole('button', { name: '提交' }).click()
      await expect.poll(() => service.sent.at(-1)).toBe('save {"id":"t1","result":"漏水"}')
    })

  test('brings back what was typed, whatever else the page still reads', async ({ page, open, install }) => {
    const nodes = [input('结果'), cards('list', [], records('list')), save(['result', component, '结果'])]
    const service = await install({ ...report, nodes }, name =>
      name === 'list' ? things : task(name, false),
    )
    await open('/paasrend/app')
    await field(page, '结果').fill('漏水')
    await calm(page)
    // The hold is set once the first readings are over, so it catches the one of the reload. The
    // text must be back while the list is still unanswered.
    const late = service.hold('list')
    await page.reload()
    await expect(field(page, '结果')).toHaveValue('漏水')
    late()
  })

  for (const [name, isLater] of [
    ['still reads the one before', false],
    ['reads that one by itself', true],
  ] as const)
    test(`leaves what was typed with the record that a tap has opened, where the page ${name}`, async ({
      page,
      open,
      install,
    }) => {
      const nodes = [...report.nodes, button('下一台', readNext), words('order', '行甲', openPage('one'))]
      let isNext = false
      // The device of next is always t2. After the reload the page's own reading gives t1 in the
      // first case and t2 in the second, but the remark belongs to t2 in both.
      const service = await install({ ...report, nodes, more: [one] }, asked =>
        task('task', asked === 'next' || isNext),
      )
      await open('/paasrend/app')
      await expect(page.getByText('设备水泵')).toBeVisible()
      await page.getByRole('button', { name: '下一台' }).click()
      await expect(page.getByText('设备电梯')).toBeVisible()
      await field(page, '结果').fill('漏水')
      isNext = isLater
      await page.reload()
      await expect(field(page, '结果')).toHaveValue('漏水')
      // Sending something elsewhere makes the page read again after the reload as well. Where that
      // reading gives t1, it must not replace the restored t2.
      await approve(page)
      await expect(page.getByText('设备电梯')).toBeVisible()
      await page.getByRole('button', { name: '提交' }).click()
      await expect.poll(() => service.sent.at(-1)).toBe('save {"id":"t2","result":"漏水"}')
    })

  test('keeps what was typed beside what others have saved meanwhile, and what is sent by the way', async ({
    page,
    open,
    install,
  }) => {
    // Sends the phone number alone and changes nothing on the page. The form is not done with it,
    // since save still needs the number together with the other two fields.
    const askCode = call('post', 'code', sends(from('phone', [component, '手机号'])))
    const nodes = [
      input('位置'),
      input('姓名'),
      input('手机号'),
      button('获取验证码', askCode, tip('已发送')),
      save(['place', component, '位置'], ['name', component, '姓名'], ['phone', component, '手机号']),
    ]
    const read = call('get', 'mine', { outputParams: [toField('位置', 'place')] })
    let place = '二楼'
    await install({ nodes, created: [read] }, () => ({ id: 'm', place }))
    await open('/paasrend/app')
    await expect(field(page, '位置')).toHaveValue('二楼')
    await field(page, '位置').fill('三楼')
    await field(page, '姓名').fill('林晓')
    await field(page, '手机号').fill('13800000000')
    await page.getByRole('button', { name: '获取验证码' }).click()
    await expectToast(page, '已发送')
    // Someone else has changed the very field that the member typed into. The member's 三楼 was
    // never sent, so it wins over the new value.
    place = '三楼东侧配电间'
    await page.reload()
    await expect(field(page, '手机号')).toHaveValue('13800000000')
    await expect(field(page, '姓名')).toHaveValue('林晓')
    await expect(field(page, '位置')).toHaveValue('三楼')
  })

  test('finds a phone number that a code was asked for before anything else was written', async ({
    page,
    open,
    install,
  }) => {
    const askCode = call('post', 'code', sends(from('phone', [component, '手机号'])))
    const nodes = [
      input('手机号'),
      button('获取验证码', askCode, tip('已发送')),
      input('姓名'),
      save(['name', component, '姓名'], ['phone', component, '手机号']),
    ]
    await install({ nodes }, () => ({ done: true }))
    await open('/paasrend/app')
    await field(page, '手机号').fill('13800000000')
    await page.getByRole('button', { name: '获取验证码' }).click()
    await expectToast(page, '已发送')
    // The number had already gone out when this was typed. It still has to come back, because save
    // sends both fields and the name alone would be half a form.
    await field(page, '姓名').fill('林晓')
    await page.reload()
    await expect(field(page, '姓名')).toHaveValue('林晓')
    await expect(field(page, '手机号')).toHaveValue('13800000000')
  })

  test('repeats nothing that has followed from a field', async ({ page, open, install }) => {
    const put = (kind: string) => set(fixed([variable, 'kind'], kind))
    const addRow = set({
      code: [component, 'list', 'data'],
      dataType: 'ARRAY',
      assignType: 6,
      children: [
        { code: 'item', dataType: 'OBJECT', assignType: 2, children: [from('name', [component, '扫码'])] },
      ],
    })
    const sign = call('post', 'sign', sends(from('sign', [component, '签名'])))
    // Each field here sets something off when it changes: two set the same variable, one sends a
    // request and one adds a row. Restoring the texts must not set these off again.
    const nodes = [
      input('楼层', put('楼层')),
      input('部门', put('部门')),
      words('kind', `按${tag('类', variable, 'kind')}查`),
      input('签名', sign),
      cards('list', [words('name', `物品${tag('名称', loopItem, 'name')}`)], {
        openInterfaceBind: false,
        isOpenPaging: false,
      }),
      input('扫码', addRow),
      save(['floor', component, '楼层']),
    ]
    const service = await install({ nodes, variables: ['kind'] }, () => ({ done: true }))
    await open('/paasrend/app')
    // Filled in another order than they stand on the page: 部门 first, then 楼层, so the last word is
    // 按楼层查. Repeating the changes from top to bottom would end with 部门.
    for (const name of ['部门', '楼层', '签名', '扫码']) await field(page, name).fill(`${name}1`)
    await expect(page.getByText('物品扫码1')).toBeVisible()
    await calm(page)
    await page.reload()
    await expect(field(page, '扫码')).toHaveValue('扫码1')
    await calm(page)
    await expect(page.getByText('按楼层查')).toBeVisible()
    await expect(page.getByText('物品扫码1')).toHaveCount(1)
    // Covers the time before and after the reload: one request in all, so the signature was not
    // sent a second time.
    expect(service.sent).toEqual(['sign {"sign":"签名1"}'])
  })

  test('leaves an amount with what was found for it, and asks once more for what had not come', async ({
    page,
    open,
    install,
  }) => {
    // A field that looks something up as it changes: it sends its text to a service of its own
    // name and puts the answer into variables. Those variables, and not the text, are what save
    // sends.
    const find = (name: string, ...codes: string[]) =>
      call('get', name, {
        ...asks('get', from('word', [component, name])),
        outputParams: codes.map(code => to([variable, code], ['data', code])),
      })
    const nodes = [
      input('物品', find('物品', 'id', 'name')),
      device,
      input('数量'),
      input('仓库', find('仓库', 'store')),
      words('store', `从${tag('仓库', variable, 'store')}出库`),
      save(['id', variable, 'id'], ['amount', component, '数量'], ['store', variable, 'store']),
    ]
    let found = things[0]
    // The names of these services are Chinese and arrive encoded in the address, so they are
    // decoded for the comparison and encoded for the hold.
    const service = await install({ nodes, variables: ['id', 'name', 'store'] }, name =>
      decodeURI(name) === '仓库' ? { store: '东库' } : found,
    )
    await open('/paasrend/app')
    await field(page, '物品').fill('水')
    await expect(page.getByText('设备甲')).toBeVisible()
    await field(page, '数量').fill('2')
    const late = service.hold(encodeURI('仓库'))
    await field(page, '仓库').fill('东')
    // The request must be on its way before the reload cuts it off. Then the text 东 is kept while
    // its answer never reached the page.
    await expect.poll(() => service.sent.map(decodeURI)).toContain('仓库')
    // From now on the same word would find b. The amount of 2 was entered for a, so the finished
    // lookup must not be repeated, while the unfinished one for the store has to be.
    found = things[1]
    await page.reload()
    late()
    await expect(page.getByText('从东库出库')).toBeVisible()
    await calm(page)
    await page.getByRole('button', { name: '提交' }).click()
    await expect.poll(() => service.sent.at(-1)).toBe('save {"id":"a","amount":"2","store":"东库"}')
  })

  test('finds what a service has only checked as it changed', async ({ page, open, install }) => {
    // Sends the number as soon as it changes and gets a name back. That is a check and no
    // submission, so the number still counts as unsent.
    const check = call('post', 'check', {
      ...sends(from('number', [component, '编号'])),
      outputParams: [to([variable, 'name'], ['data', 'name'])],
    })
    const nodes = [input('编号', check), device, save(['number', component, '编号'])]
    await install({ nodes, variables: ['name'] }, () => ({ name: '水泵' }))
    await open('/paasrend/app')
    await field(page, '编号').fill('7')
    await field(page, '编号').blur()
    await expect(page.getByText('设备水泵')).toBeVisible()
    await page.reload()
    await expect(field(page, '编号')).toHaveValue('7')
  })

  test('finds what was written once more after the same field had been sent', async ({
    page,
    open,
    install,
  }) => {
    const approveIt = call('post', 'approve', sends(from('opinion', [component, '意见'])))
    await install({ nodes: [input('意见'), button('通过', approveIt, tip('已通过'))] }, () => ({
      done: true,
    }))
    await open('/paasrend/app')
    await field(page, '意见').fill('同意')
    await page.getByRole('button', { name: '通过' }).click()
    await expectToast(page, '已通过')
    // The field was sent once with 同意 and has changed since. What is compared must be the value
    // and not merely whether the field was ever sent.
    await field(page, '意见').fill('同意，请尽快')
    await page.reload()
    await expect(field(page, '意见')).toHaveValue('同意，请尽快')
  })

  test('leaves what was sent after it, as long as the platform has nothing new', async ({
    page,
    open,
    install,
  }) => {
    const read = call('get', 'draft', { outputParams: [toField('意见', 'text')] })
    const nodes = [input('意见'), save(['text', component, '意见'])]
    // The platform answers with an empty text before and after the saving. An answer that is the
    // same as before is nothing new and must not empty the field.
    const service = await install({ nodes, created: [read] }, () => ({ text: '' }))
    await open('/paasrend/app')
    await field(page, '意见').fill('同意')
    await page.reload()
    await expect(field(page, '意见')).toHaveValue('同意')
    await calm(page)
    await page.getByRole('button', { name: '提交' }).click()
    await expect.poll(() => service.sent.at(-1)).toBe('save {"text":"同意"}')
    // Now the text has been sent, and the page is read once more without a reload. The field still
    // keeps what the member wrote.
    await lookAtHelp(page)
    await expect(field(page, '意见')).toHaveValue('同意')
  })

  test('brings back what was sent only as long as it goes out with something unsent', async ({
    page,
    open,
    install,
  }) => {
    const all = sends(from('no', [component, '编号']), from('note', [component, '备注']))
    const nodes = [
      input('编号'),
      input('备注'),
      button('存编号', call('post', 'number', sends(from('no', [component, '编号']))), tip('编号已存')),
      button('存备注', call('post', 'note', sends(from('note', [component, '备注']))), tip('备注已存')),
      button('存全部', call('post', 'all', all)),
    ]
    await install({ nodes }, () => ({ done: true }))
    await open('/paasrend/app')
    await field(page, '编号').fill('7')
    await page.getByRole('button', { name: '存编号' }).click()
    await expectToast(page, '编号已存')
    await field(page, '备注').fill('漏水')
    await page.reload()
    await expect(field(page, '备注')).toHaveValue('漏水')
    await expect(field(page, '编号')).toHaveValue('7')
    await page.getByRole('button', { name: '存备注' }).click()
    await expectToast(page, '备注已存')
    // After the second tip neither field holds anything unsent. With nothing left to complete, the
    // number must not return either.
    await page.reload()
    await expect(field(page, '编号')).toHaveValue('')
  })

  test('brings back nobody whose visit was registered, for the next visitor', async ({
    page,
    open,
    install,
  }) => {
    const find = call('get', 'person', {
      ...asks('get', from('id', [component, '手机'])),
      outputParams: [to([variable, 'person'], ['data', 'person'])],
    })
    // Sends both the phone and the person that was found for it, so after this nothing of the
    // visit is left to be kept.
    const register = call(
      'post',
      'visit',
      sends(from('person', [variable, 'person']), from('phone', [component, '手机'])),
    )
    const nodes = [
      input('手机', find),
      words('person', `访客${tag('号', variable, 'person')}。`),
      button('登记', register, tip('已登记')),
    ]
    await install({ nodes, variables: ['person'] }, () => ({ person: 'P7' }))
    await open('/paasrend/app')
    await field(page, '手机').fill('138')
    await field(page, '手机').blur()
    await expect(page.getByText('访客P7。')).toBeVisible()
    await page.getByRole('button', { name: '登记' }).click()
    await expectToast(page, '已登记')
    await page.reload()
    // The full stop right after 访客 proves that the variable is empty; without it the text would
    // also match 访客P7。
    await expect(page.getByText('访客。')).toBeVisible()
    await expect(field(page, '手机')).toHaveValue('')
  })

  test('keeps a cart when the sign-in has ended', async ({ page, open, install }) => {
    let isSignedIn = false
    const order = sends(from('things', [4, 'cart']), from('note', [component, '留言']))
    const nodes = [
      words('add', '买梯子', set(fixed([4, 'cart'], '梯子'))),
      input('留言'),
      button('下单', call('post', 'order', order)),
    ]
    // Each request is refused with 401 until the member has signed in again, so the first order
    // fails and has to leave both note and cart untouched.
    const service = await install({ nodes, caches: ['cart'] }, () => (isSignedIn ? { done: true } : 401))
    await open('/paasrend/app')
    await page.getByText('买梯子').click()
    await field(page, '留言').fill('快点')
    await page.getByRole('button', { name: '下单' }).click()
    await signInByHand(page)
    isSignedIn = true
    await expect(field(page, '留言')).toHaveValue('快点')
    await page.getByRole('button', { name: '下单' }).click()
    // One refused order and one repeated by hand. A third entry would mean that the client had
    // sent the order again by itself.
    await expect.poll(() => service.sent.length).toBe(2)
    expect(service.sent[1]).toBe('order {"things":"梯子","note":"快点"}')
  })

  test('reads the price anew that follows from a value of the page', async ({ page, open, install }) => {
    let price = 5
    // Runs when 物品 changes, and that field is filled by the page's own opening action. So the
    // price is the platform's and not the result of something the member has entered.
    const read = call('get', 'price', { outputParams: [to([variable, 'price'], ['data', 'price'])] })
    const nodes = [
      input('物品', read),
      words('price', `单价${tag('价', variable, 'price')}元`),
      words('tab', '看图', set(fixed([variable, 'tab'], '图'))),
    ]
    const created = [call('get', 'thing', { outputParams: [toField('物品', 'name')] })]
    const application = { nodes, created, variables: ['price', 'tab'] }
    await install(application, name => (name === 'price' ? { price } : { name: '梯子' }))
    await open('/paasrend/app')
    await expect(page.getByText('单价5元')).toBeVisible()
    // Leaves a choice of the member on the page, so there is something to restore. The price of 5
    // must not be restored along with it.
    await page.getByText('看图').click()
    price = 7
    await page.reload()
    await expect(page.getByText('单价7元')).toBeVisible()
  })

  test('asks about a new record once the one before was done on the next page', async ({
    page,
    open,
    install,
  }) => {
    let isDone = false
    const nodes = [...report.nodes, words('open', '去处理', openPage('one'))]
    const service = await install({ ...report, nodes, more: [one] }, asked => {
      // Once agree has arrived it stays true, and from then on the task is t2. The approval itself
      // is only confirmed, since it has another name.
      isDone ||= asked.startsWith('agree')
      return task(asked, isDone)
    })
    await open('/paasrend/app')
    await expect(page.getByText('设备水泵')).toBeVisible()
    await field(page, '结果').fill('漏水')
    await page.getByText('去处理').click()
    await expect(page.getByRole('button', { name: '批准' })).toBeVisible()
    // Reloaded on the second page, so the first one has to be rebuilt on the way back from what
    // was kept for it, while its device has been dealt with.
    await page.reload()
    await page.getByRole('button', { name: '批准' }).click()
    // Keeps the remark and accepts the new device, which is why t2 goes out with it. Without a
    // question the remark could end up with a record it was not written for.
    await answerChange(page, '确定')
    await page.getByRole('button', { name: '提交' }).click()
    await expect.poll(() => service.sent.at(-1)).toBe('save {"id":"t2","result":"漏水"}')
  })

  test('brings back what the next page has only asked a price for', async ({ page, open, install }) => {
    const values = [from('amount', [component, '数量'])]
    const next = { jumpWay: 3, targetPage: { id: 'confirm', type: 1, paramConfig: values } }
    // The amount from the first page goes out with the price question of the second. That it was
    // sent does not mean that the order is done.
    const price = call('post', 'price', sends(from('amount', [parameter, 'amount'])))
    const confirm = pageOf('confirm', '确认', [input('优惠码', price)], {
      paramList: [pageVariable('amount', '')],
    })
    const nodes = [input('数量'), button('下一步', system('jumpPage', next))]
    const service = await install({ nodes, more: [confirm] }, () => ({ price: 8 }))
    await open('/paasrend/app')
    await field(page, '数量').fill('2')
    await page.getByRole('button', { name: '下一步' }).click()
    await field(page, '优惠码').fill('X')
    await field(page, '优惠码').blur()
    // Confirms that the amount really left with the price request; only then does its return after
    // the reload say anything.
    await expect.poll(() => service.sent.at(-1)).toBe('price {"amount":"2"}')
    await calm(page)
    await page.goBack()
    await expect(field(page, '数量')).toHaveValue('2')
    await page.reload()
    await expect(field(page, '数量')).toHaveValue('2')
  })

  test('shows the part of a form that a default has opened', async ({ page, open, install }) => {
    const data = { params: { targetPage: { id: 'sick', type: 1 } } }
    // Choosing a type switches the part to another page. The page to show is given in data, in
    // addition to what show sets.
    const kind = input('类型', { ...show('part', 'switchPage'), data })
    // The default stands in the field without anyone typing, and it has to open its part both on
    // the first visit and beside the restored 事由.
    Object.assign(kind.compAttr, { ruleType: 'customDetail', customDetail: { defaultValue: '病假' } })
    const nodes = [kind, within('part', {}), input('事由')]
    await install({ nodes, more: [pageOf('sick', '病假', [words('note', '请附病历')])] }, () => ({}))
    await open('/paasrend/app')
    await expect(page.getByText('请附病历')).toBeVisible()
    await field(page, '事由').fill('发烧')
    await calm(page)
    await page.reload()
    await expect(field(page, '事由')).toHaveValue('发烧')
    await expect(page.getByText('请附病历')).toBeVisible()
  })

  test('brings back a phone number that was only checked', async ({ page, open, install }) => {
    const phone = sends(from('phone', [component, '手机']))
    const checked = input('手机')
    const actions = [call('post', 'check', phone)]
    // The check hangs on leaving the field and not on its change, so it is attached to the node
    // after it was built.
    Object.assign(checked, { actionModel: { actionData: [{ eventType: 'blur', actions }] } })
    const service = await install({ nodes: [checked, button('报名', call('post', 'join', phone))] }, () => ({
      done: true,
    }))
    await open('/paasrend/app')
    await field(page, '手机').fill('138')
    await field(page, '手机').blur()
    await expect.poll(() => service.sent.at(-1)).toBe('check {"phone":"138"}')
    await calm(page)
    await page.reload()
    // check and join send the same number, but only join is the registration. After the mere check
    // the number has to be kept.
    await expect(field(page, '手机')).toHaveValue('138')
  })

  test('shows all of a page on which only a search was begun', async ({ page, open, install }) => {
    // Only the day goes out with the search. The team is not part of what was begun, so it has to
    // be filled again by the opening action.
    const search = asks('get', from('day', [component, '日期']))
    const read = [toField('日期', 'day'), toField('部门', 'team')]
    await install(
      {
        nodes: [input('日期'), input('部门'), button('查询', call('get', 'rooms', search))],
        created: [call('get', 'defaults', { outputParams: read })],
      },
      () => ({ day: '周一', team: '研发' }),
    )
    await open('/paasrend/app')
    await expect(field(page, '部门')).toHaveValue('研发')
    await field(page, '日期').fill('周五')
    await page.reload()
    await expect(field(page, '日期')).toHaveValue('周五')
    // Restoring the day must not keep the defaults from being read: the team comes from them,
    // while the day they also give must not replace 周五.
    await expect(field(page, '部门')).toHaveValue('研发')
  })

  test('brings back what goes to the next page in a cache, though something was fetched', async ({
    page,
    open,
    install,
  }) => {
    const fetch = call('post', 'coupon', { returnActions: { success: [show('领券', 'hide')] } })
    // The number of people is never sent from this page. It goes into a cache for the next page,
    // and that use alone has to mark it as worth keeping.
    const next = [set(to([4, 'booking'], [component, '人数'])), openPage('help')]
    const nodes = [input('人数'), button('领券', fetch), button('下一步', ...next)]
    await install({ nodes, caches: ['booking'] }, () => ({ done: true }))
    await open('/paasrend/app')
    await field(page, '人数').fill('3')
    await page.getByRole('button', { name: '领券' }).click()
    // The button is hidden only after a successful answer, so the request is known to be finished
    // before the reload.
    await expect(page.getByRole('button', { name: '领券' })).toBeHidden()
    await page.reload()
    await expect(field(page, '人数')).toHaveValue('3')
  })

  test('leaves a cart as another page has left it', async ({ page, open, install }) => {
    const cart = { cacheList: [{ id: 'cart', name: 'cart', type: 'Storage' as const }] }
    // After ordering, the second page empties the cart and closes. The first page also sends the
    // cart, so it had a reason to keep 梯子 for itself.
    const order = [set({ code: [4, 'cart'], assignType: 3 }), system('closePage')]
    const nodes = [
      words('in', `车里${tag('东西', 4, 'cart')}。`),
      words('add', '买梯子', set(fixed([4, 'cart'], '梯子'))),
      words('go', '去结算', openPage('cart')),
      button('全部下单', call('post', 'order', sends(from('things', [4, 'cart'])))),
    ]
    const more = [pageOf('cart', '购物车', [button('下单', call('post', 'order'), ...order)], cart)]
    await install({ nodes, more, caches: ['cart'] }, () => ({ done: true }))
    await open('/paasrend/app')
    await page.getByText('买梯子').click()
    await expect(page.getByText('车里梯子。')).toBeVisible()
    await page.getByText('去结算').click()
    // exact is needed, because 全部下单 on the first page contains the same word.
    await expect(page.getByRole('button', { name: '下单', exact: true })).toBeVisible()
    await page.reload()
    await page.getByRole('button', { name: '下单', exact: true }).click()
    // The first page is built anew after the reload and must show the cart as it is now. Putting
    // its own 梯子 back would undo the order.
    await expect(page.getByText('车里。')).toBeVisible()
  })

  test('puts nothing that a tap has sent over what others have decided since', async ({
    page,
    open,
    install,
  }) => {
    const nodes = [
      words('result', `结论${tag('结论', variable, 'result')}`),
      words('fine', '算合格', set(fixed([variable, 'result'], '合格'))),
      button('定级', call('post', 'rate', sends(from('result', [variable, 'result']))), tip('已定级')),
      input('备注'),
      save(['note', component, '备注']),
    ]
    const read = call('get', 'mine', { outputParams: [to([variable, 'result'], ['data', 'result'])] })
    let result = '待定'
    await install({ nodes, created: [read], variables: ['result'] }, () => ({ id: 'm', result }))
    await open('/paasrend/app')
    await expect(page.getByText('结论待定')).toBeVisible()
    await page.getByText('算合格').click()
    await page.getByRole('button', { name: '定级' }).click()
    await expectToast(page, '已定级')
    await field(page, '备注').fill('复查')
    // The member's 合格 was sent with 定级, so it is settled and the platform has the last word on it.
    // The note was not sent and returns beside the new result.
    result = '不合格'
    await page.reload()
    await expect(field(page, '备注')).toHaveValue('复查')
    await expect(page.getByText('结论不合格')).toBeVisible()
  })

  test('leaves what a tap has chosen, also once it was sent, where the page reads nothing else', async ({
    page,
    open,
    install,
  }) => {
    const nodes = [
      words('kind', `报${tag('类型', variable, 'kind')}`),
      words('repair', '选维修', set(fixed([variable, 'kind'], '维修'))),
      button('下一步', call('post', 'draft', sends(from('kind', [variable, 'kind']))), tip('已存')),
      input('经过'),
      save(['what', component, '经过']),
    ]
    // No opening action reads the type, so nothing could bring 维修 back if it were dropped after
    // the sending. In the test above the platform could supply the value again.
    await install({ nodes, variables: ['kind'] }, () => ({ done: true }))
    await open('/paasrend/app')
    await page.getByText('选维修').click()
    await page.getByRole('button', { name: '下一步' }).click()
    await expectToast(page, '已存')
    await field(page, '经过').fill('漏水')
    await page.reload()
    await expect(field(page, '经过')).toHaveValue('漏水')
    await expect(page.getByText('报维修')).toBeVisible()
  })

  test('takes nothing from whoever goes on writing while something else is still on its way', async ({
    page,
    open,
    install,
  }) => {
    const read = call('get', 'weather', { outputParams: [to([variable, 'weather'], ['data', 'now'])] })
    const nodes = [input('故障'), save(['what', component, '故障'])]
    const service = await install({ nodes, created: [read], variables: ['weather'] }, () => ({ now: '晴' }))
    await open('/paasrend/app')
    await field(page, '故障').fill('灯不亮')
    const answer = service.hold('weather')
    await page.reload()
    await expect(field(page, '故障')).toHaveValue('灯不亮')
    // Typed after the text was restored but before the weather has arrived. When that last answer
    // ends the opening, the kept 灯不亮 must not be put back a second time.
    await field(page, '故障').fill('二楼水管破裂')
    answer()
    await calm(page)
    await expect(field(page, '故障')).toHaveValue('二楼水管破裂')
  })
})

/** A list that shows one thing at a time, with a reading for each. Its rows go out together. */
function readings(pageStyle = 1) {
  // With a page size of 1 each thing stands on a page of its own. What was typed for 甲 is
  // therefore out of sight as soon as 乙 is shown, in the case of the pager.
  const list = cards('list', [words('name', `行${tag('名称', loopItem, 'name')}`), input('读数')], {
    ...records('things'),
    paramsConfig: { query: ['current', 'pageSize'].map(code => ({ code, dataType: 'INTEGER' })) },
    isOpenPaging: true,
    pageStyle,
    pageSize: 1,
  })
  // Sends the rows themselves, readings included, and not only those of the page in view.
  const rows = from('rows', [component, 'list', 'data'], 'ARRAY')
  return [list, button('提交', call('post', 'save', sends(rows)), tip('已提交'))]
}
const readingOf = (page: Page, thing: string) =>
  page.locator('.card-item', { hasText: `行${thing}` }).getByRole('textbox')
/**
 * Takes the page number from the last character of the name: things2 gives the second row only,
 * and a page beyond the end gives an empty list. A name without a digit gives the first row, since
 * slice treats NaN as 0.
 */
const onPage = (name: string, rows: object[] = things) => rows.slice(Number(name.at(-1)) - 1).slice(0, 1)
/**
 * The two readings follow the position of the thing: 10 for 甲 and 11 for 乙. The tests type exactly
 * these.
 */
const bothRead = `save ${JSON.stringify({ rows: things.map((thing, at) => ({ ...thing, 读数: `1${at}` })) })}`

for (const [way, pageStyle] of [
  ['with a pager', 1],
  ['that is scrolled', 2],
] as const)
  test(`what was typed on several pages of a list ${way} goes out after a reload, however early the tap`, async ({
    page,
    open,
    install,
  }) => {
    const service = await install({ nodes: readings(pageStyle) }, name => onPage(name))
    await open('/paasrend/app')
    await readingOf(page, '甲').fill('10')
    if (pageStyle === 1) await page.getByRole('button', { name: '下一页' }).click()
    await readingOf(page, '乙').fill('11')
    // The two lists start differently after a reload: the one with a pager asks for page 2, where
    // it was left, the scrolled one begins with page 1. The first request is the one to hold.
    const answer = service.hold(pageStyle === 1 ? 'things2' : 'things1')
    await page.reload()
    // Tapped while the rows are still missing. The save has to wait for them, or it would go out
    // with part of the readings or none.
    await page.getByRole('button', { name: '提交' }).click()
    await calm(page)
    answer()
    await expectToast(page, '已提交')
    // Exactly one save with both rows: an early one that was incomplete would be in this list as
    // well.
    expect(service.sent.filter(asked => asked.startsWith('save'))).toEqual([bothRead])
  })

test('a list begins anew after a reload if the page is gone where it was left', async ({
  page,
  open,
  install,
}) => {
  let rows: object[] = things
  await install({ nodes: readings() }, name => onPage(name, rows))
  await open('/paasrend/app')
  await readingOf(page, '甲').fill('10')
  await page.getByRole('button', { name: '下一页' }).click()
  await expect(readingOf(page, '乙')).toBeVisible()
  // Only 甲 is left, so page 2, on which the list was left, is now empty. The list has to go back
  // to page 1, where the 10 is still waiting.
  rows = things.slice(0, 1)
  await page.reload()
  await expect(readingOf(page, '甲')).toHaveValue('10')
})

test('what was typed in cards is there after a reload and goes out, though the list cannot be read', async ({
  page,
  open,
  install,
}) => {
  let hasFailed = false
  // Only the reading of the list fails after the reload; save is still answered. The rows that go
  // out must then come from what was kept.
  const answer = (name: string) => (hasFailed && name.startsWith('things') ? 500 : onPage(name))
  const service = await install({ nodes: readings() }, answer)
  await open('/paasrend/app')
  await readingOf(page, '甲').fill('10')
  await page.getByRole('button', { name: '下一页' }).click()
  await readingOf(page, '乙').fill('11')
  hasFailed = true
  await page.reload()
  // 乙 was on the second page and can be found only if the list returns to that page with its kept
  // row.
  await expect(readingOf(page, '乙')).toHaveValue('11')
  await page.getByRole('button', { name: '提交' }).click()
  await expectToast(page, '已提交')
  expect(service.sent.filter(asked => asked.startsWith('save'))).toEqual([bothRead])
})

test('a reload puts no text that was sent from a card over what others have written since', async ({
  page,
  open,
  install,
}) => {
  const note = button('记下', call('post', 'note', sends(from('note', [component, '备注']))))
  let rows: object[] = things
  await install({ nodes: [...readings(), input('备注'), note] }, name => onPage(name, rows))
  await open('/paasrend/app')
  await readingOf(page, '甲').fill('10')
  await page.getByRole('button', { name: '提交' }).click()
  await expectToast(page, '已提交')
  // Something unsent is needed so that the page has a reason to restore anything. The reading of
  // 10 has been sent and must not come along.
  await field(page, '备注').fill('下周再看')
  // Others have meanwhile stored 99 for both rows, which is newer than the 10 that was submitted.
  rows = things.map(thing => ({ ...thing, 读数: '99' }))
  await page.reload()
  await expect(field(page, '备注')).toHaveValue('下周再看')
  await expect(readingOf(page, '甲')).toHaveValue('99')
})

/** How earlier clients kept what was entered. */
const earlierRecords = {
  place: {
    entries: [
      [['variableConfig', 'id'], 't1'],
      [['component', '结果'], '漏水'],
    ],
  },
  component: { variables: [['id', 't1']], values: { 结果: '漏水' } },
}
for (const [way, record] of Object.entries(earlierRecords))
  test(`after an update a form finds what the earlier client kept by ${way}`, async ({
    page,
    open,
    install,
  }) => {
    // Without opening actions nothing can read the device, so the t1 in what is sent can come only
    // from the stored record.
    const service = await install({ ...report, created: [] }, () => ({ done: true }))
    // No page of the client's own writes there.
    await page.goto('/media/brand/logo.svg')
    await page.evaluate(record => {
      // Written under the key of the page app without parameters and with the present time, in
      // each of the two shapes in turn. Both must still be understood.
      const texts = { 'configured/app/[]': { at: Date.now(), ...record } }
      localStorage.setItem('member-01_texts', JSON.stringify(texts))
    }, record)
    await open('/paasrend/app')
    await expect(field(page, '结果')).toHaveValue('漏水')
    await page.getByRole('button', { name: '提交' }).click()
    await expect.poll(() => service.sent.at(-1)).toBe('save {"id":"t1","result":"漏水"}')
  })

test('a form shows its record though a later question for it has come to nothing', async ({
  page,
  open,
  install,
}) => {
  const read = (name: string) => call('get', name, { outputParams: [toField('名称', 'name')] })
  // mine is read when the page opens, draft whenever it becomes visible again. Both fill the same
  // field, but only mine ever succeeds.
  const service = await install(
    { nodes: [input('名称')], created: [read('mine')], pageVisible: [read('draft')] },
    name => (name === 'mine' ? { name: '水泵' } : 500),
  )
  const late = service.hold('mine')
  await open('/paasrend/app')
  await expect.poll(() => service.sent).toEqual(['mine'])
  // Stands in for the phone bringing the page back to the front, which makes it ask for the draft
  // while mine is still unanswered.
  await page.evaluate(() => document.dispatchEvent(new Event('resume')))
  await expect.poll(() => service.sent).toContain('draft')
  // The earlier question is answered after the later one has failed. A failure has brought nothing
  // newer, so this answer must still be used.
  late()
  await expect(field(page, '名称')).toHaveValue('水泵')
})

// Everything after the failure is collected in fail. The first case has no action of its own for
// it, the second has a tip.
for (const [how, failure, ...fail] of [
  ['', 500],
  [', also where it says so in its own words', { code: 51000 }, tip('没有读到单价')],
] as const)
  test(`a pull tells that the page could not be read anew, and a look elsewhere does not${how}`, async ({
    page,
    open,
    install,
  }) => {
    const read = call('get', 'price', {
      outputParams: [to([variable, 'price'], ['data', 'price'])],
      returnActions: { fail },
    })
    const nodes = [words('price', `单价${tag('价', variable, 'price')}元`)]
    let answer: unknown = { price: 5 }
    await install({ nodes, created: [read], variables: ['price'] }, () => answer)
    await open('/paasrend/app')
    await expect(page.getByText('单价5元')).toBeVisible()
    // Only the second and third readings fail; the 5 is already on the page and must still be
    // there at the end.
    answer = failure
    await lookAtHelp(page)
    await expect(page.locator('.van-toast')).toHaveCount(0)
    await pullDown(page)
    // The same general message in both cases, also where the page has a tip of its own for the
    // failure.
    await expectToast(page, '操作失败，请稍后重试')
    await expect(page.getByText('单价5元')).toBeVisible()
  })

test('ticks from two searches go out together after a look elsewhere', async ({ page, open, install }) => {
  // A tap sets the word first and then refreshes the list, because the list sends the variable's
  // value with its request.
  const search = (name: string) =>
    words(`find${name}`, `查${name}`, set(fixed([variable, 'word'], name)), show('list', 'refresh'))
  const people = cards('list', [words('name', `人${tag('名称', loopItem, 'name')}`)], {
    ...records('people'),
    paramsConfig: { query: [from('word', [variable, 'word'])] },
    isOpenCheckMode: true,
    checkType: 'multiple',
  })
  const others = call('get', 'others', { outputParams: [to([component, 'list', 'data'], ['data'])] })
  const nodes = [
    search('甲'),
    search('乙'),
    words('others', '换一批', others),
    people,
    save(['ids', component, 'list', 'selectedRowKeys']),
  ]
  let word = '甲'
  // The rows are filtered by the test's own word and not by the request, so word has to be changed
  // before the tap on 查乙.
  const service = await install({ nodes, variables: ['word'] }, name => {
    if (name === 'others') return [{ id: 'c', name: '丙' }]
    return name.startsWith('people') ? things.filter(thing => thing.name === word) : { done: true }
  })
  await open('/paasrend/app')
  await page.getByText('人甲').click()
  word = '乙'
  await page.getByText('查乙').click()
  await page.getByText('人乙').click()
  await lookAtHelp(page)
  // Replaces the rows with 丙 without a search, so neither ticked row is in the list any more. Both
  // must still go out, as nothing has shown that they are gone.
  await page.getByText('换一批').click()
  await expect(page.getByText('人丙')).toBeVisible()
  await page.getByRole('button', { name: '提交' }).click()
  await expect.poll(() => service.sent.at(-1)).toBe('save {"ids":"a,b"}')
})

test('a ticked row that is gone goes out no more once a list that was loaded in part is whole', async ({
  page,
  open,
  install,
}) => {
  const list = cards('list', [words('name', `行${tag('名称', loopItem, 'name')}`)], {
    ...records('things'),
    paramsConfig: { query: [{ code: 'current', dataType: 'INTEGER' }] },
    isOpenPaging: true,
    pageSize: 1,
    isOpenCheckMode: true,
    checkType: 'multiple',
  })
  const nodes = [list, save(['ids', component, 'list', 'selectedRowKeys'])]
  const [first, second] = things
  let rows: object[] = [first!, second!, { id: 'c', name: '丙' }]
  const service = await install({ nodes }, name => onPage(name, rows))
  // The third page stays unanswered, so the list is known only in part when the ticks are set and
  // again after the look.
  const more = service.hold('things3')
  await open('/paasrend/app')
  await page.getByText('行甲').click()
  await page.getByText('行乙').click()
  // One is deleted, the other comes later now.
  rows = [{ id: 'c', name: '丙' }, { id: 'd', name: '丁' }, second!]
  // The three pages now hold 丙, 丁 and 乙, of which the first two are shown. 甲 is missing because it
  // is gone, 乙 only because its page has not come; until then the two cannot be told apart.
  await lookAtHelp(page)
  await expect(page.getByText('行丁')).toBeVisible()
  await expect(page.getByText('行乙')).toHaveCount(0)
  more()
  await expect(page.getByText('行乙')).toBeVisible()
  await calm(page)
  await page.getByRole('button', { name: '提交' }).click()
  // With the third page the list is complete: b has been found again and keeps its tick, while a
  // is nowhere and is dropped.
  await expect.poll(() => service.sent.at(-1)).toBe('save {"ids":"b"}')
})

test('text typed into a list stays there when the rows of the way back come late', async ({
  page,
  open,
  install,
}) => {
  const rows = cards(
    'list',
    [words('name', `行${tag('名称', loopItem, 'name')}`), input('读数')],
    records('things'),
  )
  const service = await install({ nodes: [rows] }, () => things)
  await open('/paasrend/app')
  // Found by the text of its row, so it stays the same field even if the rows are drawn again.
  const reading = page.locator('.card-item').filter({ hasText: '行乙' }).getByRole('textbox')
  await expect(reading).toBeVisible()
  const answer = service.hold('things')
  await lookAtHelp(page)
  // The second reading is out and held, so the typing below falls between the question and its
  // answer.
  await expect.poll(() => service.sent).toEqual(['things', 'things'])
  await reading.fill('12')
  answer()
  await calm(page)
  await expect(reading).toHaveValue('12')
})

test('a pop-up stays open when the pull of the page below it ends', async ({ page, open, install }) => {
  const application = {
    nodes: [button('新增', popUp('pop'))],
    more: [pageOf('pop', '新增', [input('备注')])],
    created: [call('get', 'ready', { outputParams: [to([variable, 'a'], ['data', 'a'])] })],
    variables: ['a'],
  }
  await install(application, () => ({ a: '1' }))
  await open('/paasrend/app')
  await expect(page.getByText('看说明')).toBeVisible()
  await calm(page)
  let answer = () => {}
  const isHeld = new Promise<void>(resolve => (answer = resolve))
  // Holds only requests whose address contains app, which is the page that is being pulled. The
  // pop-up's own page is fetched at once, so it can open in the meantime.
  await page.route('**/saas/page/front**', async route => {
    if (!route.request().url().includes('app')) return route.fallback()
    await isHeld
    await route.fallback()
  })
  // The pull cannot end while the page's request is held, so the pop-up is opened and written into
  // during it.
  await pullDown(page)
  await page.getByRole('button', { name: '新增' }).click()
  await field(page, '备注').fill('还在写')
  answer()
  // An empty head means that the pull is over. Only then can the last check tell whether its end
  // has closed the pop-up or emptied it.
  await expect(page.locator('.van-pull-refresh__head > *')).toHaveCount(0)
  await calm(page)
  await expect(field(page, '备注')).toHaveValue('还在写')
})
