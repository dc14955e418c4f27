/*
 * Writes a small request table into a temporary folder, has `readReplies` turn its types into
 * shapes, and checks what `ReplyCut` makes of sample replies by them. The shapes are read once
 * before the tests and shared, while the clash tests read a file of their own. The last test
 * leaves the sample and compares the real tables with the paths that the platform answers.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { ReplyCut, type Replies } from '../platform/core/replies'
import { createPlatform } from '../platform'
import { readReplies } from './replies.mjs'

/**
 * This text is only type-checked, not run, and imports by absolute path because it lies outside
 * the project. `Badge` contains itself, so its shape must have a number before its fields are
 * described. `badges/twice` may stand here twice since one entry only reads and the other only
 * writes.
 */
const table = `
import { service, type Ours, type Path, type Paths } from '${join(import.meta.dirname, '../src/api/service')}'

interface Badge extends Ours<{ isNew: boolean }> {
  id: string
  level?: { name: string }
  rest: Record<string, unknown>
  before?: Badge
}
interface Setting {
  place: string
  note?: string
  [field: string]: unknown
}
type Page<T> = { items: T[]; recordCount: number }

export const badgeAPI = service({
  list: 'badges' as Path<Badge[] | Page<Badge>, void>,
  short: 'badges/short/:id' as Path<Omit<Badge, 'rest'> | undefined>,
  untyped: 'badges/untyped',
  settings: 'badges/settings' as Path<Setting>,
  read: 'badges/twice' as Path<Badge>,
  written: 'badges/twice' as Path<never, void>,
})
export const pairAPI = { both: ['/badges/mine', '/makers/badges'] as Paths<Badge> }
export const gatewayAPI = service({ badge: 'badges/one' as Path<never, Badge> }, 'gwapi/v1/')
`

const folder = mkdtempSync(join(tmpdir(), 'replies-'))
let replies: Replies
beforeAll(() => {
  writeFileSync(join(folder, 'badges.ts'), table)
  replies = readReplies([join(folder, 'badges.ts')])
})
afterAll(() => rmSync(folder, { recursive: true }))

/**
 * `secret` is in no type and has to vanish at each depth, whereas `rest` takes any field and keeps
 * its content.
 */
const row = {
  id: '1',
  isNew: true,
  secret: 's',
  level: { name: 'a', secret: 's' },
  rest: { any: { thing: 1 } },
  before: { id: '0', secret: 's' },
}
/**
 * Missing optional fields are filled with null, here `level` and `before`; the missing `rest` and
 * `isNew` are not, the one being required and the other our own.
 */
const before = { id: '0', level: null, before: null }
const typed = { id: '1', isNew: true, level: { name: 'a' }, rest: { any: { thing: 1 } }, before }
/**
 * `plain` is the reply without the fields marked `Ours`, and `short` is what `Omit<Badge, 'rest'>`
 * leaves.
 */
const { isNew: _, ...plain } = typed
const { rest: __, ...short } = typed

// After the request come the raw reply, then what is expected with our own fields and without
// them. In the page row `sum` is dropped as untyped, but the missing `recordCount` is not filled
// in, as it is not optional. `toEqual` treats undefined as absent, so `isNew: undefined` asks for
// no such field.
test.each([
  ['a list', 'GET api/v1/badges', [row], [typed], [plain]],
  ['a page', 'GET api/v1/badges', { items: [row], sum: 1 }, { items: [typed] }, { items: [plain] }],
  ['a write that has no reply', 'POST api/v1/badges', row, {}, {}],
  ['a record without a field', 'GET api/v1/badges/short/:id', row, short, { ...short, isNew: undefined }],
  ['nothing', 'GET api/v1/badges/short/:id', undefined, undefined, undefined],
  ['a table with a root of its own', 'PUT gwapi/v1/badges/one', row, typed, plain],
  ['the members’ side of a service', 'GET api/v1/badges/mine', row, typed, plain],
  ['the makers’ side of it', 'GET gwapi/v1/makers/badges', row, typed, plain],
  ['what is read where another entry writes', 'GET api/v1/badges/twice', row, typed, plain],
  [
    'a record that may have other fields',
    'GET api/v1/badges/settings',
    { place: 'a', size: 1 },
    { place: 'a', size: 1, note: null },
    { place: 'a', size: 1, note: null },
  ],
  ['a path without a type', 'GET api/v1/badges/untyped', row, row, row],
])(
  'the platform sends what the type of the reply has: %s',
  (_name, request, reply, withOurs, withoutOurs) => {
    const [method, path] = request.split(' ') as [string, string]
    const sent = (hasExtras: boolean) => new ReplyCut(replies, hasExtras, () => {}).apply(method, path, reply)
    expect(sent(true)).toEqual(withOurs)
    expect(sent(false)).toEqual(withoutOurs)
  },
)

// Paths are compared after tidying: the doubled slash that `/badges/one` gets behind its root is
// collapsed, and `:badge` counts as `:id`. In the second pair only the writes clash, since `never`
// makes no claim to read.
test.each([
  ["'badges/one' as Path<Badge>", "'/badges/one'", 'read api/v1/badges/one'],
  ["'badges/:id' as Path<never, void>", "'badges/:badge' as Path<Badge, Badge>", 'write api/v1/badges/:id'],
])('a second entry for a path and a kind of request stops the start: %s, %s', (one, other, both) => {
  const file = join(folder, 'second.ts')
  writeFileSync(
    file,
    `${table}export const a = service({ one: ${one} })\nexport const b = service({ one: ${other} })`,
  )
  expect(() => readReplies([file])).toThrow(`both ${both}`)
})

// Two equal rows go in, yet each message is expected once. The inner `before` has no `isNew`, so
// nothing is told of it there.
test('each field that is left out is told once, with its place', () => {
  const told: string[] = []
  const cut = new ReplyCut(replies, false, field => told.push(field))
  cut.apply('GET', 'api/v1/badges', [row, row])
  expect(told).toEqual([
    'GET api/v1/badges: isNew (in Ours)',
    'GET api/v1/badges: secret (not in its type)',
    'GET api/v1/badges: level secret (not in its type)',
    'GET api/v1/badges: before secret (not in its type)',
  ])
})

/**
 * Drops the query and either root, so that `/gwapi/v1/makers/badges?a=1` and
 * `api/v1/makers/badges` both compare as `makers/badges`.
 */
const rootless = (path: string) => path.split('?')[0]!.replace(/^\/?(gw)?api\/v1\/?/, '')
/** What companies describe themselves, and figures whose form each widget of a board has for itself. */
const isOfOthers = (path: string) => /^(saas|bigdata\/data-api\/dataByPath)\//.test(path)

test('every reply of the platform has a type', () => {
  const typed = new Set(Object.keys(readReplies().paths).map(rootless))
  const untyped = createPlatform()
    .paths.filter(path => /^\/?(gw)?api\//.test(path))
    .filter(path => !typed.has(rootless(path)) && !isOfOthers(rootless(path)))
  // Comparing with an empty list makes a failure print the paths that still need a type.
  expect(untyped).toEqual([])
})
