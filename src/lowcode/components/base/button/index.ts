/*
 * Registers the base button with separate views for phones and desktop; each view, the panel and
 * the definition load on demand.
 */
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

export default {
  type: 'base',
  compName: 'button',
  mobile: () => import('./AppButton'),
  desktop: () => import('./PaasButton.vue'),
  panel: () => import('./control/ButtonPanel.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
