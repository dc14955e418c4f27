/*
 * Runs the keeping modules against simulated requests, with one shared root view, one mocked store
 * and the real local storage. The requests record the mark they get, so comparing marks shows
 * whether the client repeated earlier work or began anew. How a request fails decides what comes
 * next: after a lost answer the record stays for a retry, after a refusal it goes. Closing a page
 * is played by stopping its effect scope, and killing the client by loading the modules afresh
 * while the device keeps its contents.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope, nextTick, reactive, ref } from 'vue'
import { createHttp } from '../http/client'
import { installResponseCache } from '../http/responseCache'
import { setVm } from '../rootView'
import { keepUnsent, releaseUnsent, sendUnsent } from './unsent'
import { sendOnce, sendOrChange, sendUnlessCounted, unanswered } from './sendOnce'
import { useKeptText } from './useKeptText'

/**
 * Stands for the store. What it resolves to, rejects with or returns decides whether `sendUnsent`
 * removes an entry.
 */
const dispatch = vi.fn()
/**
 * Callbacks that wait for the end of the sign-in. Nothing here fires that event by itself, so a
 * test calls them by hand.
 */
const followers = new Set<() => void>()
const view = reactive({
  $on: (_: 'signInExpired', follow: () => void) => followers.add(follow),
  $off: (_: 'signInExpired', follow: () => void) => followers.delete(follow),
  global: { currentUser: { id: 'linxiao' } },
  isConnectNetwork: true,
  loaded: false,
  $store: { dispatch, state: { masks: 0 } },
})
// Resets the device, the store, the network and the member, but not the module state: what
// `unsent` holds outlives a test, so a test that keeps an entry also releases it.
beforeEach(() => {
  localStorage.clear()
  // The reset also drops queued one-time rejections. An action that resolves to `undefined` counts
  // as done, as only `false` keeps the entry.
  dispatch.mockReset().mockResolvedValue(undefined)
  Object.assign(view, { isConnectNetwork: true })
  view.global.currentUser.id = 'linxiao'
  setVm(view as never)
})

/**
 * Has no error code, so `isRefusal` is false and the mark stays for the retry.
 */
const lost = { status: 0 }
/** Something on the way has answered, not the service. */
const blocked = { status: 403, body: '<html>' }
/**
 * Has an error code and a status below 500 other than 401, which makes it a refusal: the record is
 * removed at once.
 */
const refused = { status: 400, body: { errorCode: 3 } }

test('what lost its answer goes again with its mark, also after a reload; other work has another', async () => {
  const marks: string[] = []
  const send = (answer: object | undefined) => async (form: { mark: string }) => {
    marks.push(form.mark)
    if (answer) throw answer
    return 'ordered'
  }
  const order = { goods: 'cup' }
  await expect(sendOnce('order', order, send(lost))).rejects.toBe(lost)
  expect(unanswered('order')).toEqual(order)
  // The copy shows that work is compared by its JSON, not by identity: equal content takes up the
  // stored mark.
  await expect(sendOnce('order', { ...order }, send(undefined))).resolves.toBe('ordered')
  // The record may still be on the device for a second, but its mark is in `over`, so it no longer
  // counts as open. That is why the next request gets a new mark.
  expect(unanswered('order')).toBeUndefined()
  await expect(sendOnce('order', order, send(refused))).rejects.toBe(refused)
  expect(unanswered('order')).toBeUndefined()
  expect([marks[1] === marks[0], marks[2] === marks[0]]).toEqual([true, false])
})

/** The client as it starts after it was killed: the device is all that it has. */
async function nextVisit() {
  // Empties the module state, such as `over` and `underWay`, while local storage stays. The fresh
  // `rootView` knows no view yet, so it has to be set again before the other modules are used.
  vi.resetModules()
  ;(await import('../rootView')).setVm(view as never)
  const [{ useKeptText: useText }, sending] = await Promise.all([
    import('./useKeptText'),
    import('./sendOnce'),
  ])
  const scope = effectScope()
  const form = ref({ title: '', text: '' })
  const kept = scope.run(() => useText('post', form))!
  return { ...sending, form, kept, scope }
}

