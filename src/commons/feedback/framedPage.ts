import { reactive } from 'vue'

/** The web page that lies over the client, if one does. */
export const framedPage = reactive({
  value: false,
  url: '',
  title: '',
  callback: undefined as ((reason: 'cancel') => void) | undefined,
})

/** Shows a web page over the whole client. `callback` hears when the member closes it. */
export function openIframeView(page: { url: string; title?: string; callback?: (reason: 'cancel') => void }) {
  Object.assign(framedPage, { title: '', callback: undefined, ...page, value: true })
}
