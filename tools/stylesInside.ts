import type { Plugin, Rolldown } from 'vite'

/** Runs in the built script. */
const addStyles = (styles: string) =>
  document.head.append(Object.assign(document.createElement('style'), { textContent: styles }))

/** Puts the styles of some chunks into their scripts: as files of their own they would each take a connection. */
export function stylesInside(names: readonly string[]): Plugin {
  const stylesOf = (chunk: Rolldown.RenderedChunk | Rolldown.OutputChunk) =>
    names.includes(chunk.name) ? [...chunk.viteMetadata!.importedCss] : []
  return {
    name: 'styles-inside',
    apply: 'build',
    // The script's name, by which browsers keep it, changes with its styles.
    augmentChunkHash: chunk => stylesOf(chunk).join(),
    generateBundle: {
      order: 'pre',
      handler(_, bundle) {
        for (const chunk of Object.values(bundle)) {
          if (chunk.type !== 'chunk') continue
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