// The mark of an answered request is known as such in memory only. The second visit therefore
// finds the stored record open and repeats its mark. After `accepted` the record is gone, and the
// third visit gets a new one.
test('a client that is killed after the answer sends nothing twice, until its form is done', async () => {
  const marks: string[] = []
  const send = async ({ mark }: { mark: string }) => marks.push(mark)
  const first = await nextVisit()
  first.form.value.title = 'Keys'
  // The scope is not stopped before the second visit, as a killed client has no chance to close
  // its page.
  first.kept.save()
  await first.sendKept('post', { ...first.form.value }, send)

  const second = await nextVisit()
  expect(second.form.value).toEqual({ title: 'Keys', text: '' })
  await second.sendKept('post', { ...second.form.value }, send)
  second.kept.accepted(second.form.value)

  const third = await nextVisit()
  expect(third.form.value.title).toBe('')
  // The keys stand in the same order as in the form. `markFor` compares JSON, so another order
  // would give a new mark even if the record were still there.
  await third.sendKept('post', { title: 'Keys', text: '' }, send)
  expect([marks[1] === marks[0], marks[2] === marks[0]]).toEqual([true, false])
})

test('what no form keeps counts anew as soon as its answer could be seen', async () => {
  vi.useFakeTimers()
  const marks: string[] = []
  const reward = async () => {
    const { sendOnce: sendNow } = await nextVisit()
    await sendNow('reward', { points: 5 }, async ({ mark }) => marks.push(mark))
  }
  await reward()
  await reward()
  // As long as `seenAfter`: the timers set by both visits run now and remove the record. Before
  // that, the second visit still found it and repeated its mark.
  vi.advanceTimersByTime(1000)
  await reward()
  vi.useRealTimers()
  expect([marks[1] === marks[0], marks[2] === marks[0]]).toEqual([true, false])
})

// The first try is lost with one mark. The second learns that it did not count, forgets that mark
// and is lost with another. The third learns that the second counts and returns without a request,
// so two marks remain.
test('of what counts once, a lost try that counts is not sent again, and one that does not has no mark to repeat', async () => {
  const marks: string[] = []
  const signUp = { examId: 'exam-1' }
  const send = (isLost: boolean, counts: boolean) =>
    sendUnlessCounted(
      'sign-up',
      signUp,
      async ({ mark }) => {
        marks.push(mark)
        if (isLost) throw lost
      },
      async () => counts,
    )
  await expect(send(true, false)).rejects.toBe(lost)
  await expect(send(true, false)).rejects.toBe(lost)
  await expect(send(false, true)).resolves.toBe(signUp)
  expect(new Set(marks).size).toBe(2)
})

test('where the service does not tell what counts, a refusal of changed work leads to the first', async () => {
  let first: string | undefined
  let isLost = true
  const vote = (choice: string) =>
    sendUnlessCounted(
      'vote',
      { choice },
      async ({ mark }) => {
        // Plays a service that takes the first mark it sees and refuses others, but answers a
        // repeated one.
        if (mark !== (first ??= mark)) throw refused
        if (isLost) throw lost
      },
      async () => undefined,
    )
  await expect(vote('camp')).rejects.toBe(lost)
  isLost = false
  // The concert goes out under a new mark and is refused. As `isCounted` could not tell, the lost
  // vote for the camp is then sent again with its old mark, which succeeds, so the camp is what
  // counts.
  await expect(vote('concert')).resolves.toEqual({ choice: 'camp' })
  // Now the first vote came from elsewhere. The camp has been answered, so there is no lost
  // request to fall back on and the refusal reaches the caller.
  first = 'of another phone'
  await expect(vote('concert')).rejects.toBe(refused)
})

test('two taps send once', async () => {
  let answer!: (text: string) => void
  const send = vi.fn(() => new Promise<string>(resolve => (answer = resolve)))
  // Both calls run synchronously up to the request. The first has stored its record and its
  // promise by then, so the second finds the same mark under way and gets that promise. `answer`
  // is set before the next line for the same reason.
  const taps = [sendOnce('draw', { id: 1 }, send), sendOnce('draw', { id: 1 }, send)]
  answer('prize')
  await expect(Promise.all(taps)).resolves.toEqual(['prize', 'prize'])
  expect(send).toHaveBeenCalledOnce()
})

test('what is changed after its answer was lost goes into what stands already; another text does not', async () => {
  const stands = new Map<string, string>()
  let isLost = true
  const answer = (id: string, text: string) => {
    // The text is stored even if the answer is lost, as when a request arrives but its response
    // does not. The mark serves as the id, so a second record would show up as a second entry.
    stands.set(id, text)
    return isLost ? Promise.reject(lost) : Promise.resolve({ id })
  }
  const publish = (text: string) =>
    sendOrChange(
      'post',
      { text },
      work => work.text,
      ({ mark, text: sent }) => answer(mark, sent),
      id => answer(id, text),
    )
  await expect(publish('Who has the key?')).rejects.toBe(lost)
  // The first 12 characters and the last 4 match, which is all 16 of the shorter text, so this is
  // a rewording. The old text is sent again with its mark and lost again, and the stored record
  // keeps the old text.
  await expect(publish('Who has the red key?')).rejects.toBe(lost)
  isLost = false
  await publish('Who has the blue key?')
  expect([...stands.values()]).toEqual(['Who has the blue key?'])
  isLost = true
  await expect(publish('Found it.')).rejects.toBe(lost)
  isLost = false
  // Shares neither its start nor its end with "Found it.": 0 is not more than half of 9, so it is
  // sent as a text of its own.
  await publish('Where is the lift?')
  expect([...stands.values()]).toEqual(['Who has the blue key?', 'Found it.', 'Where is the lift?'])
})

