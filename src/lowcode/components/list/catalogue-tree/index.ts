/*
 * Ties the tree's name to its parts, which are imported on demand; mobile and desktop share one
 * view.
 */
import { compNames } from '../../../records/nodes'
import type { ConfiguredComponent } from '../../configured'
import defaults from './defaults'

export default {
  type: 'list',
  compName: compNames.tree,
  mobile: () => import('./CatalogueTree.vue'),
  desktop: () => import('./CatalogueTree.vue'),
  panel: () => import('./control/TreePanel.vue'),
  defaults,
  definition: () => import('./definition'),
} satisfies ConfiguredComponent
