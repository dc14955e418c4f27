import { beforeEach, describe, expect, it, vi } from 'vitest'
import { fixedModules } from '@/store'
import { createAppStore } from '@/store/createStore'
import { blockItems, feedItems, openByType, resourceItems, scanRecordItems } from './businessTypes'
import { filterRouterPath } from './itemAddress'
import { openItem } from './openItem'
import { setVm, type RootView } from '../rootView'

/** What was opened: actions with their payloads, and pages with their paths. */
let opened: [string, unknown?][]
const { links, sys, activityHome, root } = fixedModules
/**
 * The last name contains a slash, because the article opener dispatches the action under exactly
 * this path.
 */
const entries = [
  'validateCourseInfo',
  'before_exam',
  'research_activity_access',
  'goGenseeInspect',
  'before_goto_class',
  'gotoEexternalActivity',
  'knowledgeOperation/getArticleDetailData',
]

beforeEach(() => {
  opened = []
  // `callerOf` puts the whole view into the payload as `vm`, so it is taken out before the
  // comparison. The JSON round trip drops fields that are undefined, such as a missing
  // `homeConfigId`, and keeps later changes out of the record.
  const note = (name: string) => (_: unknown, payload: { vm: unknown }) => {
    const { vm: _vm, ...rest } = payload
    opened.push([name, JSON.parse(JSON.stringify(rest))])
  }
  const areas = {
    state: () => ({}),
    mutations: {},
    getters: {},
    actions: { ...Object.fromEntries(entries.map(name => [name, note(name)])), rulesKnown: () => undefined },
  }
  // `activityHome` keeps its state, as `liveTypeOf` reads `liveSwitch` from it, but loses its own
  // actions.
  const store = createAppStore({
    root,
    sys,
    activityHome: { ...activityHome, actions: {} },
    links,
    areas,
  } as never)
  // Only the path is recorded. Queries, such as the `subjectType` of a subject, are therefore not
  // compared here.
  const push = async (to: string | { path: string }) =>
    void opened.push([typeof to === 'string' ? to : to.path])
  setVm({
    isLogin: true,
    global: {},
    $store: store,
    $router: { push, currentRoute: { value: { path: '/' } } },
  } as unknown as RootView)
})

describe('openItem', () => {
  // Six calls leave seven entries, as an article first dispatches its action and then opens its
  // page. In the first payload, `name` has become `title` and `branchId` has become
  // `homeConfigId`.
  it('goes through the entry of the area that owns the item', async () => {
    await openItem('course', { id: 'c1', name: 'Sales', branchId: 'b1', type: 5, sourceId: 'k1' })
    await openItem('class', { id: 'k1', isTeacher: true })
    await openItem('survey', { id: 'r1', branchId: 'b1' })
    // `subjectType` 3 goes to the outside action only together with an address. Without one, as
    // for `s2`, the subject's own page opens.
    await openItem('subject', { id: 's1', subjectType: 3, url: 'https://elsewhere' })
    await openItem('subject', { id: 's2', subjectType: 3 })
    await openItem('article', { id: 'a1' })
    expect(opened).toEqual([
      ['validateCourseInfo', { courseId: 'c1', title: 'Sales', homeConfigId: 'b1', type: 5, sourceId: 'k1' }],
      ['before_goto_class', { key: { id: 'k1', isTeacher: true } }],
      ['research_activity_access', { researchQuestionaryId: 'r1', branchId: 'b1' }],
      ['gotoEexternalActivity', { id: 's1', subjectType: 3, url: 'https://elsewhere' }],
      ['/study/subject/detail/s2'],
      ['knowledgeOperation/getArticleDetailData', { id: 'a1' }],
      ['/artical-detail/a1'],
    ])
  })

  // The opener catches the rejection, so callers that ignore the promise cause no unhandled
  // rejection.
  it('leaves a live that does not open to the words of its area', async () => {
    const dispatch = () => Promise.reject(new Error('not let in'))
    setVm({ isLogin: true, $store: { dispatch } } as unknown as RootView)
    await expect(openItem('live', { id: 'l1', newliveType: 12 })).resolves.toBeUndefined()
  })

  it('leads a visitor by the sign-in to what only members open', async () => {
    const push = vi.fn()
    // This view has no `$store`, so the article's action cannot run. The redirect comes from the
    // address in `membersOnly`.
    setVm({ isLogin: false, $router: { push } } as unknown as RootView)
    await openItem('article', { id: 'a1' })
    expect(push).toHaveBeenCalledWith({ name: 'login', query: { redirect: '/artical-detail/a1' } })
  })

  it('keeps an id inside its segment of the path', async () => {
    // Slashes become %2F and the question mark becomes %3F, so the id can neither climb to another
    // route nor start a query.
    await openItem('subject', { id: '../../login?x' })
    expect(opened).toEqual([['/study/subject/detail/..%2F..%2Flogin%3Fx']])
  })
})

