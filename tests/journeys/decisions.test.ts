/*
 * Plays out decisions that meet a change made in the meantime: marks for a paper, a verdict on
 * homework, a vote, a leave and a group. The tests bring one or more pages to the point just
 * before submitting, then change the record through another page or directly in the platform's
 * data, and submit. They look at both sides afterwards: the message the late person reads, and the
 * stored record, which must keep the decision that counted.
 */
import { attemptsOf, begin, confirm, handIn } from './support/exams'
import { tasks } from '../../platform/data/messages/homework'
import { examAPI } from '../../src/api/exam'
import { expect, expectToast, test } from './fixture'

/**
 * The exact name keeps out buttons whose label merely contains these characters.
 */
const submit = { name: '提交', exact: true }

test('of two lecturers with the same paper the first one’s marks count, and the second one reads that', async ({
  page,
  open,
  signIn,
  colleague,
  platform,
}) => {
  await signIn()
  await begin({ page, open }, 'exam-03')
  await page.getByPlaceholder('请输入口令，最多6位').fill('BL2026')
  await page.getByRole('button', { name: '确定' }).click()
  await handIn(page)
  await confirm(page).click()
  await confirm(page).click()
  await expect(page.getByText('主观题批阅后公布成绩', { exact: true })).toBeVisible()

  // A function, because the record is to be read afresh at each comparison and not remembered from
  // before the marking.
  const attempt = () => attemptsOf(platform, 'exam-03')[0]!
  platform.data.members.where({ name: 'wangyutong' })[0]!.roles.lecturer = true
  const markers = [await colleague('chensiyuan'), await colleague('wangyutong')] as const
  // Both lecturers have the paper open with 20 typed in before either submits, so neither page can
  // know of the other's marks.
  for (const { open: go, page: list } of markers) {
    await go('/agency')
    await list.getByRole('tab', { name: '试卷' }).click()
    await list.getByRole('button', { name: '林晓舟' }).click()
    await list.getByRole('textbox', { name: '得分' }).first().fill('20')
  }
  const [first, second] = markers
  // Lost answers make nobody the second one.
  await first.line.loseAnswer(examAPI.mark_paper_info)
  // The first press ends in a network message, the same person's second press has to succeed. Had
  // the repeat been treated as a rival's, it would read 该试卷已处理 instead.
  await first.page.getByRole('button', submit).click()
  await expectToast(first.page, /网络/)
  await first.page.getByRole('button', submit).click()
  await expectToast(first.page, /评分已提交/)
  const { score } = attempt()
  // A different mark from the first lecturer's 20, so that an overwritten result would show as a
  // changed score below.
  await second.page.getByRole('textbox', { name: '得分' }).first().fill('3')
  await second.page.getByRole('button', submit).click()
  await expectToast(second.page, '该试卷已处理')
  expect(attempt().score).toBe(score)
  await expect(second.page).toHaveURL(/#\/agency$/)
  await expect(second.page.getByRole('button', { name: '林晓舟' })).toBeHidden()
  // Marks that did not count stand in nobody's way when the paper is marked anew.
  await second.open(`/activity/exam-markpaper/${attempt().id}/0/1`)
  // The 3 was typed but refused. Opening the same attempt by its address must not bring it back as
  // a leftover entry.
  await expect(second.page.getByRole('textbox', { name: '得分' }).first()).not.toHaveValue('3')
})

test('a verdict goes to the work that the reviewer has read, and only the first one counts', async ({
  colleague,
  platform,
}) => {
  const { works } = platform.data.messages
  const work = works.insert({
    taskId: tasks[0]!.id,
    memberId: 'member-01',
    title: '第一版',
    content: '<p>门口有三辆自行车</p>',
    attachmentList: [],
    commitTime: Date.now(),
    finishStatus: 3,
  })
  // The same reviewer twice, in two separate sessions, so the rule is tested for one person with
  // two devices.
  const [phone, computer] = [await colleague('chensiyuan'), await colleague('chensiyuan')]
  for (const { open: go, page: list } of [phone, computer]) {
    await go('/agency')
    await list.getByRole('tab', { name: '作业' }).click()
    await list.getByRole('button', { name: '林晓舟' }).click()
    await list.getByRole('button', { name: '去审核', exact: true }).click()
    await list.getByPlaceholder('请输入评语').fill('找得很准')
  }
  // Replaces title and content under the same id after both comments were typed. The verdicts now
  // belong to a text that is gone.
  Object.assign(work, { title: '第二版', content: '<p>配电箱打不开</p>' })
  await phone.page.getByRole('button', submit).click()
  await expect(phone.page.getByRole('heading', { name: '第二版' })).toBeVisible()
  // Still 3, as inserted: the press showed the new text and recorded nothing.
  expect(works.require(work.id).finishStatus).toBe(3)
  await phone.page.getByRole('button', { name: '去审核', exact: true }).click()
  // The refused verdict does not cost the reviewer the comment; it is there again when the form is
  // reopened.
  await expect(phone.page.getByPlaceholder('请输入评语')).toHaveValue('找得很准')
  await phone.page.getByRole('button', submit).click()
  await expect(phone.page).toHaveURL(/#\/agency$/)
  expect(works.require(work.id).finishStatus).toBe(1)

  // The computer still holds 第一版. Its first press therefore meets the changed text, and the
  // second, sent from the reopened form, meets the finished verdict. The status must stay 1
  // through both.
  await computer.page.getByRole('switch').click()
  await computer.page.getByRole('button', submit).click()
  await expect(computer.page.getByRole('heading', { name: '第二版' })).toBeVisible()
  await computer.page.getByRole('button', { name: '去审核', exact: true }).click()
  await computer.page.getByRole('button', submit).click()
  await expectToast(computer.page, '该事项已被处理')
  expect(works.require(work.id).finishStatus).toBe(1)
})

test('a vote counts for the option that was chosen, though the teacher has corrected the options', async ({
  page,
  open,
  signIn,
  platform,
}) => {
  const vote = platform.data.training.votes.require('class-vote-1')
  // Starts without ballots, so an empty object later proves that the refused vote left nothing
  // behind.
  vote.ballots = {}
  // Swaps the texts alone and leaves the rest of the two options where it was. A vote sent by
  // position or key would now count for the other text. A second call restores the first state.
  const exchange = () => {
    const [one, other] = vote.questions[0]!.questionAttrs
    ;[one!.value, other!.value] = [other!.value, one!.value]
  }
  await signIn()
  await open('/class/vote/class-vote-1')
  const theme = page.getByRole('radio', { name: '星空下的营地' })
  const photos = page.getByRole('checkbox', { name: '拍照' })
  await theme.click()
  await photos.click()
  exchange()
  await page.getByRole('button', submit).click()
  await expectToast(page, /已更新/)
  await expect(page.getByRole('radio').first()).toHaveText('老车间新故事')
  expect(vote.ballots).toEqual({})
  exchange()
  await page.reload()
  await expect(page.getByRole('radio').first()).toHaveText('星空下的营地')
  // The page was reloaded and the texts are back, so the choice made before must have been kept
  // and still fit.
  await expect(theme).toBeChecked()

  // By a slip two options read the same.
  for (const option of vote.questions[0]!.questionAttrs.slice(0, 2)) option.value = '星空下的晚餐'
  // The kept choice read 星空下的营地, which neither of the two options says now. The first press
  // reports the update, the second finds the question unanswered.
  await page.getByRole('button', submit).click()
  await expectToast(page, /已更新/)
  await page.getByRole('button', submit).click()
  await expectToast(page, '请完成所有题目')
  await page.getByRole('radio', { name: '星空下的晚餐' }).first().click()
  // What others have voted meanwhile changes nothing of it.
  Object.assign(vote.questions[0]!.questionAttrs[0]!, { selectPercent: 40 })
  await page.getByRole('button', submit).click()
  // One ballot out of one gives 100%; the 40 written into the option above must not show through.
  await expect(page.locator('.result').first()).toHaveText(/星空下的晚餐\s*100%/)
})

test('who comes second with a leave or a group reads what became of it', async ({ colleague, platform }) => {
  const { leaves, signs, groups, enrolments } = platform.data.training
  const leave = leaves.insert({
    classId: 'class-01',
    signId: signs.where({ classId: 'class-01' })[0]!.id,
    memberId: 'member-01',
    reason: '复查',
    leaveStatus: 1,
    createTime: Date.now() + 1000,
  })
  const { page, open } = await colleague('wangyutong')
  await open('/class/teacher/leaves/class-01?status=4')
  await page.getByRole('link', { name: '林晓舟' }).click()
  // Set in the data while the teacher's page is open, as if a colleague had decided first.
  leave.leaveStatus = 2
  await page.getByRole('button', submit).click()
  await expectToast(page, '该事项已被处理')
  await expect(page).toHaveURL(/leaves/)
  await expect(page.getByRole('link', { name: '林晓舟' })).toBeHidden()

  const [one, other] = ['甲组', '乙组'].map(name => groups.insert({ classId: 'class-01', name }))
  const [taken, free] = enrolments.where({ classId: 'class-01' })
  for (const trainee of [taken!, free!]) trainee.groupId = undefined
  await open(`/class/teacher/group/class-01/${other!.id}/4`)
  await page.getByRole('button', { name: '添加学员' }).click()
  for (const { member } of [taken!, free!])
    await page.getByRole('checkbox', { name: member.fullName }).check()
  // Happens after both boxes were ticked. The trainee who has a group by now keeps 甲组, the other
  // one still joins 乙组, so one conflict does not undo the rest of the request.
  taken!.groupId = one!.id
  await page.getByRole('button', { name: /确定/ }).click()
  await expectToast(page, `${taken!.member.fullName} 已有分组，未重复添加`)
  expect([taken!.groupId, free!.groupId]).toEqual([one!.id, other!.id])
})
