/*
 * Serves browser pages for running lives: a list with the company's settings, and a desk for one
 * live with the people, questions and messages of its room. Pages are put together as text, and
 * each button is a small form whose hidden `action` says what to do. The post handler changes a
 * setting, or runs the matching entry of `actions` on the stored live and its room. It then
 * redirects to a page that is drawn from the new state.
 */
import type { Platform } from '../../types'
import { redirect } from '../../core/exchange'
import { demoPage, escapeHtml } from '../../core/page'
import { statusOf, type StoredLive } from '../../data/lives'
import type { LiveRoom } from '../../live/room'

/**
 * Indexed by a live's status, which starts at 1, so the first entry just fills the place of 0.
 */
const states = ['', 'not started', 'on air', 'over']
const suppliers = { 1: 'the platform and others', 3: 'the one with pages of its own' }

/**
 * Extra `fields` travel as hidden inputs. They are spread after `action`, so a field of that name
 * would replace it. Values are escaped here, but `label` and `input` go in as they are, so they
 * must be fixed text or markup that is already escaped.
 */
const button = (action: string, label: string, fields: Record<string, string> = {}, input = '') => {
  const hidden = Object.entries({ action, ...fields }).map(
    ([name, value]) => `<input type="hidden" name="${name}" value="${escapeHtml(value)}">`,
  )
  return `<form method="post" style="display:inline-block;margin:4px;padding:0">${hidden.join('')}${input}<button>${label}</button></form>`
}
const field = (placeholder: string) => `<input name="text" placeholder="${placeholder}" required> `

