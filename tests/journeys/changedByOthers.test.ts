/*
 * Checks how a running low-code page brings together what a member has entered, what has been
 * saved and what a colleague has changed since. A test installs a page made of nodes, actions on
 * creation and variables, with a function that answers its calls by name from a record kept in the
 * test. Giving that record a new value plays the colleague, and a look at the help page, a way
 * back or a reload makes the page read it again. In most tests the last request, compared as text,
 * shows whose value was kept.
 */
import {
  cards,
  component,
  fixed,
  from,
  loopItem,
  set,
  tag,
  to,
  variable,
} from '../../platform/data/lowcode/build'
import { dataKinds } from '../../src/lowcode/records/references'
import { expect, expectToast } from './fixture'
import { calm, field, lookAtHelp, press, test } from './support/applications'
import { addRow, rows, takesRows } from './support/rows'
import {
  button,
  call,
  input,
  lastOf,
  openPage,
  records,
  sends,
  takes,
  tip,
  toField,
  view,
  words,
} from './support/runs'

/** A record that a colleague changes while the member works on it, too. */

test('a remark that a colleague has changed since the member has saved theirs is not replaced with the next save', async ({
  page,
  open,
  install,
}) => {
  let customer = { id: 'c', remark: '', phone: '1', version: 1 }
  // Here from names the key that is sent and the place its value comes from. In the other
  // direction takes fills the variable of the same name from an answer, and toField fills the
  // component with the given title.
  const body = [
    from('version', [variable, 'version']),
    from('remark', [component, '备注']),
    from('phone', [component, '电话']),
  ]
  const service = await install(
    {
      nodes: [
        input('备注'),
        input('电话'),
        button(
          '保存',
          call('post', 'save', { ...sends(...body), returnActions: { success: [tip('已保存')] } }),
        ),
      ],
      created: [
        call('get', 'customer', {
          outputParams: [takes('id'), takes('version'), toField('备注', 'remark'), toField('电话', 'phone')],
        }),
      ],
      variables: ['id', 'version'],
    },
    name => {
      // The save action takes nothing out of this answer, so the page does not learn of version 2
      // here. It gets a newer number when it reads the customer again.
      if (name === 'save') customer = { ...customer, remark: '甲', version: 2 }
      return customer
    },
  )
  await open('/paasrend/app')
  await expect(field(page, '电话')).toHaveValue('1')
  await field(page, '备注').fill('甲')
  await press(page, '保存')
  await expectToast(page, '已保存')
  // 甲 has been saved and is no longer a begun text. The colleague's 乙 may therefore replace it in
  // the field.
  customer = { ...customer, remark: '乙', version: 3 }
  await lookAtHelp(page)
  await expect(field(page, '备注')).toHaveValue('乙')
  await field(page, '电话').fill('2')
  await press(page, '保存')
  // The member has changed the phone alone since the last reading. Sending 甲 with version 3 would
  // undo the colleague's remark without any conflict being noticed.
  await expect.poll(() => lastOf(service, 'save')).toBe('save {"version":"3","remark":"乙","phone":"2"}')
})

test('a phone number that a colleague has changed is new beside a begun name', async ({
  page,
  open,
  install,
}) => {
  // This record has neither an id nor a version, so the page can go by the values of the fields
  // alone.
  let customer = { name: '甲', phone: '1' }
  const body = [from('name', [component, '名称']), from('phone', [component, '电话'])]
  const service = await install(
    {
      nodes: [input('名称'), input('电话'), button('保存', call('post', 'save', sends(...body)))],
      created: [
        call('get', 'customer', { outputParams: [toField('名称', 'name'), toField('电话', 'phone')] }),
      ],
    },
    () => customer,
  )
  await open('/paasrend/app')
  await expect(field(page, '电话')).toHaveValue('1')
  await field(page, '名称').fill('甲公司')
  // Both values change at once. The name collides with the begun 甲公司, which has to stay, while the
  // phone was not touched and follows the colleague.
  customer = { name: '甲厂', phone: '2' }
  await lookAtHelp(page)
  await expect(field(page, '电话')).toHaveValue('2')
  await press(page, '保存')
  await expect.poll(() => lastOf(service, 'save')).toBe('save {"name":"甲公司","phone":"2"}')
})

