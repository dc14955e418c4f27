import { fileURLToPath } from 'node:url'
import { build, type Rolldown } from 'vite'

const bundles = new Map<string, Promise<Buffer>>()

async function bundle(entry: string) {
  const output = (await build({
    configFile: false,
    logLevel: 'warn',
    build: {
      write: false,
      minify: false,
      lib: { entry, formats: ['iife'], name: 'demoScript' },
    },
  })) as Rolldown.RolldownOutput[]
  return Buffer.from(output[0]!.output[0].code)
}

/** A script of the demo with all that it imports, as one file for a page. */
export function bundleOf(entry: URL) {
  const path = fileURLToPath(entry)
  const made = bundles.get(path) ?? bundle(path)
  bundles.set(path, made)
  return made
}