const section = { id: 'section-1', courseId: 'course-1' }
const study = (studyTime: number) => ({ encrypt: true as const, accessWay: 1 as const, section, studyTime })

test('what is owed waits for its page, its member and a network, and ends with an answer', async () => {
  keepUnsent('commitLateProgress', 'log-1', study(5))
  // Replaces the entry with 5 under the same key. The work differs, so it also gets a new mark.
  keepUnsent('commitLateProgress', 'log-1', study(9))
  await sendUnsent()
  expect(dispatch).not.toHaveBeenCalled()

  view.isConnectNetwork = false
  // Releasing tries to send at once, so the network has to be off before this line.
  releaseUnsent('commitLateProgress', 'log-1')
  view.global.currentUser.id = 'chensiyuan'
  view.isConnectNetwork = true
  await sendUnsent()
  expect(dispatch).not.toHaveBeenCalled()

  view.global.currentUser.id = 'linxiao'
  dispatch.mockRejectedValueOnce(lost)
  await sendUnsent()
  // Has an error code, but a 401 is no refusal: the entry waits until the member has signed in
  // again.
  dispatch.mockRejectedValueOnce({ status: 401, body: { errorCode: 0 } })
  await sendUnsent()
  dispatch.mockRejectedValueOnce(blocked)
  await sendUnsent()
  dispatch.mockRejectedValueOnce(refused)
  await sendUnsent()
  // Finds nothing left after the refusal. A fifth call of the store would show that the entry had
  // stayed.
  await sendUnsent()
  const sent = dispatch.mock.calls.map(([action, { studyTime }]) => [action, studyTime])
  expect(sent).toEqual(Array(4).fill(['commitLateProgress', 9]))
  expect(new Set(dispatch.mock.calls.map(([, { mark }]) => mark)).size).toBe(1)
})

test('what another release has kept under an unknown name waits for it, and holds up nothing', async () => {
  // For an unknown action the store returns `undefined` instead of a promise. `send` takes that as
  // unfinished and keeps the entry, while the known action beside it is done and removed.
  dispatch.mockImplementation(action => (action === 'commitLateProgress' ? Promise.resolve() : undefined))
  keepUnsent('commitOldProgress' as never, 'log-0', study(3) as never)
  keepUnsent('commitLateProgress', 'log-1', study(5))
  releaseUnsent('commitOldProgress' as never, 'log-0')
  releaseUnsent('commitLateProgress', 'log-1')
  await sendUnsent()
  await sendUnsent()
  // From here on the store knows the old action, too. The first pass sends and removes the entry,
  // the second finds none.
  dispatch.mockReset().mockResolvedValue(undefined)
  await sendUnsent()
  await sendUnsent()
  expect(dispatch.mock.calls.map(([action]) => action)).toEqual(['commitOldProgress'])
})

test('an answer ends what was sent, not what was kept in its place meanwhile', async () => {
  keepUnsent('commitLateProgress', 'log-1', study(5))
  releaseUnsent('commitLateProgress', 'log-1')
  // Keeping it again also holds it again, and the new work has a new mark. When the answer to 5
  // comes, `send` sees the other mark and leaves the entry in place.
  keepUnsent('commitLateProgress', 'log-1', study(9))
  await nextTick()
  releaseUnsent('commitLateProgress', 'log-1')
  await sendUnsent()
  expect(dispatch.mock.calls.map(([, { studyTime }]) => studyTime)).toEqual([5, 9])
})

test('on a full device kept replies give way, then work lasts as long as the client', async () => {
  installResponseCache(createHttp())
  localStorage.setItem('lkh-cache reply', '{}')
  const setItem = () => {
    throw new DOMException('', 'QuotaExceededError')
  }
  vi.stubGlobal('localStorage', { getItem: () => null, setItem })
  keepUnsent('commitLateProgress', 'log-1', study(5))
  // The real storage is back but lacks the entry, so what is sent below can only come from memory.
  vi.unstubAllGlobals()
  expect(localStorage.getItem('lkh-cache reply')).toBeNull()
  releaseUnsent('commitLateProgress', 'log-1')
  // Needs no waiting: `sendUnsent` runs synchronously as far as the dispatch.
  expect(dispatch).toHaveBeenCalledOnce()
})

