/*
 * Makes up a catalogue of 240 books once, when the module loads, and builds a library around it on
 * each call of `createLibrary`. The catalogue is shared by all libraries, while loans, past loans
 * and circles belong to one. Free copies are not stored but counted from open loans and circles,
 * so a returned loan has to leave `loans` for its copy to be free again.
 */
import { spread } from '../items'
import { Table } from '../../core/table'
import { firstCircleId, type Circle } from './circles'
import { createShelves, placeCount, placeIdOf } from './shelves'
import type { OrderRow } from './orders'

export interface Book {
  id: string
  title: string
  author: string
  category: string
  summary: string
  copies: number
  /** The shelf place that it stands on. */
  placeId: string
}

export interface Loan {
  id: string
  memberId: string
  bookId: string
  /** When it was taken and is due, in milliseconds. */
  from: number
  due: number
  extended: boolean
  /** When the reader was last reminded, and when the book came back. */
  reminded?: number
  returned?: number
}

/**
 * Each of the six categories crosses four title patterns with ten subjects, which gives 40 titles.
 * Subjects are split at single spaces, and `{}` marks where one goes.
 */
const shelves: Record<string, { forms: string[]; subjects: string }> = {
  管理: {
    forms: ['{}的分寸', '把{}讲清楚', '{}七讲', '少一点{}，多一点办法'],
    subjects: '会议 目标 授权 复盘 排班 谈判 预算 招聘 带教 协作',
  },
  技术: {
    forms: ['看得见的{}', '{}入门二十课', '{}现场笔记', '从故障学{}'],
    subjects: '焊接 数控 液压 传感器 机械臂 网络 电路 测量 润滑 编程',
  },
  文学: {
    forms: ['{}以北', '写给{}的信', '{}来的那个夏天', '夜里听见{}'],
    subjects: '渡口 麦田 灯塔 旧车站 山城 海风 老街 雪原 钟楼 远方',
  },
  历史: {
    forms: ['{}小史', '一个时代的{}', '{}里的中国', '{}与它的匠人'],
    subjects: '纸张 桥梁 茶叶 瓷器 丝绸 钟表 运河 铁路 农具 字体',
  },
  心理: {
    forms: ['与{}相处', '{}的另一面', '三周学会{}', '为什么我们需要{}'],
    subjects: '焦虑 拖延 倾听 独处 专注 拒绝 好奇 休息 情绪 习惯',
  },
  生活: {
    forms: ['{}手记', '第一次{}', '{}不求人', '一年四季学{}'],
    subjects: '烘焙 徒步 园艺 摄影 收纳 骑行 木工 观鸟 泡茶 缝补',
  },
}
export const categories = Object.keys(shelves)

const authors = '周砚秋 林知远 顾南乔 沈青禾 陆时雨 何以宁 江望舒 许长川 宋晚晴 叶北辰 温如初 程山野'.split(
  ' ',
)

/** Ids of the platform's own tables are larger than a double can hold. */
const firstId = 1_862_000_000_000_000_001n

const shelved = categories.flatMap(category => {
  const { forms, subjects } = shelves[category]!
  return forms.flatMap(form =>
    subjects.split(' ').map(subject => ({ category, title: form.replace('{}', subject), subject })),
  )
})

/**
 * One number per title decides order, author, copies and shelf place. A `place` of 10 gives the
 * eleventh of twelve authors and 1 + 10 % 4 = 3 copies. Ids follow the sorted position, so a new
 * title can shift the ids of the books after it.
 */
export const books: Book[] = shelved
  .map(book => ({ ...book, place: spread(book.title, 0, 1_000_000) }))
  .sort((one, other) => one.place - other.place)
  .map(({ title, category, subject, place }, index) => ({
    id: String(firstId + BigInt(index)),
    title,
    category,
    author: authors[place % authors.length]!,
    summary: `从一线的小事说起，谈谈${subject}。作者用十二个真实的故事，写下这些年的观察与心得，适合在通勤路上慢慢读完。`,
    copies: 1 + (place % 4),
    placeId: placeIdOf(place % placeCount),
  }))
