import { useDebounceFn, useResizeObserver } from '@vueuse/core'
import type { PDFDocumentLoadingTask } from 'pdfjs-dist'
import type { EventBus, PDFViewer } from 'pdfjs-dist/legacy/web/pdf_viewer.mjs'
import { onBeforeUnmount, onMounted, ref, watch, type Ref } from 'vue'
import { convertDataURIToBinary } from '@/commons/addresses/files'
import { openWebPage } from '@/commons/addresses/openWebPage'
import { tokenHeader } from '@/commons/http/client'
import { rootVm } from '@/commons/rootView'
import { mountWatermark } from '../../watermark'
import { useViewing } from '../useViewing'
import { loadReader, resourceFolders } from './engine'
import { fetchPieces, type DocumentAddress } from './pieces'
import { followPinch } from './pinch'
import { usePageStates } from './usePageStates'

export interface PdfProps {
  /** Without an address, the document in the store is shown, if there is one. */
  pdfurl?: string
  /** The page to open at. */
  position?: string | number
  /** Shows the company's watermark on each page. */
  watermarkOpen?: boolean
  /** 1 if the document is encrypted; the service then returns it as text. */
  encryption?: number | string
}

/** The PDF library's codes: scroll through all pages, or show one at a time. */
const scrollModes = { scroll: 0, page: 3 } as const
const scales = { scroll: 'page-width', page: 'page-fit' } as const
const renderingFinished = 3
/** Without text or form layers, but with links. */
const layers = { textLayerMode: 0, annotationMode: 1 }

/** A document for the PDF library: its data, or its address. */
export type PdfSource = { data: Uint8Array<ArrayBuffer> } | DocumentAddress

/** Options of a particular viewer. */
interface Manner {
  /** Loads the document, if it cannot be loaded from its address. */
  source?: (signal: AbortSignal) => Promise<PdfSource>
  /** One of the library's names, or a factor. */
  scale?: string
  /** Whether text can be selected and copied. */
  hasText?: boolean
}

async function sourceOf({ pdfurl, encryption }: PdfProps): Promise<PdfSource> {
  const { state, dispatch } = rootVm.$store
  const stored = !pdfurl && state.study.pdfbase64Str
  if (stored) return { data: convertDataURIToBinary(stored) }
  if (pdfurl?.includes('api/v1/secure') && Number(encryption) === 1)
    return { data: convertDataURIToBinary(await dispatch('getDocUrl', pdfurl)) }
  if (!pdfurl) throw { status: 404 }
  return { url: pdfurl, httpHeaders: tokenHeader(pdfurl) }
}