// The two runs differ in what the save's answer fills: the version alone, or the version and the
// text field. In both cases the text counts as saved afterwards.
for (const [what, answered] of Object.entries({
  'its version': [takes('version')],
  'the whole note': [takes('version'), toField('待办', 'text')],
}))
  test(`a note can be handed over, though a colleague has added to it since a save has answered ${what}`, async ({
    page,
    open,
    install,
  }) => {
    let note = { id: 'n', text: '', version: '1' }
    const body = [
      from('id', [variable, 'id']),
      from('version', [variable, 'version']),
      from('text', [component, '待办']),
    ]
    const service = await install(
      {
        nodes: [
          input('待办'),
          button(
            '保存',
            call('post', 'save', {
              ...sends(...body),
              outputParams: answered,
              returnActions: { success: [tip('已保存')] },
            }),
          ),
          button('交班', call('post', 'hand', sends(...body))),
        ],
        created: [
          call('get', 'note', { outputParams: [takes('id'), takes('version'), toField('待办', 'text')] }),
        ],
        variables: ['id', 'version'],
      },
      name => {
        // The stored text equals what the member has typed. A later difference between the field
        // and the record thus comes from the colleague.
        if (name === 'save') note = { ...note, text: '换灯', version: '2' }
        return note
      },
    )
    await open('/paasrend/app')
    await expect(field(page, '待办')).toBeVisible()
    await field(page, '待办').fill('换灯')
    await press(page, '保存')
    await expectToast(page, '已保存')
    note = { id: 'n', text: '换灯，锁门', version: '3' }
    await lookAtHelp(page)
    await expect(field(page, '待办')).toHaveValue('换灯，锁门')
    await press(page, '交班')
    // The new version has to travel with the longer text. Version 3 beside the old 换灯 would pass
    // as up to date and drop the part about locking the door.
    await expect.poll(() => lastOf(service, 'hand')).toBe('hand {"id":"n","version":"3","text":"换灯，锁门"}')
  })

test('a remark stays with its task if the number of the task is in a field', async ({
  page,
  open,
  install,
}) => {
  // No variable holds the number of the task. The field 编号 is the sole sign of which task the
  // remark belongs to.
  let task = { id: '1', remark: '' }
  const service = await install(
    {
      nodes: [
        input('编号'),
        input('备注'),
        button(
          '保存',
          call('post', 'save', sends(from('id', [component, '编号']), from('remark', [component, '备注']))),
        ),
      ],
      created: [call('get', 'task', { outputParams: [toField('编号', 'id'), toField('备注', 'remark')] })],
    },
    () => task,
  )
  await open('/paasrend/app')
  await expect(field(page, '编号')).toHaveValue('1')
  await field(page, '备注').fill('漏水')
  // The page now reads a different task. If the number changed to 2 while the begun remark stayed,
  // 漏水 would be saved to the wrong task, so the two have to stay together.
  task = { id: '2', remark: '漏电' }
  await lookAtHelp(page)
  await press(page, '保存')
  await expect.poll(() => lastOf(service, 'save')).toBe('save {"id":"1","remark":"漏水"}')
})

test('a soup that was refused can be saved after a look elsewhere, though a colleague has another one', async ({
  page,
  open,
  install,
}) => {
  let menu = { soup: '', version: '1' }
  const service = await install(
    {
      nodes: [
        input('汤'),
        button(
          '保存',
          call(
            'post',
            'save',
            sends(from('version', [variable, 'version']), from('soup', [component, '汤'])),
          ),
        ),
      ],
      created: [call('get', 'menu', { outputParams: [takes('version'), toField('汤', 'soup')] })],
      variables: ['version'],
    },
    name => (name === 'save' ? { code: 51000, message: '已被修改，请刷新' } : menu),
  )
  await open('/paasrend/app')
  await field(page, '汤').fill('冬瓜汤')
  // The colleague is first, so the member's save still carries version 1 and is turned down.
  menu = { soup: '番茄汤', version: '2' }
  await press(page, '保存')
  await expectToast(page, '已被修改，请刷新')
  await lookAtHelp(page)
  // After the look elsewhere the page asks in a dialog. Confirming it leaves the member's soup in
  // place while the new version is taken over.
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click()
  await press(page, '保存')
  // The service refuses each save in this test, so the body is what counts. With version 1 again
  // the member could never get past the refusal, and 番茄汤 would mean that their own entry was lost.
  await expect.poll(() => lastOf(service, 'save')).toBe('save {"version":"2","soup":"冬瓜汤"}')
})

