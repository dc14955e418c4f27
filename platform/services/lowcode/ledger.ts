/*
 * Lists the book corner's loans, lets its keepers take books back and remind readers, and serves
 * and rearranges the shelves. A list request is filtered and sorted as a whole, then cut to one
 * page, and full records are built for the rows of that page. Shelves are flat rows tied by parent
 * id, so tree questions go through an index built for the request at hand. Place names are cached
 * across requests, which is why a move has to empty that cache once it has changed the tree.
 */
import type { Platform } from '../../types'
import type { Member } from '../../data/members'
import type { Loan } from '../../data/lowcode/books'
import type { ShelfPlace } from '../../data/lowcode/shelves'
import { answer, bareId, No, part, serveList } from './replies'

const day = 86_400_000

/** Who looks after the book corner. */
export const isKeeper = ({ name }: Pick<Member, 'name'>) => ['wangyutong', 'chensiyuan'].includes(name)

/** Their rights on pages: to edit. */
export const keepersRights = { books: [2] }

const idsOf = (value: unknown) =>
  String(value ?? '')
    .split(',')
    .filter(Boolean)

/** All loans of the book corner, and the shelves that its books stand on. */
export function bookLedger({ get, post, data: { library, members }, now }: Platform) {
  const { shelves } = library
  // Has to run inside `answer`, which turns the thrown `No` into a reply with this code. The
  // writing routes call it first, before they look anything up.
  const keepersOnly = (member: Member) => {
    if (!isKeeper(member)) throw new No(51060, '只有图书管理员可以这样做')
  }

  // A returned loan stays 'returned' however late it came back. At the very moment of `due` a loan
  // is still 'out', as the comparison is strict.
  const stateOf = ({ returned, due }: Loan) => (returned ? 'returned' : due < now() ? 'overdue' : 'out')
  /** Phone numbers are for those who look after the books. */
  const recordFor = (member: Member) => (loan: Loan) => {
    const { title, author, category, placeId } = library.find(loan.bookId)!
    const { id, fullName, phone } = members.require(loan.memberId)
    return {
      id: loan.id,
      title,
      author,
      category,
      reader: { id, name: fullName, phone: isKeeper(member) ? phone : null },
      place: placeName(placeId),
      from: loan.from,
      due: loan.due,
      returned: loan.returned ?? null,
      reminded: loan.reminded ?? null,
      state: stateOf(loan),
    }
  }

  const names = new Map<string, string>()
  /** The place with those around it, without the corner itself. */
  function placeName(id: string): string {
    const { name, parentId, treeLevel } = shelves.require(id)
    // Names are joined from level 2 downwards: a level 4 place D in C in B, with B on level 2,
    // becomes "B C D". Since a cached name contains the names above it, changing a parent makes
    // the entries of the whole branch stale.
    if (!names.has(id)) names.set(id, treeLevel > 2 ? `${placeName(parentId)} ${name}` : name)
    return names.get(id)!
  }
  /** What stands below each place, in its order. */
  function branches() {
    const below = new Map<string, ShelfPlace[]>()
    for (const place of shelves.all())
      below.set(place.parentId, [...(below.get(place.parentId) ?? []), place])
    // Sorting in place is harmless to the store, because these arrays were made in the loop above.
    for (const places of below.values()) places.sort((one, other) => one.treeOrder - other.treeOrder)
    return (id: string) => below.get(id) ?? []
  }
  // Puts a place before what stands below it, depth first. A depth of 1 gives the direct children;
  // Infinity stays Infinity when lowered, so the walk then ends only where children run out and
  // relies on a tree without cycles.
  const levels = (below: ReturnType<typeof branches>, id: string, depth: number): ShelfPlace[] =>
    depth > 0 ? below(id).flatMap(place => [place, ...levels(below, place.id, depth - 1)]) : []
  const placesWithin = (id: string) =>
    new Set([id, ...levels(branches(), id, Infinity).map(place => place.id)])

  const orders: Record<string, (loan: Loan) => string | number> = {
    title: ({ bookId }) => library.find(bookId)!.title,
    from: ({ from }) => from,
    due: ({ due }) => due,
  }

  function found(query: Record<string, string>) {
    const places = query.shelf ? placesWithin(query.shelf) : undefined
    const from = Date.parse(`${query.from}T00:00:00`)
    // The added day makes the last date inclusive: a `to` of the 3rd admits loans up to, but not
    // including, midnight of the 4th. A missing date parses to NaN, with which every comparison is
    // false, so the negated checks below let all loans pass.
    const to = Date.parse(`${query.to}T00:00:00`) + day
    const loans = [...library.loans.all(), ...library.past.all()].filter(loan => {
      const book = library.find(loan.bookId)!
      return (
        (!places || places.has(book.placeId)) &&
        (!query.title || book.title.includes(query.title)) &&
        (!query.reader || members.require(loan.memberId).fullName.includes(query.reader)) &&
        (!query.state || stateOf(loan) === query.state) &&
        !(loan.from < from) &&
        !(loan.from >= to)
      )
    })
    const [by = 'from', way = 'desc'] = (query.order ?? '').split(' ')
    // An unknown field sorts by `from`, and any direction but 'asc' means descending.
    const valueOf = orders[by] ?? orders.from!
    const compare = (one: string | number, other: string | number) =>
      typeof one === 'number' ? one - Number(other) : one.localeCompare(String(other), 'zh')
    const sign = way === 'asc' ? 1 : -1
    return loans.sort((one, other) => sign * compare(valueOf(one), valueOf(other)))
  }

  serveList(get, 'api/v1/saas/ledger/list', ({ member, query }) => {
    const loans = found(query)
    return { records: part(loans, query).map(recordFor(member)), total: loans.length }
  })

  /** One that cannot be done refuses all of them. */
  function loansOf(ids: unknown) {
    if (!idsOf(ids).length) throw new No(51069, '请先选择借阅')
    // All ids are resolved before a caller changes anything, so one loan that is no longer open
    // leaves the others untouched too.
    return idsOf(ids).map(id => {
      const loan = library.loans.find(id)
      if (!loan) throw new No(51061, '所选的借阅中有已归还的，请重新选择')
      return loan
    })
  }
  post(
    'api/v1/saas/ledger/returned',
    answer(({ member, form }) => {
      keepersOnly(member)
      loansOf(form.ids).forEach(library.giveBack)
    }),
  )
  post(
    'api/v1/saas/ledger/remind',
    answer(({ member, form }) => {
      keepersOnly(member)
      const loans = loansOf(form.ids)
      for (const loan of loans) loan.reminded = now()
      return loans.length
    }),
  )

  const shownOf = (below: ReturnType<typeof branches>) => (place: ShelfPlace) => ({
    ...place,
    id: bareId(place.id),
    parentId: bareId(place.parentId),
    isParent: below(place.id).length > 0,
  })
  const withThoseAround = (places: readonly ShelfPlace[]) => {
    const all = new Map<string, ShelfPlace>()
    // Climbs from each match to its topmost place, so that the client can draw the path to it.
    // Filtering the full list afterwards keeps the stored order and shows shared parents once.
    for (const place of places)
      for (let at: ShelfPlace | undefined = place; at; at = shelves.find(at.parentId)) all.set(at.id, at)
    return shelves.all().filter(({ id }) => all.has(id))
  }

  get(
    'api/v1/saas/shelf/list',
    answer(({ member: _, query: { parentId = '0', levelUpperLimit, title } }) => {
      const below = branches()
      // The searched text includes the names above a place, so a title that fits an area also
      // finds the shelves in it. Without a title, a limit of 2 gives children and grandchildren; a
      // missing limit or 0 gives the whole branch.
      const places = title
        ? withThoseAround(shelves.all().filter(({ id, name }) => `${placeName(id)} ${name}`.includes(title)))
        : levels(below, parentId, Number(levelUpperLimit) || Infinity)
      return places.map(shownOf(below))
    }),
  )
  get(
    'api/v1/saas/shelf/:id',
    answer(({ member: _, params }) => {
      const place = shelves.find(params.id)
      return place && shownOf(branches())(place)
    }),
  )
  post(
    'api/v1/saas/shelf/move',
    answer(({ member, form }) => {
      keepersOnly(member)
      const place = shelves.find(String(form.id))
      const parent = shelves.find(String(form.parentId))
      if (!place || !parent) throw new No(51062, '没有找到这个位置')
      if (parent.status === '0') throw new No(51063, '这个区域正在整理，暂时不能放入')
      // The set contains the place itself, so moving it into itself is refused as well. A cycle
      // here would make `levels` and `settle` run without end.
      if (placesWithin(place.id).has(parent.id)) throw new No(51064, '不能移动到自己的下级')
      const treeOrder = Number(form.treeOrder) || 1
      const below = branches()
      // Makes room at the wanted position: with siblings at 1, 2 and 3, a place moved to 2 pushes
      // the last two to 3 and 4.
      for (const other of below(parent.id))
        if (other !== place && other.treeOrder >= treeOrder) other.treeOrder++
      Object.assign(place, { parentId: parent.id, treeOrder })
      const settle = (one: ShelfPlace) => {
        // Reads the level of the parent, so the new `parentId` must be assigned before and parents
        // must be settled before their children.
        one.treeLevel = shelves.require(one.parentId).treeLevel + 1
        below(one.id).forEach(settle)
      }
      settle(place)
      names.clear()
    }),
  )
}
