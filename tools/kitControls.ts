import { existsSync, readdirSync } from 'node:fs'
import { fileURLToPath } from 'node:url'

const folder = fileURLToPath(new URL('../node_modules/vant/es/', import.meta.url))

/** The modules of the kit's controls, each with its style. */
export const kitControls = () =>
  readdirSync(folder)
    .filter(name => existsSync(`${folder}${name}/style/index.mjs`))
    .flatMap(name => [`vant/es/${name}`, `vant/es/${name}/style/index`])
