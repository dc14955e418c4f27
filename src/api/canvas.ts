import { service, type Path } from './service'

/** Pages that administrators lay out: the homes of sub-sites, their other pages, and the page centre. */
export const canvasAPI = service({
  batch: 'canvas/page/batch' as Path<CanvasPage[]>,
  page: 'canvas/page/:id' as Path<CanvasPage>,
  templates: 'canvas/page/templates' as Path<CanvasTemplate[]>,
  canvasUrl: 'canvas/canvas/:id' as Path<CanvasPage>,
  homebusinessConUrl: 'system/business-home-config/:id' as Path<BusinessHomeConfig>,
  enHomeConfigFun: 'system/home-config/findByParentId' as Path<{ id: string }[]>,
  validateBranchHome: 'system/home-config/validate-branch-home' as Path<void>,
  pageCenter: 'system/page-center/organization/:id' as Path<PageConfig>,
  pageConfig: 'system/page-center/config/:id' as Path<PageConfig>,
  dictionary: 'system/i18n/dynamic-tags/:id' as Path<Record<string, string>>,
  newTexts: 'system/i18n/new-texts' as Path<never, { key: string }[]>,
})

/** Paths of the gateway, which stands beside the services. */
export const portalAPI = service(
  { template: 'saas/portal/page-template/1/1' as Path<PortalPage[]> },
  'gwapi/v1/',
)

export interface CanvasPage {
  id: string
  /** The layout, as JSON text. */
  layout: string
  /** JSON text: who sees the page, and where it stands among the others. */
  extraParam?: string
  /** 2: made for phones. */
  client?: number | string
  label?: string
}

export interface CanvasTemplate {
  layout: unknown
}

/** One of the pages that a sub-site's home chooses from. */
export interface HomePageEntry {
  id?: string
  /** 2: a canvas page. */
  type: number
  canvasPageConfigId?: string
  /** JSON text whose `activate` marks the page that is shown. */
  extraParam?: string
}

/** The home of a sub-site. */
export interface BusinessHomeConfig {
  organizationId?: string
  /** 1: it has a catalogue of its own; 2: the company's, by organisation. */
  type?: number
  /** 0: the switch between home pages is shown. */
  switchShow?: number
  /** 1: items that are opened from here are told the sub-site. */
  branchMark?: number
  /** The page to draw when none is active. */
  pcCanvasJson?: string
  homePageJson?: HomePageEntry[]
}

export interface PageReference {
  id: string
  canvasPageConfigId: string
  label?: string
  extraParam?: string
  /** 2: made for phones. */
  type?: number
}

/** The pages of a sub-site, or those that an organisation shows its members by their roles. */
export interface PageConfig {
  id: string
  /** 2: pages that are put together from components; else canvas pages. */
  category?: number
  /** 1: the pages come from the portal's template. */
  pageInit?: number
  pageRelation?: PageReference[]
}

export interface PortalPage {
  id: string
  label?: string
  extra_param?: string
  client: number
}
