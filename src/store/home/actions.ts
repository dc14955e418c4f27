import { blockFetches } from './blockFetches'
import { configurationActions } from './configuration'
import { firstCheckActions } from './firstCheck'
import { uploadOfflineInfo } from './offlineUpload'
import { getPswUpdateWindow } from './passwordReminder'
import { serviceActions } from './services'
import { getHomeTemplate } from './template'

export default {
  getPswUpdateWindow,
  uploadOfflineInfo,
  getHomeTemplate,
  ...configurationActions,
  ...blockFetches,
  ...serviceActions,
  ...firstCheckActions,
}
