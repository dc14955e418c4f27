import { runnerImport } from 'vite'
import { installChromium, installPackages, runOrExit } from './prepare.mjs'

installPackages()
installChromium()
runOrExit('npm', ['run', '--silent', 'build', '--', '--logLevel', 'warn'])
const { module } = await runnerImport('./tools/benchmark.ts')
await module.benchmark()
