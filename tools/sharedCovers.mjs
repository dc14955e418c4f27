/* Writes the default covers as small PNG files, for messengers that show no drawings. */
import { mkdir, writeFile } from 'node:fs/promises'
import { chromium } from '@playwright/test'
import { createServer } from 'vite'

const folder = new URL('../public/covers/', import.meta.url)
/**
 * Port 0 lets the system choose a free one, which is why the address is read back from the
 * listening server.
 */
const server = await createServer({ logLevel: 'error', server: { port: 0, host: '127.0.0.1', hmr: false } })
await server.listen()
const base = `http://127.0.0.1:${server.httpServer.address().port}${server.config.base}`
const browser = await chromium.launch({ executablePath: '/usr/bin/chromium' })
const page = await browser.newPage()
// Only the origin matters here: the page has to belong to the server before it imports a module
// from it.
await page.goto(`${base}shell.js`)

/**
 * The function runs in the browser and sees no variables of this script, so the module's address
 * is handed over as an argument.
 */
const pictures = await page.evaluate(async module => {
  const { defaultCover, pictureNames } = await import(module)
  const size = 160
  const canvas = Object.assign(document.createElement('canvas'), { width: size, height: size })
  const draw = async name => {
    const image = Object.assign(new Image(), { src: defaultCover(name) })
    await image.decode()
    // The shorter side fills the square and the longer one is cropped evenly: 320 by 200 scales by
    // 0.8 to 256 by 160 and is drawn from x = -48.
    const scale = size / Math.min(image.width, image.height)
    const [width, height] = [image.width * scale, image.height * scale]
    const pen = canvas.getContext('2d')
    // The white ground also wipes the previous picture, as all of them share one canvas.
    pen.fillStyle = '#fff'
    pen.fillRect(0, 0, size, size)
    pen.drawImage(image, (size - width) / 2, (size - height) / 2, width, height)
    return [name, canvas.toDataURL('image/png').split(',')[1]]
  }
  const drawn = []
  // Drawing one after another keeps two pictures from mixing on that canvas.
  for (const name of pictureNames) drawn.push(await draw(name))
  return drawn
}, `${base}src/commons/covers/index.ts`)

await mkdir(folder, { recursive: true })
for (const [name, data] of pictures) await writeFile(new URL(`${name}.png`, folder), data, 'base64')
console.log(`${pictures.length} covers written`)
await browser.close()
await server.close()
process.exit(0)
