import type { CanvasPage } from '../../../src/api/canvas'
import { Table } from '../../core/table'
import { canvases } from './canvases'
import { pageSets, type PageSet } from './center'
import { englishSites, sites, type Site } from './sites'

/** The pages that administrators laid out, fresh for each platform. */
export const createLayouts = () => ({
  canvases: new Table<CanvasPage>('canvas', canvases),
  pageSets: new Table<PageSet>('page-set', pageSets),
  sites: new Table<Site>('site', [...sites, ...englishSites]),
})
