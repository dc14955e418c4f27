import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import ts from 'typescript'

const apiFolder = join(import.meta.dirname, '../src/api')
const apiFiles = () =>
  readdirSync(apiFolder)
    .filter(name => name.endsWith('.ts'))
    .map(name => join(apiFolder, name))

/** The number of a shape that goes out as it is: plain values, and what no type describes. */
const asItIs = 0
/** That of a reply which says by its status alone that all went well: `void`. */
const empty = 1

const kinds = ['read', 'write']

/**
 * What the types of the request tables say that the platform answers:
 * `paths` has two numbers for each typed path, of its reply to a GET and to a write, and `shapes` what they stand for.
 * `none` names the paths, by kind of request, that may answer nothing at all. A shape has `fields`, each with the number of its own shape, or `items`; `ours` names the fields that we add,
 * `optional` those that a server may leave out, and `more` says that there may be others.
 */
export function readReplies(files = apiFiles()) {
  const program = ts.createProgram(files, {
    target: ts.ScriptTarget.ES2022,
    module: ts.ModuleKind.ESNext,
    moduleResolution: ts.ModuleResolutionKind.Bundler,
    strict: true,
    types: [],
    paths: { '@/*': [join(apiFolder, '../*')] },
  })
  const checker = program.getTypeChecker()
  const shapes = [{}, { fields: {} }]
  const numbers = new Map()

  function shapeOf(...types) {
    const parts = types.flatMap(type => (type.isUnion() ? type.types : [type]))
    if (parts.some(isOpen)) return asItIs
    const records = [...new Set(parts.filter(isRecord))]
    if (!records.length) return parts.some(({ flags }) => flags & ts.TypeFlags.Void) ? empty : asItIs
    const key = records.map(({ id }) => id).sort()
    if (!numbers.has(`${key}`)) {
      const number = shapes.push({}) - 1
      numbers.set(`${key}`, number)
      Object.assign(shapes[number], describe(records))
    }
    return numbers.get(`${key}`)
  }

  const isOpen = type =>
    Boolean(type.flags & (ts.TypeFlags.Any | ts.TypeFlags.Unknown | ts.TypeFlags.NonPrimitive)) ||
    (hasMore(type) && !type.getProperties().length)
  /** It may have fields beside those that it names. */
  const hasMore = type =>
    isRecord(type) && !checker.isArrayLikeType(type) && checker.getIndexInfosOfType(type).length > 0
  const isRecord = type => Boolean(type.flags & (ts.TypeFlags.Object | ts.TypeFlags.Intersection))

  function describe(records) {
    const lists = records.filter(type => checker.isArrayLikeType(type))
    const fields = new Map()
    for (const type of records.filter(record => !lists.includes(record)))
      for (const field of type.getProperties())
        fields.set(field.name, [...(fields.get(field.name) ?? []), field])
    const named = isSuch => [...fields].filter(([, same]) => isSuch(same)).map(([name]) => name)
    const ours = named(same => same.every(isOurs))
    const optional = named(
      same =>
        same.length === records.length - lists.length &&
        same.every(field => isOptional(field) && !isOurs(field)),
    )
    return {
      ...(lists.length && { items: shapeOf(...lists.map(list => checker.getIndexTypeOfType(list, 1))) }),
      ...(records.length > lists.length && {
        fields: Object.fromEntries(
          [...fields].map(([name, same]) => [name, shapeOf(...same.map(checker.getTypeOfSymbol))]),
        ),
      }),
      ...(ours.length && { ours }),
      ...(optional.length && { optional }),
      ...(records.some(hasMore) && { more: true }),
    }
  }

  const owners = new Map()
  /** Two entries might promise different answers: the second one for a path and a kind of request stops the start. */
  function claim(entry, address, kind) {
    const path = address.replace(/\?.*/, '').replace(/:\w+/g, ':id').replace(/\/+/g, '/')
    const place = placeOf(entry)
    const owner = owners.get(`${kind} ${path}`) ?? place
    if (owner !== place) throw new Error(`The entries at ${owner} and ${place} both ${kind} ${path}`)
    owners.set(`${kind} ${path}`, place)
  }

  /** What the tables say of each path: the types that it reads and writes. */
  const told = {}
  for (const file of files) {
    const visit = node => {
      if (ts.isAsExpression(node) && ['Path', 'Paths'].some(name => isReference(node.type, name))) {
        const types = (node.type.typeArguments ?? []).map(type => checker.getTypeFromTypeNode(type))
        const { elements: texts = [node.expression] } = node.expression
        for (const text of texts) {
          const path = checker.getTypeAtLocation(text).value
          if (path === undefined) throw new Error(`${placeOf(node)}: a typed path is written out as one text`)
          const address = (rootOf(node, checker) + path).replace(/^\//, '')
          const known = (told[address] ??= [])
          types.forEach((type, index) => {
            if (type.flags & ts.TypeFlags.Never) return
            claim(node, address, kinds[index])
            known[index] = type
          })
        }
      }
      if (isUntypedEntry(node)) for (const kind of kinds) claim(node, rootOf(node, checker) + node.text, kind)
      if (isReference(node, 'Ours') && !ts.isTypeLiteralNode(node.typeArguments[0]))
        throw new Error(`${placeOf(node)}: Ours<{ … }> has its fields written out`)
      ts.forEachChild(node, visit)
    }
    visit(program.getSourceFile(file))
  }
  const paths = Object.fromEntries(
    Object.entries(told).map(([path, types]) => [
      path,
      kinds.map((_, index) => (types[index] ? shapeOf(types[index]) : asItIs)),
    ]),
  )
  const none = kinds.map((_, index) =>
    Object.keys(told).filter(path => told[path][index] && mayBeNothing(told[path][index])),
  )
  return { paths, shapes, none }
}

/** Beside a record stands what is none. */
const mayBeNothing = type =>
  type.isUnion() &&
  type.types.some(({ flags }) => !(flags & (ts.TypeFlags.Object | ts.TypeFlags.Intersection)))

/** An interface names what it extends as an expression. */
const isReference = (node, name) =>
  (ts.isTypeReferenceNode(node) && node.typeName.getText() === name) ||
  (ts.isExpressionWithTypeArguments(node) && node.expression.getText() === name)

function placeOf(node) {
  const file = node.getSourceFile()
  return `${file.fileName}:${file.getLineAndCharacterOfPosition(node.getStart()).line + 1}`
}

const isOptional = field => Boolean(field.flags & ts.SymbolFlags.Optional)

/** The field is written inside `Ours<…>`. */
const isOurs = field =>
  (field.declarations ?? []).some(declaration => {
    for (let node = declaration; node; node = node.parent) if (isReference(node, 'Ours')) return true
    return false
  })

/** A path of a request table that says nothing of its replies. */
const isUntypedEntry = node =>
  ts.isStringLiteral(node) &&
  ts.isPropertyAssignment(node.parent) &&
  node.parent.parent.parent.expression?.getText() === 'service'

/** What `service` puts before the paths of the table that an entry stands in. */
function rootOf(entry, checker) {
  const call = ts.findAncestor(
    entry,
    node => ts.isCallExpression(node) && node.expression.getText() === 'service',
  )
  if (!call) return ''
  const root =
    call.arguments[1] ?? checker.getResolvedSignature(call).parameters[1].valueDeclaration.initializer
  return checker.getTypeAtLocation(root).value ?? root.text
}

// Run by itself, it prints them: whoever starts the platform reads them so, while other things are made ready.
if (process.argv[1] === import.meta.filename) console.log(JSON.stringify(readReplies()))
