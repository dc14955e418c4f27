import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

const load = () => import('./EdgeBar.vue')

/** All bars share one component. The name decides between top and bottom. */
export const edgeBar = (
  compName: string,
  definition: ConfiguredComponent['definition'],
): ConfiguredComponent => ({
  type: 'layout',
  compName,
  mobile: load,
  desktop: load,
  leavesItsPlace: true,
  defaults,
  definition,
})
