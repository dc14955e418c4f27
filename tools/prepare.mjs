/*
 * Brings the machine to the state that the project needs, running an installer only where a check
 * finds something missing. `run` reports success as a boolean so that callers can try something
 * else, while `runOrExit` ends the process at the first failure.
 */
import { spawnSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'
import { findChromium } from './chromium.mjs'

/**
 * A command that cannot be started has a null status and an `error`, so it is reported and counts
 * as failed.
 */
export function run(command, args, options = {}) {
  const { status, error } = spawnSync(command, args, { stdio: 'inherit', ...options })
  if (error) console.error(`${command}: ${error.message}`)
  return status === 0
}

export function runOrExit(command, args, options) {
  if (!run(command, args, options)) process.exit(1)
}

/** npm keeps a copy of the lock file it installed from; a differing one means packages are missing or old. */
function packagesAreCurrent() {
  const installed = 'node_modules/.package-lock.json'
  if (!existsSync(installed)) return false
  const wanted = JSON.parse(readFileSync('package-lock.json', 'utf8')).packages
  const present = JSON.parse(readFileSync(installed, 'utf8')).packages
  // The entry with an empty path is the project itself. Optional and peer packages may be absent
  // without causing an install, and installed packages that the lock file lacks go unnoticed.
  return Object.entries(wanted).every(
    ([path, { version, optional, peer }]) =>
      path === '' || optional || peer || present[path]?.version === version,
  )
}

export function installPackages() {
  if (!packagesAreCurrent()) runOrExit('npm', ['ci', '--no-audit', '--no-fund'])
}

/** The journeys need a browser, and a font that holds Chinese. */
export function installChromium() {
  if (findChromium()) return
  console.log('No Chromium on PATH and none named by CHROMIUM: installing it from the system packages.')
  const asRoot = process.getuid?.() === 0 ? [] : ['sudo']
  const apt = (...args) => {
    // For root the command is `apt-get`; otherwise it is `sudo`, with `apt-get` as its first
    // argument.
    const [command, ...rest] = [...asRoot, 'apt-get', ...args]
    return run(command, rest, { env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } })
  }
  const install = browser => apt('install', '-y', '-qq', browser, 'fonts-noto-cjk')
  apt('update', '-qq')
  // The second package is tried only if the first fails, and the browser is looked up again
  // because an installed package alone does not prove that it can be found.
  if (!(install('chromium-headless-shell') || install('chromium')) || !findChromium()) {
    console.error('Install Chromium by hand, or name one: CHROMIUM=/path/to/chromium npm test')
    process.exit(1)
  }
}