test('a ticket that a colleague has finished stays so, though the member saves the notes that they had begun', async ({
  page,
  open,
  install,
}) => {
  let ticket = { id: 't', state: '处理中', notes: '' }
  const notes = from('notes', [component, '记录'])
  const service = await install(
    {
      nodes: [
        input('记录'),
        button('保存', call('post', 'save', sends(from('state', [variable, 'state']), notes))),
      ],
      created: [
        call('get', 'ticket', { outputParams: [takes('id'), takes('state'), toField('记录', 'notes')] }),
      ],
      variables: ['id', 'state'],
    },
    () => ticket,
  )
  await open('/paasrend/app')
  await field(page, '记录').fill('换了阀门')
  // The state sits in a variable that the member has not touched, the notes in a field they have.
  // Each is settled by itself: the state follows the colleague and the begun notes stay.
  ticket = { id: 't', state: '完成', notes: '已试压' }
  await lookAtHelp(page)
  await press(page, '保存')
  // A request with 处理中 would reopen a ticket that is already finished.
  await expect.poll(() => lastOf(service, 'save')).toBe('save {"state":"完成","notes":"换了阀门"}')
})

test('who was chosen for a ticket is who is named there, though a colleague has given it to somebody else', async ({
  page,
  open,
  install,
}) => {
  let ticket = { id: 't', whoId: '', who: '', version: '1' }
  // Tapping a row sets two variables together, the id of the person and the name to be shown.
  const choose = set(...['whoId', 'who'].map(code => to([variable, code], [loopItem, code])))
  // The name is not among the values sent. The page therefore has to keep the id and the name in
  // step by itself.
  const ids = ['id', 'whoId', 'version'].map(code => from(code, [variable, code]))
  const service = await install(
    {
      nodes: [
        words('who', `负责人${tag('谁', variable, 'who')}。`),
        cards('list', [words('row', `派给${tag('名', loopItem, 'who')}`, choose)], records('workers')),
        button(
          '保存',
          call('post', 'save', { ...sends(...ids), returnActions: { success: [tip('已保存')] } }),
        ),
      ],
      created: [call('get', 'ticket', { outputParams: ['id', 'whoId', 'who', 'version'].map(takes) })],
      variables: ['id', 'whoId', 'who', 'version'],
    },
    name => {
      // The service stores the same choice that the member has made, so from here on p1 is saved
      // and not just chosen.
      if (name === 'save') ticket = { id: 't', whoId: 'p1', who: '王工', version: '2' }
      return name === 'workers' ? [{ id: 'p1', whoId: 'p1', who: '王工' }] : ticket
    },
  )
  await open('/paasrend/app')
  await page.getByText('派给王工').click()
  await press(page, '保存')
  await expectToast(page, '已保存')
  // The first look reads back what was saved, and the second one meets the colleague's change. The
  // member's earlier choice must not be put over the record on either way back.
  await lookAtHelp(page)
  ticket = { id: 't', whoId: 'p2', who: '李工', version: '3' }
  await lookAtHelp(page)
  await expect(page.getByText('负责人李工。')).toBeVisible()
  await press(page, '保存')
  // The text above names 李工, so p2 has to go out with it. The old p1 would hand the ticket back
  // while the page shows somebody else.
  await expect.poll(() => lastOf(service, 'save')).toBe('save {"id":"t","whoId":"p2","version":"3"}')
})

test('a quantity that has only asked for a price stays, though a colleague has changed it and the discount', async ({
  page,
  open,
  install,
}) => {
  let order = { id: 'o', discount: '5', quantity: '1' }
  // The price request and the save carry the same quantity and discount, so the body alone does
  // not tell whether something was stored.
  const body = [from('quantity', [component, '数量']), from('discount', [variable, 'discount'])]
  const service = await install(
    {
      nodes: [
        input('数量', call('post', 'price', { ...sends(...body), outputParams: [takes('total')] })),
        button('保存', call('post', 'save', sends(from('id', [variable, 'id']), ...body))),
      ],
      created: [
        call('get', 'order', { outputParams: [takes('id'), takes('discount'), toField('数量', 'quantity')] }),
      ],
      variables: ['id', 'discount', 'total'],
    },
    name => (name === 'price' ? { total: '95' } : order),
  )
  await open('/paasrend/app')
  await expect(field(page, '数量')).toHaveValue('1')
  await field(page, '数量').fill('5')
  await field(page, '数量').blur()
  // The price is asked for after the field has been left. Waiting for the new quantity in that
  // request makes sure that the colleague's change comes later.
  await expect.poll(() => lastOf(service, 'price')).toContain('"5"')
  // Asking for a price answers with a total and leaves the order as it was. The 5 is thus still
  // unsaved and must not give way to the 2 that is read now.
  order = { id: 'o', discount: '10', quantity: '2' }
  await lookAtHelp(page)
  await expect(field(page, '数量')).toHaveValue('5')
})

