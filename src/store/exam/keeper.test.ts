/*
 * Runs the real client code for exams against the real exam service in one process, with a
 * simulated network between them. The mocked HTTP client hands each request to `badLine`, which
 * loses, delays or repeats it and calls the service when it arrives. Nothing moves unless the test
 * calls `wait` or `until`, which advance the fake clock. `startClient` imitates a killed client by
 * reloading the modules while `localStorage` stays. Each seed ends by comparing the answers last
 * on the screen with those the service holds.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { Routes } from '../../../platform/core/routes'
import { createData } from '../../../platform/data'
import { exams } from '../../../platform/services/exams'
import { systemAPI } from '@/api/system'
import type { Question } from './questions'

/*
 * A member answers a long paper on a bad day: requests and answers get lost, come late or twice, the network goes, the
 * client is killed. All of it at random, but the same again for each seed.
 */

function dice(seed: number) {
  let state = seed
  const next = () => {
    // A linear congruential generator: seed 1 gives 1103527590, and so a first number of about
    // 0.514. Large products are rounded, but in the same way on each run.
    state = (state * 1_103_515_245 + 12_345) % 2 ** 31
    return state / 2 ** 31
  }
  return {
    chance: (share: number) => next() < share,
    below: (limit: number) => Math.floor(next() * limit),
    oneOf: <T>(list: readonly T[]) => list[Math.floor(next() * list.length)]!,
  }
}
type Dice = ReturnType<typeof dice>

/** The exam service of the demo company, without its server. */
function servedExams() {
  const routes = new Routes()
  const data = createData()
  const add = (method: string) => (path: string, answer: never) => routes.add(method, path, answer, 'exams')
  const platform = { get: add('GET'), post: add('POST'), put: add('PUT'), remove: add('DELETE') }
  // The clock answers from the same `data.now` that the exam service gets, so the two cannot
  // disagree about the time.
  routes.add('GET', systemAPI.serviceTime, () => data.now(), 'clock')
  exams({ ...platform, data, now: data.now, onServer: () => {} } as never)
  const member = data.members.all()[0]!
  return {
    data,
    ask(method: string, path: string, form: object) {
      const { answer, params } = routes.find(method, path)!
      const query = Object.fromEntries(new URLSearchParams(path.split('?')[1]))
      const exchange = { member, authorization: 'token', form, params, query }
      // The trip through JSON gives the client a copy, as a network would, and not the service's
      // own objects. An answer of `undefined` has no JSON text, so it becomes an empty object.
      return JSON.parse(JSON.stringify(answer(exchange as never) ?? {}))
    },
  }
}

/** What lies between client and platform. Time passes in `wait`, for both of them. */
function badLine({ chance, below }: Dice, ask: ReturnType<typeof servedExams>['ask']) {
  const onTheWay: { at: number; arrive: () => void }[] = []
  const later = (delay: number, arrive: () => void) => onTheWay.push({ at: Date.now() + delay, arrive })
  const line = {
    isDown: false,
    /** Replies to a client that was killed reach nobody. */
    life: 0,
    send(method: string, path: string, form: object) {
      // The life at the time of sending. Only replies are tied to it: a request already on its way
      // still reaches the platform after the client was killed.
      const { life } = line
      return new Promise<{ body: unknown }>((resolve, reject) => {
        const heard = (delay: number, act: () => void) => later(delay, () => line.life === life && act())
        // Status 0 stands for a network failure, which `openPaper` answers with another try. The
        // client learns of it up to 30 seconds later.
        const lose = () => heard(below(30_000), () => reject({ status: 0 }))
        // Checked only when something is sent. What is already on the way still arrives.
        if (line.isDown) return lose()
        const arrive = (isHeard: boolean) => () => {
          const reply = (() => {
            try {
              return { body: ask(method, path, form) }
            } catch (refusal) {
              return { refusal }
            }
          })()
          if (!isHeard) return
          heard(below(300), () =>
            'body' in reply ? resolve(reply as never) : reject({ status: 400, body: reply.refusal }),
          )
        }
        if (chance(0.15)) return lose()
        if (chance(0.15)) {
          // The platform does what is asked, soon or much later, and the client never learns of it.
          later(below(60_000), arrive(false))
          return lose()
        }
        const delay = chance(0.2) ? below(25_000) : below(500)
        later(delay, arrive(true))
        // The same form arrives a second time, up to a minute after the first, so an old save can
        // come after a newer one.
        if (method === 'POST' && chance(0.2)) later(delay + below(60_000), arrive(false))
      })
    },
    async wait(milliseconds: number) {
      const end = Date.now() + milliseconds
      for (;;) {
        // Sorted again in each round, as an arrival or a timer may have added something that is
        // due earlier.
        onTheWay.sort((one, other) => one.at - other.at)
        const next = onTheWay[0] && onTheWay[0].at <= end ? onTheWay.shift() : undefined
        // A timer that fires during this step may send something due before `next`. It is then
        // overdue in the next round, and the negative difference becomes 0.
        await vi.advanceTimersByTimeAsync(Math.max(0, (next?.at ?? end) - Date.now()))
        if (!next) return
        next.arrive()
      }
    },
    /** Waits until something has come to its end. */
    async until<T>(work: Promise<T>): Promise<T> {
      let isDone = false
      const done = () => void (isDone = true)
      // Handles failure too, so that the loop ends; returning `work` then passes the failure on to
      // the caller.
      work.then(done, done)
      while (!isDone) await line.wait(100)
      return work
    },
  }
  return line
}
type Line = ReturnType<typeof badLine>

