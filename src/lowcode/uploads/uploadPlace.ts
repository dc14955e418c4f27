import { isCloudFileOpen } from '@/commons/addresses/files'
import type { PageInterface } from '../page/pageInterface'
import { getHashQueryParam } from '../service/pageAddress'
import type { UploadOptions } from './CloudUploader'

/** The upload options for a page. */
export const uploadPlace = (page: PageInterface): UploadOptions => ({
  outerPageId: page.pageId,
  isOpenCloud: isCloudFileOpen(),
  appId: getHashQueryParam('appId') ?? String(page.currentApps.appId ?? ''),
})
