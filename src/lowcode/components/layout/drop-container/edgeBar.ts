import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

const load = () => import('./EdgeBar.vue')

/** One component draws all bars: its name says where it stands. */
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
