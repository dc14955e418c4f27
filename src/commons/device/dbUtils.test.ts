/*
 * Runs the offline study functions against a real device database, with a fake root view that
 * supplies the signed-in member. The database is chosen from that member at each statement, while
 * the `userId` argument only fills or filters a column; several tests rely on the two being
 * different. Rows go in through the insert functions, are changed, and are read back to see what
 * is left.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { dbAccessAdapter, insertOffksInfo, rowsOf, selectOffksInfo, updateOffksInfo } from './dbUtils'
import {
  addStudyTime,
  deleteOffcsInfo,
  insertOffcsInfo,
  selectAllOffcsInfo,
  selectOffcsInfo,
} from './OffCSDao'
import { keepLearnedOffline } from '../study/offlineCourseInfo'
import { setVm } from '../rootView'

/**
 * Stays the same object throughout; only `currentUser` is replaced, and the next statement sees
 * it.
 */
const view = { global: {} as { currentUser?: { id: string; name: string } } }
const signIn = (id: string) => void (view.global.currentUser = { id, name: `name of ${id}` })

// A random id leads to a new database name, so each test starts with empty tables and nothing has
// to be cleared.
beforeEach(() => {
  setVm(view as never)
  signIn(`member ${Math.random()}`)
})

const me = () => view.global.currentUser!.id
const section = (id: string) => ({
  id,
  courseId: 'c',
  resourceId: `file of ${id}`,
  lessonLocation: 0,
  resourceTotalTime: 180,
  studyTime: 0,
  createTime: 1000,
})
const studied = async (id: string) => dbAccessAdapter(await selectOffcsInfo({ id }, me()))

test('each member has a database with tables, whoever was signed in before', async () => {
  const first = me()
  await insertOffcsInfo(section('s1'), first)
  signIn('another')
  await insertOffcsInfo(section('s1'), 'another')
  expect(rowsOf(await selectAllOffcsInfo('another'))).toHaveLength(1)
  // Asks the database of "another" for the first member's rows: they lie in a different database.
  expect(rowsOf(await selectAllOffcsInfo(first))).toEqual([])

  signIn(first)
  expect(await studied('s1')).toMatchObject({ ...section('s1'), userId: first })
})

test('what was studied while the row was on its way to the server stays', async () => {
  await insertOffcsInfo(section('s1'), me())
  // The id exists, so this insert is ignored. Otherwise the 500 seconds would show up in the sum
  // below.
  await insertOffcsInfo({ ...section('s1'), studyTime: 500 }, me())
  const add = (studyTime: number) =>
    addStudyTime({ id: 's1', studyTime, lessonLocation: studyTime, resourceTotalTime: 180 }, me())
  await add(90)
  const sent = (await studied('s1'))!
  expect(sent).toMatchObject({ studyTime: 90, lessonLocation: 90, createTime: 1000 })
  expect(sent).not.toHaveProperty('completedLocation')
  keepLearnedOffline(sent, { completedLocation: '[[0,90]]', studyTime: 0 })
  expect((await studied('s1'))!.completedLocation).toBe('[[0,90]]')

  await add(7)
  // The row holds 90 + 7 = 97 seconds by now and `sent` says 90, so 7 stay and `createTime` moves
  // to the present.
  await deleteOffcsInfo(sent, me())
  const left = (await studied('s1'))!
  expect(left.studyTime).toBe(7)
  expect(left.createTime).toBeGreaterThan(1000)
  // 7 - 7 = 0, and a row without seconds left is deleted.
  await deleteOffcsInfo(left, me())
  expect(await studied('s1')).toBeNull()
})

test('what an older client kept of somebody else leaves room for the member, and can be passed on', async () => {
  const first = me()
  // The first member is signed in, so these rows of "late" land in the first member's database.
  await insertOffcsInfo({ ...section('s1'), studyTime: 40 }, 'late')
  await insertOffksInfo({ id: 'k1', resourceId: 'file' }, 'late')

  // Fresh modules have no open databases, so the next statement opens this one again and renames
  // the foreign rows. The new `rootView` needs its view before that.
  vi.resetModules()
  ;(await import('../rootView')).setVm(view as never)
  const { addStudyTime: add, ...rows } = await import('./OffCSDao')
  const { insertOffksInfo: insertDocument, selectOffksInfo: selectDocument } = await import('./dbUtils')
  // Without the renaming, "s1" would still be taken and this insert ignored. The old row is now
  // "s1 late", and `selectOthersOffcsInfo` strips the suffix again.
  await rows.insertOffcsInfo(section('s1'), first)
  await add({ id: 's1', studyTime: 60, lessonLocation: 60, resourceTotalTime: 180 }, first)
  expect(rowsOf(await rows.selectAllOffcsInfo(first))).toMatchObject([{ id: 's1', studyTime: 60 }])
  expect(await rows.selectOthersOffcsInfo(first)).toMatchObject([{ row: { id: 's1', studyTime: 40 } }])
  await insertDocument({ id: 'k1', resourceId: 'file' }, first)
  expect(rowsOf(await selectDocument({ id: 'k1' }, first))).toHaveLength(1)
})

// The cast gets past the row type, which wants a number. Adding to a bare NULL would give NULL and
// lose the 60 seconds.
test.each([null, ''])('study time that is %j counts as none', async studyTime => {
  await insertOffcsInfo({ ...section('s1'), studyTime: studyTime as never }, me())
  expect(await studied('s1')).toMatchObject({ studyTime: 0 })
  await addStudyTime({ id: 's1', studyTime: 60, lessonLocation: 60, resourceTotalTime: 180 }, me())
  const row = (await studied('s1'))!
  expect(row.studyTime).toBe(60)
  await deleteOffcsInfo(row, me())
  expect(await studied('s1')).toBeNull()
})

test('knowledge study is kept as texts, and a second row changes nothing', async () => {
  const row = { id: 'k1', resourceId: 'file', lessonLocation: 12 }
  await insertOffksInfo(row, me())
  await insertOffksInfo({ ...row, lessonLocation: 99 }, me())
  const stored = async () => dbAccessAdapter(await selectOffksInfo(row, me()))
  expect(await stored()).toMatchObject({ lessonLocation: 12, resourceTotalTime: '0', studyTime: '0' })
  // The missing total and the number 0 both fall back to the text "0".
  await updateOffksInfo({ id: 'k1', lessonLocation: 30, studyTime: 0 }, me())
  expect(await stored()).toMatchObject({ lessonLocation: 30, resourceTotalTime: '0', studyTime: '0' })
})

// With no database the call throws inside `executeSql`, which catches it and resolves to
// `undefined` without using either callback.
test('without a member no statement runs, and nobody waits for it', async () => {
  view.global.currentUser = undefined
  let isCalled = false
  const call = () => void (isCalled = true)
  expect(await selectAllOffcsInfo('m1', call, call)).toBeUndefined()
  expect(isCalled).toBe(false)
})
