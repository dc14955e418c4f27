import { createApp } from 'vue'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
import { whileShown } from '../service/loader'
import { saveFileById } from '../service/saveFile'
import type { FileReference } from './chooseRecord'

/** Previews and downloads stored files. */
export class FilePreviewService {
  constructor(readonly pageId = '') {}

  /** Opens a file above the page. The viewers are loaded on first use. */
  async show({ id, filename, extention, outerPageId = this.pageId }: FileReference) {
    const { default: GlobalPreview } = await whileShown(true, () => import('./GlobalPreview.vue'))
    const entry = createApp(GlobalPreview, {
      fileInfo: { id, filename, extention, outerPageId },
      onClosed: () => entry.unmount(),
    })
      .use(rootVm.$store as never)
      .use(rootVm.$router)
    // Don't install the i18n plugin here: unmounting this app would end it for the whole client.
    entry.config.globalProperties.$t = t as never
    entry.mount(document.createElement('div'))
  }

  download = ({ id = '', filename = '' }: FileReference) => saveFileById(id, filename)
}
