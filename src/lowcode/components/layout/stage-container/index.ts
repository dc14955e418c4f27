/*
 * Registers the stage container. Its defaults are the shared single column without additions, and
 * both platforms use the same loader.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from '../columnDefaults'

const load = () => import('./StageContainer.vue')

export default {
  type: 'layout',
  compName: compNames.stage,
  mobile: load,
  desktop: load,
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
