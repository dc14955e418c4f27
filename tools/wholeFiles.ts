import type { Plugin, Rolldown } from 'vite'

/**
 * Runs in the built script. The style sheet of the page itself may be there already and has the last word, so these
 * follow the document's own, in the order in which they come.
 */
function addStyles(styles: string) {
  let last: Element = document.querySelector('style')!
  while (last.nextElementSibling?.matches('.blocks')) last = last.nextElementSibling
  last.after(Object.assign(document.createElement('style'), { className: 'blocks', textContent: styles }))
}

/** The build tool's own helpers, as a part of the script that imports them. */
function withHelpers(code: string, helpers: Rolldown.OutputChunk) {
  const [, body, exported] = /^([\s\S]*)export\s*{([^}]*)};?\s*$/.exec(helpers.code)!
  const given = exported!.replace(/([\w$]+) as ([\w$]+)/g, '$2:$1')
  const file = helpers.fileName.split('/').at(-1)!.replaceAll('.', '\\.')
  return code.replace(
    new RegExp(`import\\s*{([^}]*)}\\s*from\\s*["']\\./${file}["'];?`),
    (_, names: string) => `const {${names.replaceAll(' as ', ':')}}=(()=>{${body}return{${given}}})();`,
  )
}

/** Some chunks come without any file beside them, as each would take a connection: their styles are in the script. */
export function wholeFiles(names: readonly string[]): Plugin {
  const stylesOf = (chunk: Rolldown.RenderedChunk | Rolldown.OutputChunk) =>
    names.includes(chunk.name) ? [...chunk.viteMetadata!.importedCss] : []
  return {
    name: 'whole-files',
    apply: 'build',
    // The script's name, by which browsers keep it, changes with its styles.
    augmentChunkHash: chunk => stylesOf(chunk).join(),
    generateBundle: {
      order: 'pre',
      handler(_, bundle) {
        const chunks = Object.values(bundle).filter(file => file.type === 'chunk')
        const missing = names.find(name => !chunks.some(chunk => chunk.name === name))
        if (missing) throw new Error(`No built file is called "${missing}"`)
        const helpers = chunks.find(({ name }) => name === 'rolldown-runtime')
        for (const chunk of chunks) {
          if (!names.includes(chunk.name)) continue
          if (helpers) {
            chunk.code = withHelpers(chunk.code, helpers)
            chunk.imports = chunk.imports.filter(file => file !== helpers.fileName)
          }
          for (const file of stylesOf(chunk)) {
            const { source } = bundle[file] as Rolldown.OutputAsset
            chunk.code = `(${addStyles})(${JSON.stringify(source)});${chunk.code}`
            chunk.viteMetadata!.importedCss.delete(file)
            delete bundle[file]
          }
        }
      },
    },
  }
}