test('a remark that was emptied elsewhere does not come back with a reload', async ({
  page,
  open,
  install,
}) => {
  // Two fields of one record are needed here, one saved before the reload and one still begun at
  // that moment.
  let sizes = { height: '170', remark: '' }
  await install(
    {
      nodes: [
        input('身高'),
        input('说明'),
        button(
          '保存',
          call(
            'post',
            'save',
            sends(from('height', [component, '身高']), from('remark', [component, '说明'])),
          ),
          tip('已保存'),
        ),
      ],
      created: [
        call('get', 'sizes', { outputParams: [toField('身高', 'height'), toField('说明', 'remark')] }),
      ],
    },
    name => {
      // With this the remark is stored, so it has stopped being the member's draft.
      if (name === 'save') sizes = { ...sizes, remark: '左撇子' }
      return sizes
    },
  )
  await open('/paasrend/app')
  await expect(field(page, '身高')).toHaveValue('170')
  await field(page, '说明').fill('左撇子')
  await press(page, '保存')
  await expectToast(page, '已保存')
  sizes = { ...sizes, remark: '' }
  // The draft that has to survive the reload is the height. If the page kept the whole form
  // because of it, 左撇子 would come back although the record is empty there.
  await field(page, '身高').fill('171')
  await page.reload()
  await expect(field(page, '身高')).toHaveValue('171')
  // An empty value from the service is a value like others and has to replace the old text.
  await expect(field(page, '说明')).toHaveValue('')
})

test('counts that are read by POST are new after a tile has led to its list', async ({
  page,
  open,
  install,
}) => {
  // The counts are read by POST, so the method of a request does not tell whether it reads or
  // saves.
  let count = 12
  await install(
    {
      nodes: [
        words(
          'count',
          `${tag('数', variable, 'count')}项待办`,
          set(fixed([dataKinds.cache, 'status'], '1')),
          openPage('help'),
        ),
      ],
      created: [call('post', 'counts', { outputParams: [takes('count')] })],
      variables: ['count'],
      caches: ['status'],
    },
    () => ({ count }),
  )
  await open('/paasrend/app')
  // The tap writes a cache value before it opens the other page. That entry must not make the page
  // hold on to its old count when the member returns.
  await page.getByText('12项待办').click()
  await expect(page.getByText('先填再交')).toBeVisible()
  // The number changes while the other page is open, so 11 can appear only if the way back reads
  // the counts again.
  count = 11
  await page.goBack()
  await calm(page)
  await expect(page.getByText('11项待办')).toBeVisible()
})

test('a begun remark goes out with the cupboard that a colleague has moved the bottle to', async ({
  page,
  open,
  install,
}) => {
  let bottle = { id: 's', place: { id: 'k1' } }
  // The cupboard has a different name at each station: place.id in the record, cupboard on the
  // page and placeId in the request. The page cannot match the three by name and has to go by its
  // own assignments.
  const body = [
    from('id', [variable, 'id']),
    from('placeId', [variable, 'cupboard']),
    from('remark', [component, '备注']),
  ]
  const service = await install(
    {
      nodes: [
        words('where', `在${tag('柜', variable, 'cupboard')}。`),
        input('备注'),
        button('保存', call('post', 'save', sends(...body))),
      ],
      created: [
        call('get', 'bottle', {
          outputParams: [to([variable, 'cupboard'], ['data', 'place', 'id']), takes('id')],
        }),
      ],
      variables: ['id', 'cupboard'],
    },
    () => bottle,
  )
  await open('/paasrend/app')
  await expect(page.getByText('在k1。')).toBeVisible()
  await field(page, '备注').fill('快过期')
  // The answer does not mention a remark at all. The begun 快过期 has to stay for that reason too,
  // while the cupboard changes from k1 to k2.
  bottle = { id: 's', place: { id: 'k2' } }
  await lookAtHelp(page)
  await expect(page.getByText('在k2。')).toBeVisible()
  await press(page, '保存')
  // Sending k1 with the remark would move the bottle back to where it was.
  await expect.poll(() => lastOf(service, 'save')).toBe('save {"id":"s","placeId":"k2","remark":"快过期"}')
})

