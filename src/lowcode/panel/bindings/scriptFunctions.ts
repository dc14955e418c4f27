import { parse } from 'acorn'

interface Declared {
  type: string
  id?: { type: string; name?: string } | null
  init?: { type: string } | null
  declaration?: Declared | null
  declarations?: Declared[]
}

const isFunction = (type?: string) => type === 'FunctionExpression' || type === 'ArrowFunctionExpression'

function namesOf({ type, id, declaration, declarations = [] }: Declared): string[] {
  if (declaration) return namesOf(declaration)
  if (type === 'FunctionDeclaration') return id?.name ? [id.name] : []
  return declarations.flatMap(one => (isFunction(one.init?.type) && one.id?.name ? [one.id.name] : []))
}

/** The names of the functions in a page's script. The script is parsed, not run. Empty if it has syntax errors. */
export function getFunctionName(script: string, prefix = ''): string[] {
  try {
    const { body } = parse(script, { ecmaVersion: 'latest', sourceType: 'module' })
    return (body as unknown as Declared[]).flatMap(namesOf).map(name => prefix + name)
  } catch {
    return []
  }
}
