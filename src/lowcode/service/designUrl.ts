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

/** The platform's host, if the page around this one provides it. */
function platformHost(): string {
  try {
    const { app } = window.top as Window & { app?: { global?: { paasDomain?: string } } }
    return app?.global?.paasDomain ?? `${location.origin}/`
  } catch {
    // Reading a page of another site throws.
    return `${location.origin}/`
  }
}

/** The designer's address for a page that is open in the client. */
export const getDesignUrlInWebsite = (target: DesignTarget) =>
  `${platformHost()}paas-admin/${designPath(target)}`

/** The designer's address, for links within the designer. */
export const getDesignUrl = (target: DesignTarget) => `${location.pathname}${designPath(target)}`
