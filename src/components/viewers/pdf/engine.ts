import { clientBase } from '@/commons/settings/clientBase'
import { loadPart } from '@/commons/settings/lostCode'

/*
 * The PDF reader is by far the heaviest part of the client. It loads with the first document, and pages that are about to
 * show one ask for it while they still look for the file.
 */

async function load() {
  const pdf = await loadPart(() => import('pdfjs-dist/legacy/build/pdf.mjs'))
  // The reader's own view takes it from there.
  Object.assign(globalThis, { pdfjsLib: pdf })
  const [view, { default: Worker }] = await Promise.all([
    loadPart(() => import('pdfjs-dist/legacy/web/pdf_viewer.mjs')),
    loadPart(() => import('./worker?worker')),
  ])
  // One worker reads all documents: it outlives each of them.
  const worker = pdf.PDFWorker.create({ port: new Worker() })
  return { pdf, view, worker }
}

let loading: ReturnType<typeof load> | undefined

/** The reader. After a failure, as without a network, the next call tries again. */
export function loadReader() {
  loading ??= load().catch(error => {
    loading = undefined
    throw error
  })
  return loading
}

/** Asks for the reader and waits for nothing. */
export const expectDocument = () => void loadReader().catch(() => undefined)

const folder = (name: string) => new URL(`${clientBase}pdf/${name}/`, location.href).href

/** Fonts and decoders that documents may not bring along: Chinese texts and scans would stay blank. */
export const resourceFolders = () => ({
  cMapUrl: folder('cmaps'),
  cMapPacked: true,
  standardFontDataUrl: folder('standard_fonts'),
  wasmUrl: folder('wasm'),
})
