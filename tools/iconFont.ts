import { mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'

const folder = 'node_modules/.cache'

/**
 * The control kit carries its icon font inside a style sheet. As a file it loads only where one of its icons shows. The
 * second source, on a host of others, is for browsers that the client doesn't know.
 */
export const iconFontFile = (): Plugin => ({
  name: 'icon-font-file',
  enforce: 'pre',
  transform(code, id) {
    if (!id.includes('vant/es/icon/index.css')) return undefined
    const own = code.replace(/,url\(\/\/[^)]*\) format\("woff"\)/, '')
    return own.replace(/url\(data:font\/woff2[^,]*,([^)]+)\)/, (_, font: string) => {
      const file = join(process.cwd(), folder, 'control-icons.woff2')
      mkdirSync(folder, { recursive: true })
      writeFileSync(file, Buffer.from(font, 'base64'))
      return `url(${file})`
    })
  },
})