test('a colleague’s remark shows after a save, though the member has made more than was planned', async ({
  page,
  open,
  install,
}) => {
  let order = { id: 'a', plan: '500', remark: '' }
  const body = [
    from('id', [variable, 'id']),
    from('made', [component, '实际']),
    from('remark', [component, '备注']),
  ]
  const service = await install(
    {
      nodes: [input('实际'), input('备注'), button('保存', call('post', 'save', sends(...body)))],
      created: [
        call('get', 'order', { outputParams: [takes('id'), takes('plan'), toField('备注', 'remark')] }),
        set(to([component, '实际'], [variable, 'plan'])),
      ],
      variables: ['id', 'plan'],
    },
    name => {
      // The service stores the remark but nothing about the amount made. The 520 on the page
      // therefore differs from the planned 500 at each later reading, and this must not make the
      // remark look unsaved as well.
      if (name === 'save') order = { ...order, remark: '少料' }
      return order
    },
  )
  await open('/paasrend/app')
  // The second action on creation copies the plan into this field. It has to come after the order
  // is read, since the variable is empty before.
  await expect(field(page, '实际')).toHaveValue('500')
  await field(page, '实际').fill('520')
  await field(page, '备注').fill('少料')
  await press(page, '保存')
  await expect.poll(() => lastOf(service, 'save')).toBe('save {"id":"a","made":"520","remark":"少料"}')
  // The first look reads the member's own saved remark. The colleague adds to it afterwards, so
  // the second look has something new to bring.
  await lookAtHelp(page)
  order = { ...order, remark: '少料，已补' }
  await lookAtHelp(page)
  await expect(field(page, '备注')).toHaveValue('少料，已补')
  // The copying of the plan belongs to the actions on creation, yet it must not put 500 over what
  // the member has entered.
  await expect(field(page, '实际')).toHaveValue('520')
})

test('a refused save goes through after a reload, though the page reads its record by POST', async ({
  page,
  open,
  install,
}) => {
  // The record is read with a POST like the save, so the page cannot take the method as a sign of
  // which call brings the current state.
  let supplier = { id: 's', version: '1', address: '东路1号', note: '' }
  const ids = ['id', 'version'].map(code => from(code, [variable, code]))
  const body = sends(...ids, from('address', [component, '地址']), from('note', [component, '备注']))
  const service = await install(
    {
      nodes: [input('地址'), input('备注'), button('保存', call('post', 'save', body))],
      created: [
        call('post', 'query', {
          outputParams: [takes('id'), takes('version'), toField('地址', 'address'), toField('备注', 'note')],
        }),
      ],
      variables: ['id', 'version'],
    },
    name => (name === 'save' ? { code: 500, message: '资料已被修改，请刷新' } : supplier),
  )
  await open('/paasrend/app')
  await expect(field(page, '地址')).toHaveValue('东路1号')
  await field(page, '备注').fill('要发票')
  // The member has typed a note and left the address alone. The new address and version are
  // therefore the colleague's, and the note is the member's.
  supplier = { ...supplier, version: '2', address: '北路5号' }
  await press(page, '保存')
  await expectToast(page, '资料已被修改，请刷新')
  // The reload has to join the kept note with a freshly read record. If the old version were kept
  // along with the note, the next save would be refused for the same reason.
  await page.reload()
  await expect(field(page, '地址')).toHaveValue('北路5号')
  await press(page, '保存')
  await expect
    .poll(() => lastOf(service, 'save'))
    .toBe('save {"id":"s","version":"2","address":"北路5号","note":"要发票"}')
})

