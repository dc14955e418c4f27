import { createApp } from 'vue'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
import { whileShown } from '../service/loader'
import { saveFileById } from '../service/saveFile'
import type { FileReference } from './chooseRecord'

/** Shows and saves stored files, for whoever has a reference to one. */
export class FilePreviewService {
  constructor(readonly pageId = '') {}

  /** Opens the file over the page. Its viewers come with the first one that is opened. */
  async show({ id, filename, extention, outerPageId = this.pageId }: FileReference) {
    const { default: GlobalPreview } = await whileShown(true, () => import('./GlobalPreview.vue'))
    const entry = createApp(GlobalPreview, {
      fileInfo: { id, filename, extention, outerPageId },
      onClosed: () => entry.unmount(),
    })
      .use(rootVm.$store as never)
      .use(rootVm.$router)
    // The catalogue itself would end with the entry, for the whole client.
    entry.config.globalProperties.$t = t as never
    entry.mount(document.createElement('div'))
  }

  download = ({ id = '', filename = '' }: FileReference) => saveFileById(id, filename)
}
