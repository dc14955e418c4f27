/*
 * Decides whether a left and a right value meet a condition. The data type gives a family, the
 * family chooses how both sides are converted, and a test then compares the results or, for
 * membership, lists of texts. Each negated operator wraps its positive test, so exactly one of the
 * two holds. The tests themselves don't check an operator's `families`.
 */
import { readDate } from './dates'
import { isEmpty } from './paths'

/** Data types that compare in the same way. */
type Family = 'text' | 'number' | 'date' | 'logical' | 'choice' | 'list'

const families: Record<string, Family> = {
  INTEGER: 'number',
  DECIMAL: 'number',
  STATISTICS: 'number',
  DATE: 'date',
  TIME: 'date',
  LOGICAL: 'logical',
  RADIO: 'choice',
  CHECK: 'choice',
  ARRAY: 'list',
  ASSOCIATION: 'list',
  COMPLEX_ASSOCIATION: 'list',
}
export const familyOf = (dataType?: string): Family => families[dataType ?? ''] ?? 'text'

/**
 * Commas separate items and spaces are kept: 'a,b' and ['a', 'b'] both give two texts. Empty input
 * gives no items, where splitting '' would give one empty text.
 */
const listOf = (value: unknown): string[] => {
  if (isEmpty(value)) return []
  return (Array.isArray(value) ? value : String(value).split(',')).map(String)
}

/** Converts values of each family, so that they can be compared. */
const comparable: Record<Family, (value: unknown) => string | number | boolean> = {
  text: value => (isEmpty(value) ? '' : String(value)),
  // `Number('')` would be 0. With NaN, an empty number passes no ordered test and equals nothing,
  // not even another empty one.
  number: value => (isEmpty(value) ? Number.NaN : Number(value)),
  date: value => (isEmpty(value) ? Number.NaN : readDate(value).valueOf()),
  logical: value => value === true || value === 'true' || value === 1 || value === '1',
  // Sorting makes the order of choice irrelevant: 'b,a' and ['a', 'b'] both become 'a,b'. `listOf`
  // returns a new array, so the caller's keeps its order.
  choice: value => listOf(value).sort().join(),
  list: value => listOf(value).sort().join(),
}

type Test = (left: unknown, right: unknown, family: Family) => boolean

const isNothing = (value: unknown) => isEmpty(value) || (Array.isArray(value) && !value.length)
const isEqual: Test = (left, right, family) => comparable[family](left) === comparable[family](right)
/**
 * An empty right side is contained in everything: `includes('')` and `every` on no items are both
 * true.
 */
const holdsAll: Test = (left, right, family) =>
  family === 'text'
    ? String(left ?? '').includes(String(right ?? ''))
    : listOf(right).every(item => listOf(left).includes(item))
const isAmong: Test = (left, right) => {
  const chosen = listOf(left)
  // `every` is true for no items, so without the length check an empty left side would be among
  // any list.
  return chosen.length > 0 && chosen.every(item => listOf(right).includes(item))
}
/**
 * Negates the whole result: 'a,b' is enough to make "not contains" hold for the choice 'a',
 * because one item is missing.
 */
const not =
  (test: Test): Test =>
  (...values) =>
    !test(...values)
const ordered =
  (test: (left: any, right: any) => boolean): Test =>
  (left, right, family) =>
    test(comparable[family](left), comparable[family](right))

export interface Operator {
  code: string
  label: string
  /** The families that can use this operator. If missing, all can. */
  families?: readonly Family[]
  /** It needs no right side, such as "is empty". */
  isAlone?: boolean
  holds: Test
}

/** The comparisons in conditions, for the designer and the runtime. */
export const operators: readonly Operator[] = [
  { code: 'eq', label: '等于', holds: isEqual },
  { code: 'notEq', label: '不等于', holds: not(isEqual) },
  { code: 'gt', label: '大于', families: ['number', 'date'], holds: ordered((a, b) => a > b) },
  { code: 'gte', label: '大于等于', families: ['number', 'date'], holds: ordered((a, b) => a >= b) },
  { code: 'lt', label: '小于', families: ['number', 'date'], holds: ordered((a, b) => a < b) },
  { code: 'lte', label: '小于等于', families: ['number', 'date'], holds: ordered((a, b) => a <= b) },
  { code: 'contains', label: '包含', families: ['text', 'choice', 'list'], holds: holdsAll },
  { code: 'notContains', label: '不包含', families: ['text', 'choice', 'list'], holds: not(holdsAll) },
  { code: 'in', label: '属于', families: ['text', 'number', 'choice'], holds: isAmong },
  { code: 'notIn', label: '不属于', families: ['text', 'number', 'choice'], holds: not(isAmong) },
  { code: 'isNull', label: '为空', isAlone: true, holds: isNothing },
  { code: 'notNull', label: '不为空', isAlone: true, holds: not(isNothing) },
]

export const operatorOf = (code?: string) => operators.find(operator => operator.code === code)