test('who asks somebody else for a swap sees after a reload that the first one has refused', async ({
  page,
  open,
  install,
}) => {
  // The page shows a state that the service decides and a shift that the member chooses. Both are
  // plain variables, so their kind does not tell them apart.
  let swap = { id: 's', state: '未发起', shift: '' }
  const choose = set(to([variable, 'shift'], [loopItem, 'id']))
  const body = sends(from('id', [variable, 'id']), from('shift', [variable, 'shift']))
  await install(
    {
      nodes: [
        words('state', `换班${tag('态', variable, 'state')}，换${tag('班', variable, 'shift')}。`),
        cards('list', [words('row', `${tag('人', loopItem, 'id')}的班`, choose)], records('shifts')),
        button('发起', call('post', 'ask', { ...body, outputParams: [takes('state')] })),
      ],
      created: [call('get', 'swap', { outputParams: ['id', 'state', 'shift'].map(takes) })],
      variables: ['id', 'state', 'shift'],
    },
    name => {
      if (name === 'shifts') return [{ id: '小李' }, { id: '小赵' }]
      // The service notes the request to 小李. The page takes just the state from this answer, which
      // makes 待确认 a value of the service and not an entry of the member.
      if (name === 'ask') swap = { ...swap, state: '待确认', shift: '小李' }
      return swap
    },
  )
  await open('/paasrend/app')
  await page.getByText('小李的班').click()
  await press(page, '发起')
  await expect(page.getByText('换班待确认，换小李。')).toBeVisible()
  // The spread leaves 小李 in the record. The member then picks 小赵 without sending it, so after the
  // reload the shift comes from the member and the state from the service.
  swap = { ...swap, state: '已拒绝' }
  await page.getByText('小赵的班').click()
  await page.reload()
  await expect(page.getByText('换班已拒绝，换小赵。')).toBeVisible()
})

// The record's key is called id in one run and alertId in the other. Keeping to the right record
// must not depend on the plain name.
for (const key of ['id', 'alertId'])
  test(`an alert stays with whom a colleague has handed it to, beside a measure that was saved and continued (${key})`, async ({
    page,
    open,
    install,
  }) => {
    let alert = { [key]: 'A1', measure: '', owner: { id: 'w' } }
    // The owner is sent with each save although the page offers no way to change it. An outdated
    // value would quietly give the alert back to its former owner.
    const body = [
      from(key, [variable, key]),
      from('ownerId', [variable, 'ownerId']),
      from('measure', [component, '措施']),
    ]
    const service = await install(
      {
        nodes: [
          words('owner', `负责${tag('谁', variable, 'ownerId')}。`),
          input('措施'),
          button('保存', call('post', 'save', sends(...body))),
        ],
        created: [
          call('get', 'alert', {
            outputParams: [
              takes(key),
              to([variable, 'ownerId'], ['data', 'owner', 'id']),
              toField('措施', 'measure'),
            ],
          }),
        ],
        variables: [key, 'ownerId'],
      },
      name => {
        if (name === 'save') alert = { ...alert, measure: '换模具' }
        return alert
      },
    )
    await open('/paasrend/app')
    await expect(page.getByText('负责w。')).toBeVisible()
    await field(page, '措施').fill('换模具')
    await press(page, '保存')
    // Typing goes on after the service has stored the first measure. The longer text below is thus
    // a new draft on top of a saved one.
    await expect.poll(() => alert.measure).toBe('换模具')
    await field(page, '措施').fill('换模具，试机')
    // Only the owner changes here, and the measure in the record stays at what the member has
    // saved. The longer text must not keep the page from taking over z.
    alert = { ...alert, owner: { id: 'z' } }
    await lookAtHelp(page)
    await expect(page.getByText('负责z。')).toBeVisible()
    await press(page, '保存')
    await expect
      .poll(() => lastOf(service, 'save'))
      .toBe(`save {"${key}":"A1","ownerId":"z","measure":"换模具，试机"}`)
  })

