import { readFileSync } from 'node:fs'
import type { Plugin } from 'vite'

const icons = '@lucide/vue'
const folder = `${icons}/dist/esm/`
const imported = new RegExp(`\\b(import|export)\\s*{([^}]*)}\\s*from\\s*["']${icons}["'];?`, 'g')

/** The file of each icon, by all its names. */
function filesByName() {
  const files = new Map<string, string>()
  const index = readFileSync(`node_modules/${folder}lucide-vue.mjs`, 'utf8')
  for (const [, names, file] of index.matchAll(/export {([^}]*)} from '\.\/(icons\/[^']+)'/g))
    for (const [, name] of names!.matchAll(/default as (\w+)/g)) files.set(name!, folder + file)
  return files
}

/** Each icon is built from its own file. By their common index, every page would seem to need them all. */
export function iconFiles(): Plugin {
  const files = filesByName()
  const line = (kind: string, given: string) => {
    const [name, local = name] = given.trim().split(/\s+as\s+/)
    const file = files.get(name!)
    if (!file) throw new Error(`${icons} has no icon ${name}`)
    return kind === 'import'
      ? `import ${local} from '${file}';`
      : `export { default as ${local} } from '${file}';`
  }
  return {
    name: 'icon-files',
    apply: 'build',
    transform: code =>
      code.includes(icons)
        ? code.replace(imported, (_, kind: string, names: string) =>
            names
              .split(',')
              .filter(name => name.trim())
              .map(name => line(kind, name))
              .join(''),
          )
        : undefined,
  }
}
