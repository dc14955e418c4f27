import { getModuleCoverUrlNotCDN } from '@/commons/addresses/files'
import { pictureOf } from '@/commons/media/savePicture'
import { clientBase } from '@/commons/settings/clientBase'
import { documentMark } from '@/store/companySettings/watermark'
import waterMarkScript from './waterMarkScript.js?raw'

/** A picture as text, since the page in the frame may not load it. */
const asPng = async (address: string) => (await pictureOf(address)).toDataURL('image/png')

/** Where the script lies that does the same; inside the phone app the client's files have no server. */
function scriptAddress() {
  const path = 'insert-watermark.js'
  const { href, origin } = location
  return origin.startsWith('file')
    ? `${href.slice(0, href.indexOf('www') + 3)}/${path}`
    : `${origin}${clientBase}${path}`
}

/**
 * Nobody can draw into a page of another origin: the service that shows sheets is asked to draw the company's mark
 * itself. The message names the member, so it goes to that page's own origin and says nothing where no mark is wanted.
 */
export async function askForMark(frame: HTMLIFrameElement, scope: 'course' | 'knowledge', isWanted: boolean) {
  const { origin } = new URL(frame.src)
  // A page of our own runs without its origin, and cannot be named.
  if (!/^https?:/.test(origin) || origin === location.origin) return
  const mark = isWanted ? documentMark(scope) : undefined
  const isPicture = mark?.kind === '1'
  const imgSrc = isPicture ? await asPng(getModuleCoverUrlNotCDN(mark.file, 'default_watermark')) : ''
  const config = {
    show: Boolean(mark),
    type: mark?.kind ?? '',
    text: mark?.text ?? '',
    imgSrc,
    opacityImg: mark?.opacity ?? 0,
    opacityText: mark?.opacity ?? 0,
    cookie: '',
  }
  const scriptContent = `\n${' '.repeat(20)};(${waterMarkScript.trim()})();\n${' '.repeat(16)}`
  frame.contentWindow?.postMessage({ config, src: scriptAddress(), scriptContent }, origin)
}
