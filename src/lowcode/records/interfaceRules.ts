import { fromJson } from '@/commons/device/fromJson'
import { isEmpty } from '../values/paths'
import { stripEmoji } from '../values/runtimeUtils'

/** A validation rule for the form in which administrators describe an interface. */
export interface InterfaceRule {
  required?: boolean
  max?: number
  /** A regular expression as text. */
  rex?: string
  validator?: (value: string) => boolean
  message: string
  trigger?: 'change'
}

const change = <T extends InterfaceRule>(rule: T): T => ({ trigger: 'change', ...rule })
const required = (message: string) => change({ required: true, message })
const atMost = (max: number) => change({ max, message: `最多输入${max}个字符` })

/** An empty value is valid: fields may be optional. */
const matches = (rex: string) => (value: string) => isEmpty(value) || new RegExp(rex).test(value)
const initialIs = (rex: string, message: string): InterfaceRule => ({ rex, validator: matches(rex), message })

const emoji = () =>
  change({ validator: value => stripEmoji(value ?? '') === (value ?? ''), message: '不支持输入表情' })

interface ReservedWord {
  wordMatch: string
  wordKey: string
}
function reserves({ wordMatch = '', wordKey = '' }: ReservedWord, value: string) {
  if (wordMatch.toLowerCase() === 'default') return wordKey.toUpperCase() === value.toUpperCase()
  const [, pattern, flags] = /^\/(.*)\/([a-z]*)$/s.exec(wordKey) ?? []
  if (!pattern) return false
  try {
    return new RegExp(pattern, flags).test(value)
  } catch {
    // An invalid pattern reserves no words.
    return false
  }
}

/**
 * True if the platform reserves the word, in spite of the name. The page around the designer leaves the list on the
 * device.
 */
export function passReservedWordRule(value: string, scopes: readonly string[]): boolean {
  const record = fromJson<Record<string, ReservedWord[] | undefined>>(
    localStorage.getItem('reservedWord'),
    {},
  )
  return scopes.some(scope => (record?.[scope] ?? []).some(word => reserves(word, value)))
}
export const reservedWord = (scopes: readonly string[]) =>
  change({ validator: value => !passReservedWordRule(value ?? '', scopes), message: '该编码为系统保留字' })

const path = () => change(initialIs('^[a-zA-Z0-9-?/{}]+$', '只支持字母、数字、-、/'))

/** A function, so that each form gets its own copy. */
export const interfaceFormRules = (): Record<string, InterfaceRule[]> => ({
  code: [
    emoji(),
    required('接口编码'),
    change(initialIs('^[a-z][a-zA-Z0-9]{1,199}$', '2~200个字符，可使用字母、数字，需要以小写字母开头')),
    reservedWord(['codeWords', 'globalWords']),
  ],
  clientType: [emoji(), required('终端为必填')],
  version: [
    emoji(),
    required('终端为APP时，版本号为必填'),
    atMost(50),
    initialIs('^[a-zA-Z0-9.]+$', '只支持输入字母、小数点、数字'),
  ],
  appId: [emoji(), required('所属应用为必填')],
  label: [
    emoji(),
    required('接口名称必填'),
    atMost(100),
    change(initialIs('^[一-龥_a-zA-Z0-9-]+$', '只支持汉字、字母、数字、-')),
  ],
  categoryId: [emoji(), required('接口分类必填')],
  reqUri: [emoji(), required('接口路径必填'), path()],
  type: [emoji(), required('创建方式必填')],
  description: [emoji(), atMost(1000)],
  serviceId: [required('服务事件必填')],
  suffix: [emoji(), path()],
})

interface FlatRow {
  id?: string | number
  parentId?: string | number
  children?: FlatRow[]
}

/** Builds a tree from flat rows with parent ids. */
export function formatRenderParams<T extends FlatRow>(rows: readonly T[]): T[] {
  const below = new Map<string, T[]>()
  for (const row of rows) {
    const parent = String(row.parentId)
    below.set(parent, [...(below.get(parent) ?? []), row])
  }
  const branch = (parent: string): T[] =>
    (below.get(parent) ?? []).map(row => {
      const copy = structuredClone(row)
      if (row.id && below.has(String(row.id))) copy.children = branch(String(row.id))
      return copy
    })
  return branch('0')
}

/** Whether only the category of an interface can be edited. */
export const isRestricted = (type: number | string, isOnlyCanEditCate = false): boolean =>
  isOnlyCanEditCate || ![1, 2, 5].includes(Number(type))
