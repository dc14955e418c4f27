import { runnerImport } from 'vite'
import { installChromium, installPackages, runOrExit } from './prepare.mjs'

installPackages()
installChromium()
// This mode has the page that measures configured forms.
runOrExit('npm', ['run', '--silent', 'build', '--', '--mode', 'bench', '--logLevel', 'warn'])
const { module } = await runnerImport('./tools/benchmark.ts')
await module.benchmark()
