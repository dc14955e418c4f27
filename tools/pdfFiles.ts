/*
 * Offers three data folders of `pdfjs-dist` at the same `pdf/` addresses in both modes: a build
 * emits their files as assets, and the development server reads a file from disk when it is
 * requested.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { join, normalize } from 'node:path'
import type { Plugin } from 'vite'

const source = join(process.cwd(), 'node_modules/pdfjs-dist')
const folders = ['cmaps', 'standard_fonts', 'wasm']

/** Serves the fonts and decoders of the PDF reader under `pdf/`: it fetches those that a document needs. */
export function pdfFiles(): Plugin {
  let base = '/'
  return {
    name: 'pdf-files',
    // Vite resolves the config before it calls `configureServer`, which builds its path from this
    // base.
    configResolved: config => void (base = config.base),
    generateBundle() {
      for (const folder of folders)
        for (const file of readdirSync(join(source, folder)).filter(name => !name.startsWith('LICENSE')))
          this.emitFile({
            type: 'asset',
            fileName: `pdf/${folder}/${file}`,
            source: readFileSync(join(source, folder, file)),
          })
    },
    configureServer(server) {
      server.middlewares.use(`${base}pdf/`, (request, response, next) => {
        // `normalize` resolves `..` before the folders are compared: `cmaps/../package.json`
        // becomes `package.json` beside them and goes on to the next handler.
        const file = normalize(join(source, request.url!.split('?')[0]!))
        if (!folders.some(folder => file.startsWith(join(source, folder))) || !existsSync(file)) return next()
        if (file.endsWith('.wasm')) response.setHeader('content-type', 'application/wasm')
        response.end(readFileSync(file))
      })
    },
  }
}
