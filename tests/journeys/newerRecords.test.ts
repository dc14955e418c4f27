/*
 * Checks what becomes of a begun edit when the same record changes elsewhere in the meantime. A
 * table of forms feeds one test body, which runs across a reload and across leaving and returning;
 * there, the fields changed by others and the field typed by the member must both end up in the
 * record. The tests after it cover cases where both sides touched one text, where a draft has
 * grown old, or where an address or a choice has to lead to the right record. Others' changes are
 * made straight in platform.data or through a second session of the same account.
 */
import type { Page } from '@playwright/test'
import { tasks } from '../../platform/data/messages/homework'
import type { PlatformData } from '../../platform/types'
import { expect, expectToast, test } from './fixture'

interface Form {
  name: string
  account: string
  /** The page of the form; or the one from which `edit` opens it, and again after a reload where it is a sheet. */
  at: string
  edit?: (page: Page) => Promise<unknown>
  /**
   * The form lies over its page: it is left by 关闭 rather than by going back, its save button is
   * sought inside the dialog, and a reload takes it away, so edit must be given and runs again.
   */
  isSheet?: boolean
  /**
   * Has to hand out the stored object itself and not a copy, since the test writes newer into it
   * and later polls it for what the save has stored. It may also create or prepare the record.
   */
  record: (data: PlatformData) => object
  /** What others change in it. */
  newer: object
  /** The field that the member changes, by its name or placeholder, and what is typed there. */
  field: string
  /**
   * Keyed by the name in the record, while field names the input on the page: the address form
   * fills 请输入收货人姓名 and the record gets recipient. The test types the first value alone, so one
   * entry is what it can handle.
   */
  typed: Record<string, string>
  save: string
}

const linxiao = 'member-01'
const chensiyuan = 'member-02'
const edit = (page: Page) => page.getByRole('button', { name: '编辑', exact: true }).click()
const soon = Date.now() + 3_600_000
/**
 * Looks for the live first and inserts it if there is none, so one that exists keeps its own way
 * whatever is passed in. The start lies an hour after this module was loaded.
 */
const live = (way: 'created' | 'applied') => (data: PlatformData) =>
  data.lives.table.find('own-live') ??
  data.lives.table.insert({
    id: 'own-live',
    subject: '季度复盘',
    description: '',
    coverPath: '',
    vendor: 'own',
    startTime: soon,
    duration: 60,
    isForMembers: true,
    isForGuests: false,
    isDisplayed: true,
    lecturerId: chensiyuan,
    creatorId: chensiyuan,
    businesses: [],
    way,
  })

/** Forms whose save stores the whole record. */
const forms: Form[] = [
  {
    name: 'homework',
    account: 'linxiao',
    at: `/workDetails/null/${tasks[0]!.id}`,
    edit,
    record: ({ messages }) =>
      messages.works.once(
        { memberId: linxiao },
        {
          memberId: linxiao,
          taskId: tasks[0]!.id,
          title: '配电箱',
          content: '<p>打不开</p>',
          contentTxt: '打不开',
          attachmentList: [],
          commitTime: Date.now(),
          finishStatus: 3,
        },
      ),
    newer: { content: '<p>三号门也打不开</p>' },
    field: '请输入标题',
    typed: { title: '门和配电箱' },
    save: '提交',
  },
  {
    name: 'a sign-in of a class',
    account: 'wangyutong',
    at: '/class/teacher/signs/class-01',
    async edit(page) {
      const sign = page.getByRole('article').filter({ hasText: '参观集合' })
      await sign.getByRole('button', { name: '更多' }).click()
      await edit(page)
    },
    isSheet: true,
    // Must be the sign that edit finds by the text 参观集合; otherwise the test would change one
    // record and save another.
    record: ({ training }) => training.signs.require('class-sign-21'),
    newer: { place: '三号楼大厅' },
    field: 'name',
    typed: { name: '参观集合点名' },
    save: '保存',
  },
  {
    name: 'an address',
    account: 'linxiao',
    at: '/profile/address',
    edit,
    record: ({ shop }) =>
      shop.addresses.once(
        { recipientNumber: '13800000001' },
        {
          memberId: linxiao,
          recipient: '林晓舟',
          recipientNumber: '13800000001',
          recipientAddress: '旧街1号',
          isDefault: 1,
        },
      ),
    newer: { recipientAddress: '新街88号' },
    field: '请输入收货人姓名',
    typed: { recipient: '林小舟' },
    save: '保存',
  },
  {
    name: "a live in the platform's own room",
    account: 'chensiyuan',
    at: '/live/create/edit/own-live',
    record: live('created'),
    newer: { isForGuests: true },
    field: 'subject',
    typed: { subject: '年度复盘' },
    save: '提交',
  },
  {
    name: 'a live that was applied for',
    account: 'chensiyuan',
    at: '/live/apply/reserve?id=own-live',
    record: live('applied'),
    newer: { lecturerDesc: '财务负责人' },
    field: 'subject',
    typed: { subject: '年度复盘' },
    save: '提交',
  },
  {
    name: 'a question',
    account: 'linxiao',
    at: '/ask/write/edit/question/question-01',
    record: ({ ask }) => ask.posts.require('question-01'),
    newer: { topicIds: ['topic-03', 'topic-04'] },
    field: 'title',
    typed: { title: '报销单还能撤回吗？' },
    save: '发布',
  },
  {
    name: 'a document',
    account: 'linxiao',
    at: '/knowledge/add-knowledge?file=document-01&backPageCount=-1',
    record: ({ knowledge }) =>
      Object.assign(knowledge.documents.require('document-01'), { uploadMemberId: linxiao }),
    newer: { description: '人手一份', topicIds: ['topic-03'] },
    field: 'name',
    typed: { name: '员工手册第二版' },
    save: '保存',
  },
  {
    name: 'a learning package',
    account: 'chensiyuan',
    at: '/center/director/send-learning-package?id=package-1',
    record: ({ study }) => Object.assign(study.packages.require('package-1'), { status: 1 }),
    newer: { description: '三门课，一个周末', audience: ['member-11'] },
    field: 'name',
    typed: { name: '读懂数据' },
    save: '保存',
  },
]

