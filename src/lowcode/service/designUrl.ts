import { getMenuId } from './pageAddress'

export interface DesignTarget {
  type?: number
  id: string
  appId?: string
  client?: number | string
  language?: string
  PageCodeAr?: string
}

function designPath({ type, id, appId, client, language, PageCodeAr }: DesignTarget) {
  const screen = client === 'PC' || client === 0 ? 'desktop' : 'mobile'
  const query = [
    `screen=${screen}`,
    `type=${type}`,
    `appId=${appId}`,
    `menuId=${getMenuId()}`,
    language && `lang=${language}`,
    PageCodeAr && `ArCode=${PageCodeAr}`,
  ]
  return `#/designer/${id}/default?${query.filter(Boolean).join('&')}`
}

/** The platform's own host, where a host page names it. */
function platformHost(): string {
  try {
    const { app } = window.top as Window & { app?: { global?: { paasDomain?: string } } }
    return app?.global?.paasDomain ?? `${location.origin}/`
  } catch {
    // A host page of another site tells nothing.
    return `${location.origin}/`
  }
}

/** Where a page is designed, for those who look at it. */
export const getDesignUrlInWebsite = (target: DesignTarget) =>
  `${platformHost()}paas-admin/${designPath(target)}`

/** The same inside the designer. */
export const getDesignUrl = (target: DesignTarget) => `${location.pathname}${designPath(target)}`
