import { dirname, relative, resolve } from 'node:path'

/** The folders of `src` from the lowest floor to the highest. Neighbours on a floor do not know each other. */
const floors = [
  ['api', 'locales', 'styles'],
  ['commons'],
  ['store'],
  ['components'],
  ['lowcode', 'engine'],
  ['pages', 'designer', 'signin'],
  ['app'],
  ['main.ts'],
]

/** Where a file lives. Each area of pages is a house of its own. */
function homeOf(path) {
  const [folder, area] = path.split('/')
  const home = folder === 'pages' ? `src/pages/${area}` : `src/${folder}`
  return { home, floor: floors.findIndex(names => names.includes(folder)) }
}

function refusal(from, to) {
  if (from.home === to.home || from.floor > to.floor) return undefined
  const way = 'Open its item with `openItem`, a store action or a route name'
  const otherwise =
    from.floor === to.floor ? way : 'At run time it is reached through `rootVm`; types may be imported'
  return `${from.home} may not use ${to.home}. ${otherwise}. What both need moves down to a folder that both may use.`
}

const isTypeOnly = ({ importKind, exportKind, specifiers = [] }) =>
  [importKind, exportKind].includes('type') ||
  (specifiers.length > 0 && specifiers.every(name => [name.importKind, name.exportKind].includes('type')))

/** Runs a rule on the client's own files; tests may use everything. */
const inClient = create => ({
  create(context) {
    const root = resolve(context.cwd, 'src')
    const file = relative(root, context.filename)
    return file.startsWith('..') || file.endsWith('.test.ts') ? {} : create(context, { root, file })
  },
})

const importsPointDown = inClient((context, { root, file }) => {
  const from = homeOf(file)
  function check(node) {
    const source = node.source?.value
    if (typeof source !== 'string' || isTypeOnly(node)) return
    const path = source.startsWith('@/')
      ? source.slice(2)
      : relative(root, resolve(root, dirname(file), source))
    const isOurs = /^(@\/|\.)/.test(source) && !path.startsWith('..')
    const message = isOurs && refusal(from, homeOf(path))
    if (message) context.report({ node, message })
  }
  return {
    ImportDeclaration: check,
    ImportExpression: check,
    ExportNamedDeclaration: check,
    ExportAllDeclaration: check,
  }
})

/** The kit has one dialog for all: a second call would take the first one's answer away. */
const ownBoxes = inClient((context, { file }) =>
  file.startsWith('commons/feedback/')
    ? {}
    : {
        ImportDeclaration(node) {
          const isKit = /^vant(\/|$)/.test(node.source.value)
          const names = isKit ? node.specifiers.map(({ imported }) => imported?.name) : []
          const name = names.find(one => /(Dialog|Toast|Notify)$/.test(one))
          const message =
            `Instead of the kit's ${name} take \`ask\`, \`tell\` or \`openBox\` of commons/feedback/dialogs, ` +
            'or `toast` of commons/feedback/toast.'
          if (name) context.report({ node, message })
        },
      },
)

/** Storages may be full, denied or lost: what they refuse stands in memory, which others must read, too. */
const oneShelf = inClient((context, { file }) =>
  /^commons\/(device|keeping)\//.test(file)
    ? {}
    : {
        'CallExpression > MemberExpression[property.name="setItem"]'({ object }) {
          const name = object.property?.name ?? object.name
          const message =
            `Instead of ${name}.setItem take \`keepCopy\`, for the tab \`keepInTab\` (commons/device/keepCopy), or what ` +
            'commons/keeping/ has for all that somebody writes, marks or chooses.'
          if (/^(localStorage|sessionStorage|deviceStore)$/.test(name))
            context.report({ node: object, message })
        },
      },
)

/** How the house keeps its order; CONTRIBUTING.md says why. */
export default {
  meta: { name: 'house' },
  rules: { 'imports-point-down': importsPointDown, 'own-boxes': ownBoxes, 'one-shelf': oneShelf },
}
