import { clientBase } from '@/commons/settings/clientBase'
import { loadPart } from '@/commons/settings/lostCode'

/*
 * The PDF library is the largest part of the client. It is loaded with the first document. Pages that will show one
 * preload it while they look for the file.
 */

async function load() {
  const pdf = await loadPart(() => import('pdfjs-dist/legacy/build/pdf.mjs'))
  // The library's viewer component expects it there.
  Object.assign(globalThis, { pdfjsLib: pdf })
  const [view, { default: Worker }] = await Promise.all([
    loadPart(() => import('pdfjs-dist/legacy/web/pdf_viewer.mjs')),
    loadPart(() => import('./worker?worker')),
  ])
  // One worker for all documents. It is never closed.
  const worker = pdf.PDFWorker.create({ port: new Worker() })
  return { pdf, view, worker }
}

let loading: ReturnType<typeof load> | undefined

/** Loads the library. After an error, the next call tries again. */
export function loadReader() {
  loading ??= load().catch(error => {
    loading = undefined
    throw error
  })
  return loading
}

/** Preloads the library. */
export const expectDocument = () => void loadReader().catch(() => undefined)

const folder = (name: string) => new URL(`${clientBase}pdf/${name}/`, location.href).href

/** Fonts and decoders that documents may not contain. Without them, Chinese text and scans would be empty. */
export const resourceFolders = () => ({
  cMapUrl: folder('cmaps'),
  cMapPacked: true,
  standardFontDataUrl: folder('standard_fonts'),
  wasmUrl: folder('wasm'),
})
