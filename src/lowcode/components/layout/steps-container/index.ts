/*
 * Registers the steps container with separate views for mobile and desktop. Its complete function
 * points tab keys that match no step to the first one.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'
import { nameShownPart } from '../shownPart'

export default {
  type: 'layout',
  compName: compNames.steps,
  mobile: () => import('./StepsContainer.vue'),
  desktop: () => import('./DesktopSteps.vue'),
  panel: () => import('./control/StepsPanel.vue'),
  defaults,
  complete: nameShownPart,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
