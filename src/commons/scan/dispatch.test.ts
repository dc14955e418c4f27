/*
 * Feeds scanned texts to `scanSuc` and compares what was opened with what the code names. The root
 * view set here writes store actions and router paths to `opened`, so the real handlers run up to
 * that point. Both are set anew before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { setVm } from '@/commons/rootView'
import { scanSuc } from './dispatch'

/** Every opening that a code led to: actions with their payloads, and paths. */
let opened: unknown[]
const dispatch = async (name: string, payload: any) => {
  // `vm` and `cb` are left out of the record, and `cb` is not called, so answers to sign-ins and
  // arrivals play no part here. A plain value such as 'x1' is recorded as { value: 'x1' }.
  const { vm: _vm, cb: _cb, ...rest } = payload && typeof payload === 'object' ? payload : { value: payload }
  opened.push([name, JSON.parse(JSON.stringify(rest))])
}

beforeEach(() => {
  vi.useFakeTimers()
  opened = []
  const push = async (to: any) => void opened.push(to.path ?? to)
  setVm({
    isLogin: true,
    $store: { dispatch, commit: () => undefined, state: { activityHome: { liveSwitch: true } } },
    $router: { push },
    global: { currentUser: { rootOrganization: { id: 'company-1' } } },
  } as never)
})

const link = (query: string) => `https://site/app/wechat/#/qrScan?${query}`

// In a link, `classId` wins over the type: type 6 with signId s1 and classId k1 is a sign-in, and
// without `signId` an arrival. With type 8, the class is in `businessId`.
test.each([
  ['{"businessType":0,"businessId":"c1"}', ['validateCourseInfo', { courseId: 'c1' }]],
  ['{"businessType":"2","businessId":"e1"}', ['before_exam', { id: 'e1', from: 'qrcode' }]],
  ['{"businessType":15,"businessId":"l1"}', ['goGenseeInspect', { id: 'l1', newliveType: 7 }]],
  [
    '{"businessType":6,"businessId":"s1","classId":"k1"}',
    ['qrSign', { signId: 's1', classId: 'k1', timeStamp: '' }],
  ],
  ['{"businessType":6,"businessId":"k1"}', ['qrReport', { classId: 'k1' }]],
  [
    link('businessType=8&businessId=k1&signId=s1&timeStamp=9'),
    ['qrSign', { signId: 's1', classId: 'k1', timeStamp: '9' }],
  ],
  [link('businessType=9&businessId=k1'), ['qrReport', { classId: 'k1' }]],
  [
    link('businessId=s1&businessType=6&company_id=5&signId=s1&classId=k1&timeStamp=9'),
    ['qrSign', { signId: 's1', classId: 'k1', timeStamp: '9' }],
  ],
  [link('businessId=k1&businessType=6&company_id=5&classId=k1'), ['qrReport', { classId: 'k1' }]],
  [link('businessType=10&businessId=d1'), ['homeGetLottery', { activityId: 'd1' }]],
  [
    link('businessType=4&businessId=r1&accessSecret=x'),
    ['research_activity_access', { researchQuestionaryId: 'r1' }],
  ],
  [link('businessType=11&businessId=../d1'), '/knowledge/detail/..%2Fd1'],
  ['https://pc/login?loginUUid=u1&organization=company-1', '/pclogin'],
  ['{"accessSecret":"x1"}', ['exchangeCoin', { value: 'x1' }]],
])('%s opens what it names', async (text, expected) => {
  // Not awaited, since the clock is faked: a timer on the way would only fire once the next line
  // moves the time.
  void scanSuc(text)
  await vi.advanceTimersByTimeAsync(1000)
  const last = opened.at(-1)
  if (Array.isArray(expected))
    expect(last).toEqual([expected[0], expect.objectContaining(expected[1] as object)])
  else expect(last).toBe(expected)
})

// An empty type must fail the digit check, since Number('') is 0, which is a course. null fails it
// too, as the text 'null'. 99 passes for a number, so it has to be turned down later.
test.each([
  'hello',
  '{"a":1}',
  '{"businessType":null,"businessId":"c1"}',
  '{"businessType":""}',
  link('businessType=99&businessId=x'),
])('%s opens nothing', async text => {
  void scanSuc(text)
  await vi.advanceTimersByTimeAsync(1000)
  expect(opened).toEqual([])
})