let scope = effectScope()
afterEach(() => scope.stop())
/**
 * Opens a page with a text field. It replaces the shared `scope`, so a test stops the previous one
 * first unless both pages are to be open.
 */
function write(place = ref('comment/1')) {
  scope = effectScope()
  const text = ref('')
  return { text, place, kept: scope.run(() => useKeptText(place, text))! }
}

test('a text is back for its writer alone, until it was accepted', () => {
  const first = write()
  first.text.value = 'Half a sent'
  scope.stop()

  view.global.currentUser.id = 'chensiyuan'
  expect(write().text.value).toBe('')
  scope.stop()

  view.global.currentUser.id = 'linxiao'
  const second = write()
  expect(second.text.value).toBe('Half a sent')
  second.text.value = 'Half a sentence. And more'
  // Only what was sent is taken away, with the space after it. What the writer has added since
  // stays as the new draft.
  second.kept.accepted('Half a sentence.')
  expect(second.text.value).toBe('And more')
  second.kept.accepted('And more')
  scope.stop()
  expect(write().text.value).toBe('')
})

test('an answer that comes when the page is gone ends the text too, also where it is open again', () => {
  const { text, kept } = write()
  text.value = 'Thanks'
  scope.stop()
  const again = write()
  again.text.value += ' a lot'
  // Called through the closed page, yet it shortens "Thanks a lot" in the open one to "a lot".
  kept.accepted('Thanks')
  expect(again.text.value).toBe('a lot')
  scope.stop()
  again.kept.accepted('a lot')
  expect(write().text.value).toBe('')
})

test('of a form stays what its writer has changed; all else is as others have made it since', () => {
  const open = (title: string) => {
    scope = effectScope()
    const form = ref({ title, place: '', topics: ['fire'] })
    scope.run(() => useKeptText('post', form))
    return form.value
  }
  open('Alarm').topics.push('safety')
  scope.stop()
  expect(open('Fire alarm')).toEqual({ title: 'Fire alarm', place: '', topics: ['fire', 'safety'] })
  scope.stop()

  // Opens with the added topic restored. Removing it leaves the form as the service has it, so no
  // draft remains.
  open('Fire alarm').topics.pop()
  scope.stop()
  expect(localStorage.getItem('linxiao_texts')).toBe('{}')
})

test('a change counts only over what it was made from, or what was sent of it', () => {
  function open(title: string, summary: string) {
    scope = effectScope()
    const form = ref({ title, place: '' })
    const text = ref(summary)
    scope.run(() => (useKeptText('post', form), useKeptText('summary', text)))
    return { form, text }
  }
  const first = open('Alarm', 'New here')
  Object.assign(first.form.value, { title: 'Fire', place: 'Hall' })
  first.text.value = 'I'
  scope.stop()
  const elsewhere = open('Fire alarm on Friday', 'I repair lifts')
  // The title was changed from "Alarm", which others have replaced since, so theirs stands. The
  // place is still empty as before, so "Hall" is laid over it.
  expect(elsewhere.form.value).toEqual({ title: 'Fire alarm on Friday', place: 'Hall' })
  expect(elsewhere.text.value).toBe('I repair lifts')

  elsewhere.text.value = 'I repair'
  view.loaded = true
  view.loaded = false
  elsewhere.text.value = 'I repair all lifts'
  scope.stop()
  expect(open('Alarm', 'I repair').text.value).toBe('I repair all lifts')
})

test('what has arrived, or was finished elsewhere, is no draft when others change it later', () => {
  function open(title: string) {
    scope = effectScope()
    const form = ref({ title })
    scope.run(() => useKeptText('post', form))
    return form.value
  }
  open('Alarm').title = 'Fire'
  scope.stop()
  expect(open('Fire alarm').title).toBe('Fire alarm')
  scope.stop()
  expect(localStorage.getItem('linxiao_texts')).toBe('{}')
})

test('each place has its own text, and a sign-in that ends while somebody writes costs none', async () => {
  const { text, place } = write()
  text.value = 'About the first'
  place.value = 'comment/2'
  // The text is exchanged only after the change of place has been noticed, not in the same tick.
  await nextTick()
  expect(text.value).toBe('')
  text.value = 'About the second'
  // Has to come while the member is still known. The emptied text below then does not replace the
  // draft.
  followers.forEach(follow => follow())
  view.global.currentUser.id = ''
  // The page is emptied for the next member.
  text.value = ''
  scope.stop()

  view.global.currentUser.id = 'linxiao'
  expect(write().text.value).toBe('About the first')
  scope.stop()
  expect(write(ref('comment/2')).text.value).toBe('About the second')
})