/** The lecturer's desk, which the phone does not have, and what the company decides about its lives. */
export function liveDesk({ get, post, data, now }: Platform) {
  const { table, roomOf } = data.lives

  const row = (live: StoredLive) => {
    const open = `<a href="/demo/live?id=${live.id}">${escapeHtml(live.subject)}</a>`
    // A waiting live gets its two buttons. Otherwise a leftover `approval`, such as `refused`, is
    // shown as it is, and only a live without one shows its state.
    const approval =
      live.approval === 'waiting'
        ? button('approve', 'Approve', { id: live.id }) + button('refuse', 'Refuse', { id: live.id })
        : (live.approval ?? states[statusOf(live, now())])
    return `<article>${open} <small>${live.vendor}, ${approval}</small></article>`
  }

  function company() {
    const { supplier, needsApproval } = data.lives
    // The supplier that the button switches to: 3 when it is 1 now, otherwise 1. It is sent as
    // `text`.
    const other = supplier === 3 ? 1 : 3
    return `<article>Supplier: ${suppliers[supplier as 1 | 3]} ${button('supplier', 'Change', { text: String(other) })}<br>
New lives ${needsApproval ? 'wait for an approval' : 'need no approval'} ${button('approvals', 'Change')}</article>`
  }

  function desk(live: StoredLive, room: LiveRoom) {
    // Goes with every button of the desk, because the post handler finds the live by the id in the
    // form.
    const id = { id: live.id }
    const people = room.present().map(({ uid, name, isMuted }) => {
      const mute = button(isMuted ? 'unmute' : 'mute', isMuted ? 'Unmute' : 'Mute', { ...id, uid })
      return `<br>${escapeHtml(name)} ${mute}`
    })
    // Answered questions drop out. Each open one has its own form, which carries the question's id
    // along with the typed answer.
    const questions = room.questions
      .filter(({ answer }) => !answer)
      .map(
        question =>
          `<br>${escapeHtml(`${question.nickname}: ${question.content}`)} ${button('answer', 'Answer', { ...id, question: question.id }, field('Answer'))}`,
      )
    // Just the last ten messages. Name and text are joined before escaping, so both are covered.
    const messages = room.messages.slice(-10).map(({ name, text }) => `<br>${escapeHtml(`${name}: ${text}`)}`)
    // The empty `href` of Refresh leads to the present address, and so loads the same desk again.
    return `<p><a href="/demo/live">All lives</a> · <a href="">Refresh</a></p>
<article><b>${states[statusOf(live, now())]}</b>, guests' key ${room.key}<br>
${button('start', 'Go on air', id)}${button(room.isPaused ? 'resume' : 'pause', room.isPaused ? 'Go on' : 'Pause', id)}
${button('camera', room.isCameraOn ? 'Camera off' : 'Camera on', id)}${button('slide', 'Next slide', id)}
${button('close', room.isClosed ? 'Open the room' : 'Close the room to newcomers', id)}
${button('fill', room.isFull ? 'Free a seat' : 'Take the last seat', id)}${button('end', 'End', id)}</article>
<article>${button('say', 'Say', id, field('Message'))}${button('announce', 'Announce', id, field('Announcement'))}
${button('signIn', 'Call a sign-in', id)}${messages.join('')}</article>
<article>People ${button(room.isMuted ? 'unmute' : 'mute', room.isMuted ? 'Unmute all' : 'Mute all', id)}${people.join('')}</article>
<article>Questions${questions.join('')}</article>`
  }

  const actions: Record<string, (live: StoredLive, room: LiveRoom, form: Record<string, string>) => void> = {
    start(live, room) {
      live.startedAt = now()
      // Removes the mark of an earlier end, so a live that was over can go on air again.
      delete live.endedAt
      room.pause(false)
    },
    pause: (_, room) => room.pause(true),
    resume: (_, room) => room.pause(false),
    // This one, `close` and `fill` flip the state found when the form arrives, whatever the button
    // said. Pausing and muting name the state they want, so sending them twice does not undo them.
    camera: (_, room) => room.showCamera(!room.isCameraOn),
    slide: (_, room) => room.turnTo(room.slide + 1),
    close: (_, room) => void (room.isClosed = !room.isClosed),
    fill: (_, room) => void (room.isFull = !room.isFull),
    // The end is noted on the stored live as well as in the room, since the state on the pages is
    // worked out from the live.
    end(live, room) {
      live.endedAt = now()
      live.isRecorded = true
      room.end()
    },
    say(live, room, { text }) {
      const { id, fullName, portrait } = data.members.require(live.lecturerId)
      // The lecturer is admitted anew for each message, as `say` needs somebody in the room to
      // speak for.
      const host = room.admit({
        name: fullName,
        portrait: `/${portrait}`,
        memberId: id,
        isLecturer: true,
      })
      room.say(host, text!)
    },
    announce: (_, room, { text }) => room.announce(text!),
    signIn: (_, room) => room.callSignIn('课堂签到', 60),
    // The `uid` comes from the button beside a person. The button for all sends none, so it is
    // undefined then.
    mute: (_, room, { uid }) => room.mute(true, uid),
    unmute: (_, room, { uid }) => room.mute(false, uid),
    answer: (live, room, { question, text }) =>
      room.answer(question!, data.members.require(live.lecturerId).fullName, text!),
    // Being approved means having no `approval` at all: the teaching record leaves out lives with
    // any value there.
    approve: live => void delete live.approval,
    refuse: live => void (live.approval = 'refused'),
  }

  get('demo/live', ({ query }) => {
    const live = table.find(query.id)
    // Without an id, or with an unknown one, the list of all lives is shown instead.
    if (live) return demoPage(escapeHtml(live.subject), desk(live, roomOf(live)))
    return demoPage('Lives', company() + table.all().map(row).join(''))
  })
  post('demo/live', ({ form, query }) => {
    // The two settings are handled first because their forms carry no live's id, which the last
    // branch requires.
    if (form.action === 'supplier') data.lives.supplier = Number(form.text)
    else if (form.action === 'approvals') data.lives.needsApproval = !data.lives.needsApproval
    else {
      const live = table.require(form.id)
      // An action that is not in the table is ignored, and the redirect follows all the same.
      actions[form.action]?.(live, roomOf(live), form)
    }
    // The forms name no target, so they post to the address of their own page. The id in the query
    // therefore leads back to the desk, or without one to the list, where the button was pressed.
    return redirect(query.id ? `/demo/live?id=${query.id}` : '/demo/live')
  })
}
