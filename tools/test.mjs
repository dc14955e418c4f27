/*
 * Installs packages and Chromium, runs three scripts of `package.json` at once, and starts the
 * journeys only if all three passed.
 */
import { spawn } from 'node:child_process'
import { installChromium, installPackages, runOrExit } from './prepare.mjs'

/** Runs a script of `package.json` and tells how it ended, and what it said if it failed: others run beside it. */
function runBeside(script, ...options) {
  const started = Date.now()
  const step = spawn('npm', ['run', '--silent', script, '--', ...options], {
    stdio: ['ignore', 'pipe', 'pipe'],
    env: { ...process.env, ...(process.stdout.isTTY && { FORCE_COLOR: '1' }) },
  })
  // Held back until the end, as scripts running at once would mix their lines; both streams share
  // one list, in order of arrival.
  const output = []
  for (const stream of [step.stdout, step.stderr]) stream.on('data', part => output.push(part))
  // A failing script resolves to false instead of rejecting, so `Promise.all` still waits for the
  // others and their reports.
  return new Promise(resolve =>
    step.on('close', status => {
      const seconds = Math.round((Date.now() - started) / 1000)
      const hasPassed = status === 0
      console.log(`— ${script}: ${hasPassed ? 'passed' : 'failed'} after ${seconds} s`)
      if (!hasPassed) process.stdout.write(Buffer.concat(output))
      resolve(hasPassed)
    }),
  )
}

installPackages()
installChromium()
const passed = await Promise.all([
  runBeside('check'),
  runBeside('unit', '--silent=passed-only'),
  runBeside('build', '--logLevel', 'warn'),
])
if (passed.includes(false)) process.exit(1)
console.log('— journeys')
runOrExit('npm', ['run', '--silent', 'journeys'])
