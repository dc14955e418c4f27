import { installChromium, installPackages, runOrExit } from './prepare.mjs'

installPackages()
installChromium()
for (const step of ['check', 'unit', 'build', 'journeys']) runOrExit('npm', ['run', '--silent', step])