test('amounts that save themselves are not saved over a colleague’s by a reload beside a begun remark', async ({
  page,
  open,
  install,
}) => {
  let items = [{ id: '纸', 数量: '1' }]
  // The amount belongs to a row and sends itself through the input's own action, without the
  // button. A value put back into the field by the page could therefore set off a save.
  const amount = sends(from('id', [loopItem, 'id']), from('amount', [loopItem, '数量']))
  const service = await install(
    {
      nodes: [
        cards('list', [input('数量', call('post', 'amount', { ...amount, outputParams: [takes('sum')] }))], {
          openInterfaceBind: false,
        }),
        input('备注'),
        button('下单', call('post', 'order', sends(from('note', [component, '备注'])))),
      ],
      created: [call('get', 'cart', { outputParams: [takesRows('items')] })],
      variables: ['sum'],
    },
    () => ({ items, sum: 1 }),
  )
  await open('/paasrend/app')
  await expect(field(page, '数量')).toHaveValue('1')
  await field(page, '备注').fill('急用')
  await calm(page)
  items = [{ id: '纸', 数量: '9' }]
  // Emptying the list leaves the calls made after the reload, which are the ones that matter
  // below.
  service.sent.length = 0
  await page.reload()
  await expect(field(page, '备注')).toHaveValue('急用')
  // The begun remark is kept, but the amount of 1 was no entry of the member and has to give way
  // to the colleague's 9.
  await expect(field(page, '数量')).toHaveValue('9')
  await calm(page)
  // If the old row were restored with the remark, its input could send 1 and overwrite the 9
  // without a press of any button.
  expect(service.sent.filter(one => one.startsWith('amount') && one.includes('"1"'))).toEqual([])
})

test('a row that a colleague has added is not replaced by a list that was saved here before', async ({
  page,
  open,
  install,
}) => {
  let request = { id: 'r', version: 1, rows: [{ id: 'a' }] }
  const version = from('version', [variable, 'version'])
  const service = await install(
    {
      nodes: [
        button('加一行', addRow(fixed('name', '笔'))),
        cards('list', [words('row', `项${tag('名', loopItem, 'name')}。`)], { openInterfaceBind: false }),
        button(
          '保存',
          call('post', 'save', { ...sends(version, rows), outputParams: [takes('version')] }),
          tip('已保存'),
        ),
      ],
      created: [call('get', 'request', { outputParams: [takes('id'), takes('version'), takesRows('rows')] })],
      variables: ['id', 'version'],
    },
    name => {
      // The stored list has the new row in front under an id given by the service, so neither the
      // position nor the id matches what the page had before saving.
      if (name === 'save') request = { id: 'r', version: 2, rows: [{ id: 'b' }, { id: 'a' }] }
      return request
    },
  )
  await open('/paasrend/app')
  await press(page, '加一行')
  await press(page, '保存')
  await expectToast(page, '已保存')
  await page.waitForTimeout(1500)
  await press(page, '加一行')
  // One pen is saved and the other has just been added, so the list holds unsaved work when the
  // colleague's row comes.
  await expect(page.getByText('项笔。')).toHaveCount(2)
  // The rows are sent as one list. If the page took over version 3 but kept its own rows, the next
  // save would look up to date and remove row c.
  request = { id: 'r', version: 3, rows: [{ id: 'b' }, { id: 'a' }, { id: 'c' }] }
  await lookAtHelp(page)
  const { length } = service.sent
  await press(page, '保存')
  // Version 2 is the honest number for a list without row c, as it lets the service notice the
  // conflict. The slice leaves out the requests sent before this press.
  await expect.poll(() => service.sent.slice(length).join()).toContain('"version":"2"')
})

test('an amount that was refused can be saved beside what a colleague has counted', async ({
  page,
  open,
  install,
}) => {
  let row = { id: 'a', version: 1, amount: '5' }
  // Id, version and amount are taken from the row itself and not from variables of the page, so
  // the version has to be renewed inside the row.
  const sent = ['id', 'version', 'amount'].map(code => from(code, [loopItem, code]))
  // The list is read again when the page becomes visible, which is how the look at the help page
  // brings the colleague's row.
  const refresh = view('list', 'refresh')
  const service = await install(
    {
      nodes: [
        cards(
          'list',
          [input('amount'), button('保存', call('post', 'save', sends(...sent)))],
          records('rows'),
        ),
      ],
      pageVisible: [refresh],
    },
    name => (name === 'save' ? { code: 51000, message: '已被修改，请刷新' } : [row]),
  )
  await open('/paasrend/app')
  await field(page, 'amount').fill('11')
  // The row on the page still has version 1 when it is saved, so the refusal comes before the new
  // version is known.
  row = { id: 'a', version: 2, amount: '99' }
  await press(page, '保存')
  await expectToast(page, '已被修改，请刷新')
  await lookAtHelp(page)
  await press(page, '保存')
  // Within one row the version follows the service and the amount stays with the member. An amount
  // of 99 would lose the entry, and version 1 would be refused again.
  await expect.poll(() => lastOf(service, 'save')).toBe('save {"id":"a","version":"2","amount":"11"}')
})
