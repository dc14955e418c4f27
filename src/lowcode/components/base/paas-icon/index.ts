/*
 * Registers the desktop's icon, which shares its panel and defaults with the app icon.
 */
import type { ConfiguredComponent } from '../../configured'
import defaults from '../app-icon/defaults'

export default {
  type: 'base',
  compName: 'paas-icon',
  desktop: () => import('./PaasIcon'),
  panel: () => import('../app-icon/control/IconPanel.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
