import { fileURLToPath } from 'node:url'
import { build, type Rolldown } from 'vite'

let script: Promise<Buffer> | undefined

async function bundle() {
  const output = (await build({
    configFile: false,
    logLevel: 'warn',
    build: {
      write: false,
      minify: false,
      lib: {
        entry: fileURLToPath(new URL('index.ts', import.meta.url)),
        formats: ['iife'],
        name: 'demoShellScript',
      },
    },
  })) as Rolldown.RolldownOutput[]
  return Buffer.from(output[0]!.output[0].code)
}

/** The demo shell as the one script that a phone shell would put into the page. */
export const shellScript = () => (script ??= bundle())
