import jsep, { type Expression } from 'jsep'
import { readDate } from './dates'
import { follow } from './paths'

type Functions = Record<string, (...args: any[]) => unknown>
const day = 86_400_000
/** A date without a time zone is in the reader's own. */
const timeOf = (date: unknown) => readDate(date).valueOf()
const numberOf = (value: unknown) => Number(value) || 0

/** The functions that formulas can call. */
export const formulaFunctions: Functions = {
  ObjSet: (object, key, value) =>
    Object.defineProperty(object, key, { value, configurable: true, enumerable: true, writable: true }),
  ObjRemove(object, key) {
    delete object[key]
    return object
  },
  ObjGet: (object, key) => follow(object, [key]),
  Systime: () => new Date(),
  /** Not "days × 24 hours": when the clocks change, a day is longer or shorter. */
  DateMinus: (date, days) =>
    date
      ? readDate(date)
          .add(Math.trunc(days), 'day')
          .add((days % 1) * day)
          .toDate()
      : '',
  TimeToCompare: (one, other) => (one && other ? Math.trunc((timeOf(one) - timeOf(other)) / day) : ''),
  IsEmpty: value => String(value ?? '') === '',
  Concat: (...values) => values.map(value => String(value ?? '')).join(''),
  Split: (text, separator) => String(text).split(separator),
  ToLength: value => String(value ?? '').length,
  ToLong: value => Math.trunc(value),
  Add: (...values) => values.reduce((sum, value) => sum + numberOf(value), 0),
  ListAdd(list, item) {
    list.push(item)
    return list
  },
  ListGet: (list, index) => list[index],
  ListRemove(list, item) {
    const index = list.indexOf(item)
    if (index >= 0) list.splice(index, 1)
    return list
  },
  ListRemoveByIndex(list, index) {
    list.splice(index, 1)
    return list
  },
}

const operations: Record<string, (left: any, right: any) => unknown> = {
  '+': (left, right) =>
    typeof left === 'string' || typeof right === 'string' ? `${left}${right}` : Number(left) + Number(right),
  '-': (left, right) => left - right,
  '*': (left, right) => left * right,
  '/': (left, right) => left / right,
}

/** Reads own members only, so that a formula can't reach inherited ones such as `constructor`. */
function own<T>(record: Record<string, T>, name: string): T {
  if (Object.prototype.hasOwnProperty.call(record, name)) return record[name]!
  throw new Error(`"${name}" is not known`)
}

function evaluate(node: Expression, params: Record<string, unknown>): any {
  const part = node as any
  const valueOf = (inner: Expression) => evaluate(inner, params)
  switch (node.type) {
    case 'Literal':
      return part.value
    case 'Identifier':
      return own(params, part.name)
    case 'UnaryExpression':
      return operations[part.operator]!(0, valueOf(part.argument))
    case 'BinaryExpression':
      return own(operations, part.operator)(valueOf(part.left), valueOf(part.right))
    case 'CallExpression':
      return own(formulaFunctions, part.callee.name)(...part.arguments.map(valueOf))
    default:
      throw new Error(`A formula holds no ${node.type}`)
  }
}

/** Cache: a list computes the same few formulas for each row. */
const parsed = new Map<string, Expression>()
function parse(expression: string) {
  const known = parsed.get(expression) ?? jsep(expression)
  parsed.set(expression, known)
  return known
}

/** Computes a formula. Throws if it is invalid. */
export const computeFormula = (expression: string, params: Record<string, unknown> = {}): any =>
  evaluate(parse(expression), params)

/** The unknown names in a formula. It is parsed, not computed. Throws if the syntax is invalid. */
export function unknownNames(expression: string, known: readonly string[]): string[] {
  const namesIn = (node: Expression): string[] => {
    const part = node as any
    switch (node.type) {
      case 'Literal':
        return []
      case 'Identifier':
        return known.includes(part.name) ? [] : [part.name]
      case 'UnaryExpression':
        return namesIn(part.argument)
      case 'BinaryExpression':
        return [part.left, part.right].flatMap(namesIn)
      case 'CallExpression': {
        const { name } = part.callee
        const isKnown = Object.prototype.hasOwnProperty.call(formulaFunctions, name)
        return [...(isKnown ? [] : [String(name)]), ...part.arguments.flatMap(namesIn)]
      }
      default:
        throw new Error(`A formula holds no ${node.type}`)
    }
  }
  return namesIn(parse(expression))
}

/** Like `computeFormula`, but an invalid formula gives an empty text. */
export function evalFormula(expression: string, params: Record<string, unknown> = {}): any {
  try {
    return computeFormula(expression, params)
  } catch (error) {
    console.log('前端计算错误', error)
    return ''
  }
}

/** "@component##price##" as "price". */
export const stripFormulaTags = (text: string): string => text.replace(/@\w+##([^\s#]+)##/g, '$1')
