import type { Plugin, Rolldown } from 'vite'

/**
 * Runs in the built script. The style sheet of the page itself may be there already and has the last word, so these
 * follow the client's own, in the order in which they come.
 */
function addStyles(styles: string) {
  let last = document.querySelector('link[rel=stylesheet]')!
  while (last.nextElementSibling?.matches('.blocks')) last = last.nextElementSibling
  last.after(Object.assign(document.createElement('style'), { className: 'blocks', textContent: styles }))
}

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