/**
 * `vi.mock` is moved above the other code of the module, so its factories can only use a holder
 * that is hoisted as well. Each test puts its own line into it.
 */
const http = vi.hoisted(() => ({ line: undefined as Line | undefined }))
vi.mock('@/commons/http/client', () => ({
  request: (path: string) => http.line!.send('GET', path, {}),
  read: async (path: string) => (await http.line!.send('GET', path, {})).body,
  postForm: (path: string, form: object) => http.line!.send('POST', path, form),
}))
vi.mock('@/commons/feedback/dialogs', () => ({ ask: () => true }))
vi.mock('@/commons/feedback/toast', () => ({ toast: () => {} }))

const examId = 'exam-01'

/** A client that has just started: nothing is left of the one before but what lies on the device. */
async function startClient(line: Line) {
  const now = Date.now()
  // The timers of the killed client must not fire in the new one.
  vi.clearAllTimers()
  // That has turned the clock back as well.
  vi.setSystemTime(now)
  // The imports below then load the modules afresh, without the variables of the client before.
  // They must come after this line.
  vi.resetModules()
  line.life++
  const [{ setVm }, { default: actions }, unsent, keeping, { loadOpenPaper }, { answeredOf }, time] =
    await Promise.all([
      import('@/commons/rootView'),
      import('./actions'),
      import('@/commons/keeping/unsent'),
      import('./keeper'),
      import('./loadPaper'),
      import('./questions'),
      import('@/commons/http/serverTime'),
    ])
  setVm({
    global: { currentUser: { id: 'linxiao' } },
    isConnectNetwork: true,
    $store: {
      dispatch: (name: string, work: never) => actions[name as 'sendOwedAnswers']({} as never, work),
    },
  } as never)

  async function openPaper(begins: boolean) {
    for (;;) {
      try {
        const { exam, questions, stored } = await line.until(
          loadOpenPaper({ examId, begins: begins ? 1 : 0 }),
        )
        const { id: examRecordId, endTime } = exam.examRecord
        const attempt = {
          examId,
          examRecordId,
          owner: 'linxiao',
          endTime: () => endTime,
          now: time.serverNow,
        }
        return { questions: answeredOf(questions), keeper: keeping.answerKeeper(attempt, questions, stored) }
      } catch (failure) {
        // Only a lost connection is tried again; a refusal by the platform fails the test. A lost
        // reply may mean that the attempt has already begun, so a repeated start has to find the
        // same one.
        if ((failure as { status: number }).status !== 0) throw failure
      }
    }
  }
  return { openPaper, sendUnsent: unsent.sendUnsent }
}

/**
 * An array becomes text joined by commas, as in the saved format: `['2', '7']` gives "2,7".
 */
const answersOf = (questions: readonly Question[]) =>
  Object.fromEntries(questions.map(({ id, answerRecord }) => [id, String(answerRecord.answer)]))

beforeEach(() => {
  // Only between tests: within one, the storage is the device that outlives each client.
  localStorage.clear()
  vi.useFakeTimers()
})
afterEach(() => vi.useRealTimers())

test.each(Array.from({ length: 25 }, (_, index) => 7 * index + 1))(
  'whatever happens on the way, the platform ends with what the member last saw (seed %i)',
  async seed => {
    // The line and the member share these dice, so the seed fixes the whole course of events.
    const { chance, below, oneOf } = dice(seed)
    const { data, ask } = servedExams()
    const line = badLine({ chance, below, oneOf }, ask)
    http.line = line

    let client = await startClient(line)
    let paper = await client.openPaper(true)
    for (let step = 0; step < 60; step++) {
      if (chance(0.1)) line.isDown = !line.isDown
      if (chance(0.08)) {
        const seen = answersOf(paper.questions)
        client = await startClient(line)
        // A paper that cannot be loaded is not shown at all.
        line.isDown = false
        paper = await client.openPaper(false)
        expect(answersOf(paper.questions)).toEqual(seen)
      }
      const question = oneOf(paper.questions)
      if (question.type === 5) {
        question.answerRecord.answer += `第${step}句。`
        paper.keeper.typed(question)
        // Typed text is saved on the device after 400 ms. If the client were killed sooner, the
        // last sentence would rightly be missing, and the comparison after the restart would fail.
        await line.wait(500)
      } else {
        const option = String(below(4))
        question.answerRecord.answer = question.type === 2 ? [option, '7'] : option
        paper.keeper.answered(question)
      }
      // Automatic saves are due after 20 seconds. The long pauses let them happen, while the short
      // ones collect several answers for one save.
      await line.wait(below(chance(0.3) ? 40_000 : 2000))
    }

    const seen = answersOf(paper.questions)
    const isClosed = chance(0.5)
    if (isClosed) {
      // The client is closed, and time runs out before it starts again.
      client = await startClient(line)
      await line.wait(60 * 60_000)
    }
    line.isDown = false
    const [attempt, ...others] = data.exams.attempts.where({ examId, memberId: data.members.all()[0]!.id })
    // The line still loses requests, so one try may not be enough. The limit keeps a hand-in that
    // never succeeds from looping forever.
    for (let tries = 0; tries < 50 && attempt!.status < 4; tries++)
      await line.until<unknown>(
        isClosed ? client.sendUnsent() : paper.keeper.handIn(2).catch(() => undefined),
      )
    // Repeated or late requests to begin must not have created a second attempt.
    expect(others).toEqual([])
    const held = Object.fromEntries(
      Object.values(attempt!.answers).map(({ questionId, answer }) => [questionId, answer]),
    )
    expect(held).toEqual(seen)
  },
)
