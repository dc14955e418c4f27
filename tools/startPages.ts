import { runnerImport } from 'vite'

const { module } = await runnerImport<typeof import('../src/app/startPages')>('./src/app/startPages.ts')

/** The client's own list, for the build. */
export const { startPages, readAtOnce } = module
