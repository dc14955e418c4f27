import { reactive } from 'vue'

interface FramedPage {
  url: string
  title?: string
  /** Called when the page is visible: in a frame over the client, or in a new tab if `isBeside`. */
  shown?: (isBeside: boolean) => void
  /** Called when the member has closed it. */
  callback?: (reason: 'cancel') => void
}

/** The web page that is shown in a frame over the client. */
export const framedPage = reactive<FramedPage & { value: boolean }>({ value: false, url: '' })

/** Shows a web page over the whole client. */
export function openIframeView(page: FramedPage) {
  Object.assign(framedPage, { title: '', shown: undefined, callback: undefined, ...page, value: true })
}