// A very long title, as libraries have them.
books[4]!.title = '关于在流水线旁边读完一本书这件小事以及它如何改变了我们班组的三十七个早晨'

const day = 86_400_000

/** The company's book corner. */
export function createLibrary(now: () => number) {
  const loans = new Table<Loan>('loan')
  /** Loans that have ended; the others are in `loans`. */
  const past = new Table<Loan>('loan')
  const circles = new Table<Circle>('circle')
  // Does not look at `left`, so the caller has to make sure that a copy is free.
  const lend = (memberId: string, bookId: string, days: number, from = now()) =>
    loans.insert({ memberId, bookId, from, due: from + days * day, extended: false })
  const shelf = new Map(books.map(book => [book.id, book]))
  /** Copies that are neither lent nor set aside for a reading circle. */
  const left = (book: Book) =>
    book.copies -
    loans.where({ bookId: book.id }).length -
    circles.where({ bookId: book.id }).reduce((sum, { copies }) => sum + copies, 0)

  // Counts from the machine's clock, not from `now`. A negative number lies ahead: -18 is eighteen
  // days from today.
  const daysAgo = (days: number) => Date.now() - days * day
  lend('member-01', books[30]!.id, 14, daysAgo(10))
  lend('member-01', books[31]!.id, 30, daysAgo(21)).extended = true
  // Others have been here before.
  for (const [index, book] of books.entries())
    if (index % 7 === 2)
      for (let copy = left(book); copy > 0; copy--)
        lend(`member-${10 + copy}`, book.id, 30, daysAgo(index % 3 ? 5 : 38))

  const readers = 38
  // Fills up the history until open and past loans make 1200 together.
  const wanted = 1200 - loans.all().length
  for (let index = 0; index < wanted; index++) {
    // 37 and 240 share no factor, so every book gets its turn before one comes up again.
    const book = books[(index * 37) % books.length]!
    const from = daysAgo(30 + Math.floor(index / 3))
    // Keeps the return in the past. The first loan began 30 days ago and is kept for 29 days at
    // most, so it came back yesterday or earlier. Older ones may reach 40 days, which is ten days
    // late.
    const kept = Math.min(spread(`${book.id} ${index}`, 3, 40), 29 + Math.floor(index / 3))
    past.insert({
      id: `past-${index + 1}`,
      memberId: `member-${String(1 + ((index * 7) % readers)).padStart(2, '0')}`,
      bookId: book.id,
      from,
      due: from + 30 * day,
      extended: false,
      returned: from + kept * day,
    })
  }

  // The ninth from the end among the books with four copies; the circle below sets two of them
  // aside.
  const [club] = books.filter(({ copies }) => copies === 4).slice(-9)
  circles.insert({
    id: String(firstCircleId),
    memberId: 'member-12',
    number: 'DSH-0001',
    name: '午休读书会',
    bookId: club!.id,
    copies: 2,
    level: 'easy',
    needs: 'tea',
    first: daysAgo(10),
    last: daysAgo(-18),
    time: '12:30',
    open: true,
    stages: [
      { name: '阶段一', goal: '读完前三章', day: daysAgo(3) },
      { name: '阶段二', goal: '每人分享一个故事', day: daysAgo(-18) },
    ],
  })

  return {
    books,
    loans,
    past,
    shelves: createShelves(),
    /** The open order of each member for new books. */
    orders: new Table<{ id: string; memberId: string; wishes: OrderRow[]; titles: OrderRow[] }>('order'),
    circles,
    lend,
    left,
    find: (id: unknown) => shelf.get(String(id)),
    available: () => books.reduce((sum, book) => sum + left(book), 0),
    /** Its copy can be lent again. */
    giveBack(loan: Loan) {
      // Taking the loan out is what frees the copy, since `left` counts the rows of this table.
      loans.remove(loan.id)
      past.insert({ ...loan, returned: now() })
    },
    extend(loan: Loan) {
      // Adds to the due date, not to today: a loan due in 4 days is then due in 18. Whether it was
      // extended before is for the caller to check.
      loan.due += 14 * day
      loan.extended = true
    },
  }
}