describe('openByType', () => {
  // The same number means different kinds in different lists, and it may come as a number or as
  // text. Some entries also add fields of their own, such as `toBasic` for the exam in
  // `blockItems`.
  it.each([
    [scanRecordItems, 0, 'validateCourseInfo', { courseId: 'i' }],
    [scanRecordItems, '15', 'goGenseeInspect', { id: 'i', newliveType: 7 }],
    [blockItems, 3, 'before_exam', { id: 'i', toBasic: true }],
    [feedItems, '8', 'before_goto_class', { key: { id: 'i' } }],
    [resourceItems, 6, 'goGenseeInspect', { id: 'i', newliveType: '' }],
  ])('reads %o %s', async (numbering, type, action, payload) => {
    await openByType(numbering, type, { id: 'i' })
    expect(opened).toEqual([[action, payload]])
  })

  // 0 is a course in `scanRecordItems`, and `Number('')` and `Number(null)` are both 0, so a plain
  // conversion would open a course for an empty type. The result is `undefined` itself, not a
  // promise.
  it.each(['', undefined, null, 99])('opens nothing for %o', type => {
    expect(openByType(scanRecordItems, type, { id: 'i' })).toBeUndefined()
  })
})

describe('gotoLinkBybusinessType', () => {
  const link = { id: 'i', meActivity: true }
  // `meActivity` reaches the exam for type 3 but not for type 7. Type 5 with the given address
  // goes to the outside action with `subjectType` 3 added; without an address it opens the class
  // page directly, not through `before_goto_class`.
  it.each([
    [{ ...link, type: 3 }, 'before_exam', { id: 'i', meActivity: true }],
    [{ ...link, type: 7 }, 'before_exam', { id: 'i' }],
    [{ ...link, type: '12' as const }, 'goGenseeInspect', { id: 'i', newliveType: 12 }],
    [{ id: 'i', type: 2, subjectType: 3 }, 'gotoEexternalActivity', { id: 'i', type: 2, subjectType: 3 }],
    [
      { id: 'i', type: 5, url: 'https://x/resource-auth/1' },
      'gotoEexternalActivity',
      { id: 'i', type: 5, subjectType: 3, url: 'https://x/resource-auth/1' },
    ],
    [{ id: 'i', type: 5 }, '/classdetails/i', undefined],
  ])('%o', async (payload, name, sent) => {
    const { $store } = (await import('../rootView')).rootVm
    await $store.dispatch('gotoLinkBybusinessType', payload)
    expect(opened[0]).toEqual(sent ? [name, sent] : [name])
    // Whatever raises `masks` while an item opens has to lower it again by the time the dispatch
    // settles.
    expect($store.state.masks).toBe(0)
  })
})

describe('filterRouterPath', () => {
  const fallback = () => void opened.push(['fallback'])
  // Parts after the id decide, too: `/r42/0` opens the survey, but `/r42/class-1` falls back. With
  // a hash in the address, the route is what follows it, so `?a=1` before it does not matter. The
  // class address ending in `k1` opens a class, although it contains the path of an exam.
  it.each([
    ['/activity/research/r42/0', 'research_activity_access', { researchQuestionaryId: 'r42' }],
    ['/activity/research/detail/r42/0?a=1', 'research_activity_access', { researchQuestionaryId: 'r42' }],
    ['/activity/research/r42', 'research_activity_access', { researchQuestionaryId: 'r42' }],
    ['https://x/app/#/study/course/detail/c9/?from=a/b#top', 'validateCourseInfo', { courseId: 'c9' }],
    ['https://x/?a=1#/activity/basic/exam/e1', 'before_exam', { id: 'e1', from: 'qrcode' }],
    ['/classdetails/activity/basic/exam/k1', 'before_goto_class', { key: { id: 'k1' } }],
    ['/activity/research/r42/class-1', 'fallback', undefined],
    ['/activity/gensee/l1?type=5&businessId=class-1', 'fallback', undefined],
    ['/lottery/0/l1', '/lottery/0/l1', undefined],
    ['/knowledge/detail/k1', 'fallback', undefined],
    ['/study/course/detail/', 'fallback', undefined],
  ])('%s', async (url, name, sent) => {
    // The fake clock must be in place before the call, or the timer that the call starts would not
    // follow it.
    vi.useFakeTimers()
    filterRouterPath({ type: 'url', url }, fallback)
    expect(opened).toEqual([['/home']])
    // The home page comes at once and the item within a second. The async variant also lets
    // promises settle between timers, so the dispatch is recorded before the check.
    await vi.advanceTimersByTimeAsync(1000)
    expect(opened[1]).toEqual(sent ? [name, sent] : [name])
    vi.useRealTimers()
  })
})