/** Shows a PDF in an element, which needs an absolute position and an empty child element. */
export function usePdf(
  container: Readonly<Ref<HTMLDivElement | null>>,
  mode: keyof typeof scrollModes,
  props: PdfProps,
  pageChanged: (page: number) => void,
  { source: ownSource, scale: firstScale = scales[mode], hasText }: Manner = {},
) {
  const page = ref(0)
  const count = ref(0)
  const scale = ref(firstScale)
  /** How much of the document has loaded, as a percentage. */
  const percent = ref(0)
  let task: PDFDocumentLoadingTask | undefined
  let viewer: PDFViewer | undefined
  let showing = new AbortController()
  let pieces: Awaited<ReturnType<typeof fetchPieces>> | undefined

  /** The current page, and others that are completely visible. */
  function seen() {
    if (!container.value?.isConnected) return []
    const { top, bottom } = container.value.getBoundingClientRect()
    const numbers = Array.from({ length: viewer?.pagesCount ?? 0 }, (_, index) => index + 1)
    const isWhole = (number: number) => {
      const leaf = viewer!.getPageView(number - 1).div.getBoundingClientRect()
      return leaf.height > 0 && leaf.top >= top && leaf.bottom <= bottom
    }
    return [page.value, ...numbers.filter(isWhole)]
  }
  const lost = () => void viewing.fail({ status: 0 })
  const pages = usePageStates({ seen, hasMissing: () => Boolean(pieces?.areMissing()), lost })

  function closeDocument() {
    showing.abort()
    pages.forget()
    pieces = undefined
    viewer?.setDocument(null as never)
    viewer = undefined
    task?.destroy().catch(() => undefined)
    task = undefined
  }

  /** Resolves when the requested page is visible. */
  function follow(eventBus: EventBus, opened: PDFViewer, wanted: number): Promise<void> {
    return new Promise(resolve => {
      eventBus.on('pagesinit', () => {
        opened.scrollMode = scrollModes[mode]
        opened.currentScaleValue = scale.value
        opened.currentPageNumber = wanted
        page.value = wanted
        // A page that cannot be read stays empty.
        opened.pdfDocument!.getPage(wanted).catch(() => resolve())
      })
      eventBus.on('pagerendered', ({ pageNumber, error }: { pageNumber: number; error?: Error }) => {
        pages.read(pageNumber, error)
        if (props.watermarkOpen) mountWatermark({ type: 'pdf' }, opened.getPageView(pageNumber - 1)?.div)
        if (viewing.state === 'failed' && seen().includes(pageNumber)) viewing.state = 'shown'
        resolve()
      })
      eventBus.on('pagechanging', ({ pageNumber }: { pageNumber: number }) => {
        page.value = pageNumber
      })
    })
  }

  const viewing = useViewing(
    async signal => {
      const wanted = page.value || Number(props.position) || 1
      closeDocument()
      const [{ pdf, view, worker }, source] = await Promise.all([
        loadReader(),
        ownSource?.(signal) ?? sourceOf(props),
      ])
      if (signal.aborted) return
      showing = new AbortController()
      // Files on the device are read at once.
      if ('url' in source && new URL(source.url, location.href).protocol.startsWith('http')) {
        const isAwaited = () => viewing.state !== 'failed'
        pieces = await fetchPieces(source, { signal: showing.signal, came: pages.pieceCame, isAwaited, lost })
        if (signal.aborted) return
      }
      // Pages are only loaded when they become visible.
      const opening = (task = pdf.getDocument({
        ...(pieces?.source ?? source),
        worker,
        ...resourceFolders(),
        disableAutoFetch: true,
      }))
      opening.onProgress = ({ loaded, total }: { loaded: number; total: number }) => {
        percent.value = total ? Math.min(100, Math.floor((loaded / total) * 100)) : 0
      }
      opening.onPassword = () => void opening.destroy()
      const pdfDocument = await opening.promise
      if (signal.aborted) return
      count.value = pdfDocument.numPages
      const eventBus = new view.EventBus()
      const linkService = new view.PDFLinkService({ eventBus })
      const opened = (viewer = new view.PDFViewer({
        container: container.value!,
        eventBus,
        linkService,
        removePageBorders: true,
        ...layers,
        ...(hasText && { textLayerMode: 1 }),
        abortSignal: showing.signal,
      } as ConstructorParameters<typeof view.PDFViewer>[0]))
      linkService.setViewer(opened)
      const isSeen = follow(eventBus, opened, Math.min(Math.max(1, Math.floor(wanted)), count.value))
      opened.setDocument(pdfDocument)
      linkService.setDocument(pdfDocument)
      await isSeen
    },
    () => props.pdfurl,
  )
  // The company's setting for the watermark may load later.
  watch(
    () => props.watermarkOpen,
    isOpen => {
      for (let index = 0; isOpen && index < count.value; index++) {
        const view = viewer?.getPageView(index)
        if (view?.renderingState === renderingFinished) mountWatermark({ type: 'pdf' }, view.div)
      }
    },
  )
  onMounted(viewing.open)
  watch(() => props.pdfurl, viewing.open)
  onBeforeUnmount(closeDocument)

  const tellPage = useDebounceFn(() => pageChanged(page.value), 1000)
  watch(page, now => viewing.state === 'shown' && now !== Math.floor(Number(props.position)) && tellPage())

  let width = 0
  useResizeObserver(container, ([{ contentRect }]) => {
    if (!viewer || contentRect.width === width) return
    width = contentRect.width
    const at = page.value
    viewer.currentScaleValue = scale.value
    viewer.currentPageNumber = at
  })
  onMounted(() => {
    followPinch(container.value!, {
      pinched: (scaleFactor, origin) => viewer?.updateScale({ scaleFactor, origin, drawingDelay: 400 }),
    })
    // Links open outside the client.
    container.value!.addEventListener('click', event => {
      const link = (event.target as Element).closest('a')
      if (!link?.href || link.href.startsWith(location.href.split('#')[0]!)) return
      event.preventDefault()
      openWebPage(link.href)
    })
  })

  return {
    viewing,
    page,
    count,
    scale,
    percent,
    /** Renders all pages again at another scale. */
    zoom(wanted: string) {
      scale.value = wanted
      if (viewer) viewer.currentScaleValue = wanted
    },
    /** How large it is drawn now; 1 is the size on paper. */
    factor: () => viewer?.currentScale ?? 1,
    turnTo(wanted: number) {
      if (viewer && wanted >= 1 && wanted <= count.value) viewer.currentPageNumber = wanted
    },
    /** Whether the page is wider than the screen. */
    isEnlarged: () => container.value!.scrollWidth > container.value!.clientWidth + 4,
  }
}
