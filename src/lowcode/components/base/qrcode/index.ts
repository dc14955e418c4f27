/*
 * Registers the QR code under its name from `compNames`, with one view for phones and desktop.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

const load = () => import('./QrCodeView.vue')

export default {
  type: 'base',
  compName: compNames.qrcode,
  mobile: load,
  desktop: load,
  panel: () => import('./control/QrCodePanel.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