// Eight forms in two ways give sixteen tests.
for (const form of forms)
  for (const isReload of [true, false])
    test(`${form.name}: what others have changed stays when it is saved after ${isReload ? 'a reload' : 'coming back to it'}`, async ({
      page,
      open,
      signIn,
      platform,
    }) => {
      const record = form.record(platform.data)
      const [typed] = Object.values(form.typed)
      const field = page.locator(`[name="${form.field}"], [placeholder="${form.field}"]`)
      // Text filled in before the record has arrived could be overwritten by it, so a non-empty
      // value is awaited first. The chosen field of a form therefore must not be empty in its
      // record.
      async function write() {
        await expect(field).toHaveValue(/./)
        await field.fill(typed!)
      }
      await signIn(form.account)
      await open(form.at)
      await form.edit?.(page)
      await write()
      if (isReload) {
        await field.blur()
        // The stored record changes after the member has typed and before the page reads it again,
        // so the draft stems from an older record than the one that is loaded.
        Object.assign(record, form.newer)
        await page.reload()
        if (form.isSheet) await form.edit!(page)
        await expect(field).toHaveValue(typed!)
      } else {
        // A sheet is closed, a form reached through edit is left by going back, and a form with
        // its own address is simply opened anew.
        if (form.isSheet) await page.getByRole('button', { name: '关闭' }).click()
        else if (form.edit) await page.goBack()
        Object.assign(record, form.newer)
        if (form.edit) await form.edit(page)
        else await open(form.at)
      }
      // Coming back is not checked for the draft, so the text is typed again to give both ways the
      // same input for the save.
      await write()
      const dialog = form.isSheet ? page.getByRole('dialog') : page
      await dialog.getByRole('button', { name: form.save, exact: true }).click()
      // For the address this means 新街88号 from the others beside 林小舟 from the member. A save that
      // sent the old record whole would bring 旧街1号 back.
      await expect.poll(() => record).toMatchObject({ ...form.newer, ...form.typed })
    })

test('who has begun to rewrite a text that is another one by now sees that, and may go on', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const post = platform.data.ask.posts.require('question-01')
  const body = page.locator('.tiptap')
  const goesOn = page.getByRole('dialog').getByText('继续编辑吗')
  await signIn()
  await open('/ask/write/edit/question/question-01')
  const mine = '我写了半个小时'
  // The two rounds follow one another on the same post: the first drops the draft and starts the
  // second from 只改了一个字, the second keeps it. While the question is open the newer text is shown,
  // and after the answer a further reload has to show the same text again.
  for (const [newer, answer, shown] of [
    ['只改了一个字', '放弃草稿', '只改了一个字'],
    ['又改了一句', '确定', mine],
  ] as const) {
    await expect(body).toHaveText(/./)
    await body.fill(mine)
    await body.blur()
    post.content = `<p>${newer}</p>`
    await page.reload()
    await expect(goesOn).toBeVisible()
    await expect(body).toHaveText(newer)
    await page.getByRole('button', { name: answer }).click()
    await expect(body).toHaveText(shown)
    await page.reload()
    await expect(body).toHaveText(shown)
  }
})

