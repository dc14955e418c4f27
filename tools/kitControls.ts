import { existsSync, readdirSync } from 'node:fs'
import { fileURLToPath } from 'node:url'

const packages = fileURLToPath(new URL('../node_modules/', import.meta.url))

/** The modules below a kit's folder that have a style. */
const styled = (folder: string, style: string) =>
  readdirSync(packages + folder).filter(name => existsSync(`${packages}${folder}${name}/style/${style}.mjs`))

/** The modules of both kits' controls, each with its style. */
export const kitControls = () => [
  ...styled('vant/es/', 'index').flatMap(name => [`vant/es/${name}`, `vant/es/${name}/style/index`]),
  'element-plus/es',
  ...styled('element-plus/es/components/', 'css').map(name => `element-plus/es/components/${name}/style/css`),
]
