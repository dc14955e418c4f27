/*
 * Serves the book corner: lists and counts of books, borrowing, a member's loans with CSV export
 * and import, and cover pictures. Single, batch and imported loans end in borrow, which checks
 * stock and the member's limit before it lends. An export is kept as a file and noted in exports,
 * from which the scheme task list reads it back. Extending and returning first pass ownLoan, so a
 * member reaches their own loans and no others.
 */
import type { Platform } from '../../types'
import { lowcodeAPI } from '../../../src/api/lowcode'
import { FileReply, type Exchange } from '../../core/exchange'
import { coverOf } from '../../data/lowcode/cover'
import type { Book } from '../../data/lowcode/books'
import { dayText } from '../../data/study/days'
import { answer, bareId, No, part, serveList } from './replies'

/**
 * The refusal texts for 51002 spell out this number, so both must change together with it.
 */
const mostLoans = 5

/** The interfaces of the book corner. */
export function bookCorner({ get, post, data: { library, files, exports }, now }: Platform) {
  // The number of copies is taken out and the derived left is shown in its place. The cover path
  // keeps the stored id, because the picture route looks the book up by it.
  const recordOf = (book: Book) => {
    const { copies: _, ...shown } = book
    return { ...shown, id: bareId(book.id), cover: `/files/books/${book.id}`, left: library.left(book) }
  }

  // Stock is checked before the member's limit, so someone with five loans who asks for a book
  // without copies gets 51001. The counts in the answer are read after the loan is made.
  function borrow(memberId: string, id: unknown, days: number) {
    const book = library.find(id)
    if (!book || !library.left(book)) throw new No(51001, '这本书刚刚借完了')
    // The new loan is not among those counted: with four loans the fifth passes, with five it is
    // refused.
    if (library.loans.where({ memberId }).length >= mostLoans) throw new No(51002, '每人最多借 5 本')
    // A missing or unreadable number of days becomes 30. Others are held between 1 and 60, so 90
    // gives 60 and -3 gives 1.
    library.lend(memberId, book.id, Math.min(60, Math.max(1, days || 30)))
    return { left: library.left(book), available: library.available() }
  }

  serveList(get, 'api/v1/saas/book/list', ({ member: _, query }) => {
    const { category } = query
    const found = library.books.filter(book => !category || category === '全部' || book.category === category)
    return {
      records: part(found, query).map(recordOf),
      total: found.length,
      available: library.available(),
    }
  })
  get(
    'api/v1/saas/book/new',
    answer(({ member }) => member && library.books.slice(-6).map(recordOf)),
  )
  get(
    'api/v1/saas/book/count',
    answer(({ member, query }) => {
      const isRead = (book: Book) => library.circles.where({ bookId: book.id }).length > 0
      // Query values are text, so left=0 arrives as '0', which counts as given and finds the books
      // with no copies left. An absent value skips its test.
      const found = library.books.filter(
        book =>
          member &&
          (!query.left || library.left(book) === Number(query.left)) &&
          (!query.inCircle || isRead(book) === (query.inCircle === 'true')),
      )
      return { count: found.length }
    }),
  )
  post(
    'api/v1/saas/book/borrow',
    answer(({ member, form }) => borrow(member.id, form.id, Number(form.days))),
  )
  post(
    'api/v1/saas/book/borrow-all',
    answer(({ member, form }) => {
      // Empty pieces are dropped, so 'a,,b' gives two ids and a missing field gives none, which is
      // refused below.
      const ids = String(form.ids ?? '')
        .split(',')
        .filter(Boolean)
      if (!ids.length) throw new No(51005, '请先选择要借的书')
      const free = mostLoans - library.loans.where({ memberId: member.id }).length
      // All of them or none.
      if (ids.length > free) throw new No(51002, '每人最多借 5 本')
      // This runs before the first loan, because borrow lends one book at a time and a refusal
      // halfway would not undo the loans before it.
      if (ids.some(id => !library.find(id) || !library.left(library.find(id)!)))
        throw new No(51001, '这本书刚刚借完了')
      // The last answer is the one whose available count takes in the whole batch.
      return ids.map(id => borrow(member.id, id, Number(form.days))).at(-1)
    }),
  )

  const loansOf = (memberId: string) =>
    library.loans.where({ memberId }).sort((one, other) => one.due - other.due)
  // The loan's id is written after the spread and replaces the book's id, since extending and
  // returning ask for the loan.
  get(
    'api/v1/saas/loan/list',
    answer(({ member, query }) => ({
      records: part(loansOf(member.id), query).map(({ id, bookId, due, extended }) => ({
        ...recordOf(library.find(bookId)!),
        id,
        due: dayText(due),
        extended,
      })),
    })),
  )
  get(
    'api/v1/saas/loan/list/count',
    answer(({ member }) => loansOf(member.id).length),
  )

  post(
    'api/v1/saas/loan/export',
    answer(({ member }) => {
      const rows = loansOf(member.id).map(
        ({ bookId, due }) => `${library.find(bookId)!.title},${dayText(due)}`,
      )
      const name = `我的借阅 ${dayText(now())}.csv`
      // The mark tells spreadsheets how the text is encoded.
      const bytes = Buffer.from(`\ufeff${['书名,归还日期', ...rows].join('\n')}`)
      const { id: fileId } = files.keep({ field: 'file', name, type: 'text/csv', bytes })
      const createTime = `${dayText(now())} ${new Date(now()).toTimeString().slice(0, 5)}`
      exports.insert({ memberId: member.id, name, createTime, fileId })
      return fileId
    }),
  )
  get(lowcodeAPI.schemeTasks, ({ member }) => exports.where({ memberId: member.id }).reverse())
  post(
    'api/v1/saas/loan/import',
    answer(({ member, form }) => {
      const lines = files.table
        .require(form.fileId)
        .bytes.toString('utf8')
        .replace('\ufeff', '')
        .split(/\r?\n/)
      // Just the first column is read, and the heading and blank lines are skipped, so the layout
      // that the export writes can be read in again.
      const titles = lines.map(line => line.split(',')[0]!.trim()).filter(title => title && title !== '书名')
      // Rows stand or fall alone. A member with three loans who imports four available titles gets
      // two of them, and the other two come back as failures with the limit's message. Successes
      // are what remains after subtracting the failures.
      const failures = titles.flatMap(row => {
        try {
          const book = library.books.find(({ title }) => title === row)
          if (!book) return [{ row, reason: '没有这本书' }]
          borrow(member.id, book.id, 30)
          return []
        } catch (error) {
          return [{ row, reason: (error as Error).message }]
        }
      })
      return { success: titles.length - failures.length, failures }
    }),
  )

  // An unknown id yields undefined, whose memberId cannot equal the member's, so it ends in the
  // same refusal as somebody else's loan.
  const ownLoan = ({ member, params }: Exchange) => {
    const loan = library.loans.find(params.id)
    if (loan?.memberId !== member.id) throw new No(51004, '没有找到这条借阅记录')
    return loan
  }
  post(
    'api/v1/saas/loan/:id/extend',
    answer(exchange => {
      const loan = ownLoan(exchange)
      if (loan.extended) throw new No(51003, '这本书已经续借过一次')
      library.extend(loan)
    }),
  )
  post(
    'api/v1/saas/loan/:id/return',
    answer(exchange => library.giveBack(ownLoan(exchange))),
  )

  // The picture is drawn from the book's data on request, and clients may keep it for an hour.
  get('files/books/:id', ({ params }) => {
    const book = library.find(params.id)
    return (
      book && new FileReply(Buffer.from(coverOf(book)), 'image/svg+xml', { 'cache-control': 'max-age=3600' })
    )
  })
}
