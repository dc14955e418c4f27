import { isCloudFileOpen } from '@/commons/addresses/files'
import type { PageInterface } from '../page/pageInterface'
import { getHashQueryParam } from '../service/pageAddress'
import type { UploadOptions } from './CloudUploader'

/** What uploads of a page say of their place. */
export const uploadPlace = (page: PageInterface): UploadOptions => ({
  outerPageId: page.pageId,
  isOpenCloud: isCloudFileOpen(),
  appId: getHashQueryParam('appId') ?? String(page.currentApps.appId ?? ''),
})