test('half an introduction never lies over the whole one that was written elsewhere', async ({
  page,
  open,
  signIn,
  colleague,
}) => {
  const editor = '/profile/lecturer-edit/lecturer-01/lecture?isEdit=1'
  const field = page.getByRole('textbox')
  await signIn('chensiyuan')
  await open(editor)
  await expect(field).toContainText('十六年制造现场经验')
  await field.fill('我教')
  await field.blur()
  await open('/home')

  const computer = await colleague('chensiyuan')
  await computer.open(editor)
  const whole = computer.page.getByRole('textbox')
  await expect(whole).toContainText('十六年制造现场经验')
  await whole.fill('我教大家看懂数据。')
  await computer.page.getByRole('button', { name: '完成' }).click()
  await expectToast(computer.page, '保存成功')
  await open(editor)
  await expect(field).toHaveText('我教大家看懂数据。')
})

test('an old choice of a judge never lies over the marks that were given since', async ({
  page,
  open,
  signIn,
  colleague,
}) => {
  const table = '/profile/scoretab/works-01/score-table-1/works-01-entry-2/true'
  const last = (on: typeof page) => on.getByRole('radio', { name: /记得一部分/ })
  await signIn('chensiyuan')
  await open(table)
  await last(page).click()
  await open('/home')

  const computer = await colleague('chensiyuan')
  await computer.open(table)
  // More than one criterion has the label 马上能用, so place picks which of the equal radios is meant,
  // counted from 0.
  const choose = (name: RegExp, place = 0) => computer.page.getByRole('radio', { name }).nth(place).click()
  await choose(/马上能用/)
  await choose(/马上能用/, 1)
  await choose(/一遍就懂/)
  await choose(/记得住/)
  const total = await computer.page.locator('.total').innerText()
  await computer.page.getByRole('button', { name: '提交' }).click()
  await expectToast(computer.page, '评分成功')

  await open(table)
  await expect(last(page)).not.toBeChecked()
  await page.getByRole('button', { name: '放弃草稿' }).click()
  await expect(page.locator('.total')).toHaveText(total)
})

test('the way back leads to each learning package under its own address', async ({ page, open, signIn }) => {
  const name = page.getByRole('textbox', { name: '名称' })
  const editor = (id: string) => `/center/director/send-learning-package?id=${id}`
  // Changing the hash moves within the loaded app and adds to its history. The two steps back thus
  // lead from package-4 over /home to package-1, and the editor has to load by the id in its
  // address.
  const go = (address: string) => page.evaluate(hash => void (location.hash = hash), address)
  await signIn('chensiyuan')
  await open(editor('package-1'))
  await expect(name).toHaveValue(/读懂数据/)
  await go('/home')
  await expect(page.getByRole('heading', { name: '学院资讯' })).toBeVisible()
  await go(editor('package-4'))
  await expect(name).toHaveValue(/沟通/)
  await page.goBack()
  await page.goBack()
  await expect(name).toHaveValue(/读懂数据/)
})

test('what is chosen on a page that was loaded anew joins what others have changed', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const { posts, topics } = platform.data.ask
  const post = posts.require('question-01')
  await signIn()
  await open('/ask/write/edit/question/question-01')
  await page.locator('[name=title]').fill('报销单还能撤回吗？')
  await page.getByRole('button', { name: '最多可添加5个话题' }).click()
  const topic = page.getByRole('button', { name: '# 安全经验' })
  await expect(topic).toBeVisible()
  // The topics change while the member stands in the choice of topics, with a title typed but not
  // sent. The published question must hold both newer topics and the chosen one.
  post.topicIds = ['topic-03', 'topic-04']
  await page.reload()
  await topic.click()
  await page.getByRole('button', { name: '确定' }).click()
  await page.getByRole('button', { name: '发布' }).click()
  const chosen = topics.where({ name: '安全经验' })[0]!.id
  await expect
    .poll(() => post)
    .toMatchObject({ title: '报销单还能撤回吗？', topicIds: ['topic-03', 'topic-04', chosen] })
})

test('an article that was written on at the computer comes back with its circles', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const { circles, drafts, sharers } = platform.data.knowledge
  const title = page.getByRole('textbox', { name: '请输入标题' })
  await signIn('chensiyuan')
  await open('/add-article?articleType=0')
  await title.fill('带新人')
  await page.getByText('选择圈子').click()
  await page.getByRole('button', { name: '读图会' }).click()
  await page.getByRole('button', { name: '确定(1)' }).click()
  await expect(title).toHaveValue('带新人')
  const others = ['安全员之家', '内训师俱乐部']
  // A draft as another device would have left it, with the circle ids joined by commas. The local
  // one says 带新人 with 读图会; 确定 takes the stored one, whose circles must be shown by name.
  drafts.insert({
    shareId: sharers.where({ memberId: chensiyuan })[0]!.id,
    title: '带新人的四周',
    content: '<p>第一周只看不动手。</p>',
    knowledgeIds: others.map(name => circles.where({ name })[0]!.id).join(),
  } as never)
  await page.reload()
  await page.getByRole('button', { name: '确定' }).click()
  await expect(title).toHaveValue('带新人的四周')
  for (const name of others) await expect(page.getByText(name)).toBeVisible()
})
