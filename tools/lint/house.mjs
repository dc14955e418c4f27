/*
 * A lint rule that keeps imports within `src` pointing down. For each import or re-export it works
 * out the folders of both files, compares their floors and reports a message if the way is closed.
 * Types, packages, tests and files outside `src` are exempt.
 */
import { dirname, relative, resolve } from 'node:path'

/** The folders of `src`, from the lowest floor to the highest. Who lives on one floor does not know the others. */
const floors = [
  ['locales', 'styles', 'api'],
  ['commons'],
  ['store'],
  ['components'],
  ['lowcode'],
  ['pages', 'designer', 'engine', 'signin'],
  ['app', 'main.ts'],
]
/**
 * A folder that isn't listed gets -1, below all floors: others may import it, but it may import no
 * listed folder.
 */
const floorOf = folder => floors.findIndex(names => names.includes(folder))

/** Where a file lives: its folder in `src`, and for pages the area. */
function homeOf(path) {
  // `pages/exam/a.ts` gives the unit `pages/exam` on floor 5, while `store/k.ts` is simply `store`
  // on floor 2.
  const [folder, area] = path.split('/')
  return { folder, floor: floorOf(folder), unit: folder === 'pages' ? `pages/${area}` : folder }
}

function complaint(from, to) {
  if (to.floor > from.floor)
    return (
      `src/${from.folder} may not use src/${to.folder}, which stands above it. ` +
      'Move what both need down, or reach it at run time through `rootVm`. Types may be imported.'
    )
  if (to.floor === from.floor && to.unit !== from.unit && to.folder === 'pages')
    return (
      `One area does not import from another (${to.unit}). Open its item with \`openItem\`, a store action or a ` +
      'route name, and move what both need to src/components, src/store or src/commons.'
    )
  // The lowest floor is exempt, so `locales`, `styles` and `api` may import each other.
  if (to.floor === from.floor && to.unit !== from.unit && from.floor > 0)
    return `src/${from.folder} and src/${to.folder} do not know each other: move what both need down.`
}

/**
 * Type imports are gone at run time. An import without names, such as `import './a'`, does run, so
 * the empty list must not count as all types.
 */
const isType = ({ importKind, exportKind, specifiers = [] }) =>
  importKind === 'type' ||
  exportKind === 'type' ||
  (specifiers.length > 0 && specifiers.every(one => one.importKind === 'type' || one.exportKind === 'type'))

const imports = {
  create(context) {
    const root = resolve(context.cwd, 'src')
    const file = relative(root, context.filename)
    if (file.startsWith('..') || file.endsWith('.test.ts')) return {}
    const from = homeOf(file)

    function check(node) {
      // There is no text here for `export const a = 1` or for an `import()` of a computed path,
      // and such nodes are passed over.
      const source = node.source?.value
      if (typeof source !== 'string' || !/^(@\/|\.)/.test(source) || isType(node)) return
      // Both spellings become a path below `src`: in `pages/exam/a.ts`, `../study/b` and
      // `@/pages/study/b` both give `pages/study/b`.
      const target = source.startsWith('@/') ? source.slice(2) : relative(root, resolve(root, dirname(file), source))
      const to = homeOf(target)
      const message = !target.startsWith('..') && complaint(from, to)
      if (message) context.report({ node, message })
    }
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
    }
  },
}

export default { meta: { name: 'house' }, rules: { imports } }
