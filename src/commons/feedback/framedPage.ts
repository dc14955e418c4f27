import { reactive } from 'vue'

interface FramedPage {
  url: string
  title?: string
  /** The member has it before them: over the client or, after a tap, beside it. */
  shown?: (isBeside: boolean) => void
  /** The member has closed it. */
  callback?: (reason: 'cancel') => void
}

/** The web page that lies over the client, if one does. */
export const framedPage = reactive<FramedPage & { value: boolean }>({ value: false, url: '' })

/** Shows a web page over the whole client. */
export function openIframeView(page: FramedPage) {
  Object.assign(framedPage, { title: '', shown: undefined, callback: undefined, ...page, value: true })
}
