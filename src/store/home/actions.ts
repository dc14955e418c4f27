/*
 * Gathers the home module's actions into one object for the store; names must stay unique across
 * the groups, because a later spread replaces an earlier action.
 */
import { blockFetches } from './blockFetches'
import { configurationActions } from './configuration'
import { firstCheckActions } from './firstCheck'
import { sendOfflineStudy, uploadOfflineInfo } from './offlineUpload'
import { getPswUpdateWindow } from './passwordReminder'
import { serviceActions } from './services'
import { getHomeTemplate } from './template'

export default {
  getPswUpdateWindow,
  uploadOfflineInfo,
  sendOfflineStudy,
  getHomeTemplate,
  ...configurationActions,
  ...blockFetches,
  ...serviceActions,
  ...firstCheckActions,
}
