/*
 * Lists, opens and saves reading circles, and offers the books that have enough copies for one. A
 * save goes through readCircle first, which turns the raw form into typed values or throws a coded
 * refusal. Then the member's existing circle is looked up and the stock checked, and only after
 * that is anything written. Days are held as local midnight in milliseconds, with 0 for a day that
 * is missing or unreadable.
 */
import type { Platform } from '../../types'
import { firstCircleId, levels, needs, type Circle, type CircleStage } from '../../data/lowcode/circles'
import { answer, bareId, No, part, serveList } from './replies'

const day = 86_400_000
/**
 * The Swedish locale writes year, month and day in that order with hyphens, in local time.
 */
const dateOf = (time: number) => new Date(time).toLocaleDateString('sv')
/**
 * Without a zone the text is read as local midnight, which makes it comparable with today().
 * Anything after the first ten characters is ignored.
 */
const dayOf = (value: unknown) => {
  const time = Date.parse(`${String(value).slice(0, 10)}T00:00:00`)
  return Number.isNaN(time) ? 0 : time
}
const isOneOf = (options: readonly { key: string }[], key: string) =>
  options.some(option => option.key === key)

/** What the form checks is checked again: a step can be skipped. */
function readCircle(form: Record<string, any>, today: number) {
  // The first demand that fails throws, so the order below decides which message a form with
  // several mistakes gets.
  const demand = (holds: unknown, code: number, message: string) => {
    if (!holds) throw new No(code, message)
  }
  const name = String(form.name ?? '').trim()
  const copies = Number(form.copies)
  const [first, last] = [dayOf(form.first), dayOf(form.last)]
  const chosen = String(form.needs ?? '')
    .split(',')
    .filter(Boolean)
  // A stage may lack a day, which is then 0, but its name and goal are demanded below.
  const stages = ((form.stages ?? []) as Record<string, unknown>[]).map((stage): CircleStage => ({
    name: String(stage.name ?? '').trim(),
    goal: String(stage.goal ?? '').trim(),
    day: dayOf(stage.day),
  }))
  demand(name.length >= 2 && name.length <= 20, 51021, '请填写读书会名称，2 到 20 个字')
  demand(Number.isInteger(copies) && copies >= 1, 51022, '请填写需要的册数')
  demand(form.bookId, 51023, '请选择要读的书')
  // Choosing no needs at all is accepted, since every() holds for an empty list.
  demand(isOneOf(levels, String(form.level)) && chosen.every(key => isOneOf(needs, key)), 51024, '请选择读法')
  // A form with an id may keep a first day that has already passed; a new circle may not start
  // before today.
  demand(first && (form.id || first >= today), 51025, '请选择第一天，不能早于今天')
  demand(last >= first, 51026, '请选择最后一天，不能早于第一天')
  demand(/^\d\d:\d\d/.test(String(form.time)), 51027, '请选择几点开始')
  demand(stages.length && stages.every(stage => stage.name && stage.goal), 51028, '请填写每个阶段的目标')
  const isOpen = form.open === true || form.open === 'true'
  return {
    name,
    copies,
    first,
    last,
    stages,
    bookId: String(form.bookId),
    level: String(form.level),
    needs: chosen.join(),
    time: String(form.time).slice(0, 5),
    open: isOpen,
  }
}

/** Reading circles, which take their copies from those that are left in the corner. */
export function readingCircles({ get, post, data: { library, members }, now }: Platform) {
  const { circles } = library
  const today = () => new Date(now()).setHours(0, 0, 0, 0)
  // A stage is done once its whole day is over. With four stages and one of them over, progress is
  // 0.25. Stages without a day count in the divisor but not as done.
  const progressOf = ({ stages }: Circle) =>
    stages.filter(stage => stage.day && stage.day + day <= now()).length / stages.length

  const shownOf = (circle: Circle, memberId: string) => ({
    ...circle,
    id: bareId(circle.id),
    bookId: bareId(circle.bookId),
    stages: circle.stages.map(stage => ({ ...stage, day: stage.day || null })),
    title: library.find(circle.bookId)!.title,
    cover: `/files/books/${circle.bookId}`,
    owner: members.require(circle.memberId).fullName,
    mine: circle.memberId === memberId,
    progress: progressOf(circle),
    period: `${dateOf(circle.first)} – ${dateOf(circle.last)}`,
  })
  const newestFirst = () => circles.all().reverse()

  serveList(get, 'api/v1/saas/circle/list', ({ member, query }) => ({
    records: part(newestFirst(), query).map(circle => shownOf(circle, member.id)),
    total: circles.all().length,
    available: library.available(),
  }))
  const ownCircle = (id: unknown, memberId: string) => {
    const circle = circles.find(String(id))
    if (circle?.memberId !== memberId) throw new No(51020, '没有找到这个读书会')
    return circle
  }
  get(
    'api/v1/saas/circle/one',
    answer(({ member, query }) => shownOf(ownCircle(query.id, member.id), member.id)),
  )

  /** Books with enough copies; those that a circle has already count for itself. */
  get(
    'api/v1/saas/circle/books',
    answer(({ member, query }) => {
      // An id that is not the member's own circle is refused here, before any books are offered.
      const own = query.id ? ownCircle(query.id, member.id) : undefined
      // A missing or unreadable number asks for one copy.
      const wanted = Math.max(1, Number(query.copies) || 1)
      // With 2 copies left and 3 in the member's own circle, that book is still offered when 5 are
      // wanted.
      return library.books
        .filter(book => library.left(book) + (own?.bookId === book.id ? own.copies : 0) >= wanted)
        .map(({ id, title }) => ({ key: id, value: title }))
    }),
  )

  post(
    'api/v1/saas/circle/save',
    answer(({ member, form }) => {
      const circle = readCircle(form, today())
      // Sent again after a lost answer, it is still the same circle.
      const own = form.id
        ? ownCircle(form.id, member.id)
        : circles.where({ memberId: member.id, bookId: circle.bookId })[0]
      const book = library.find(circle.bookId)
      // The circle's present copies count towards the new number only while the book stays the
      // same; another book must have the full number left. With 2 left and 3 held, 5 passes and 6
      // is refused.
      const before = own?.bookId === circle.bookId ? own.copies : 0
      if (!book || library.left(book) + before < circle.copies) throw new No(51029, '这本书剩下的册数不够了')
      // Changing the stored circle in place keeps its id, owner and number, which readCircle does
      // not return. A new circle gets its id by adding the count of circles to firstCircleId, as a
      // BigInt so that large ids stay exact.
      if (own) Object.assign(own, circle)
      else
        circles.insert({
          ...circle,
          id: String(firstCircleId + BigInt(circles.all().length)),
          memberId: member.id,
          number: String(form.number ?? ''),
        })
      return { available: library.available() }
    }),
  )
}
