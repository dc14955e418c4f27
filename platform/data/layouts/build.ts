/** A layout is a list of blocks, each under a name of its own. */
export type Layout = { renderList: Record<string, object>[] }

interface BlockOptions {
  /** Background, chosen items, and whatever else lies beside the settings. */
  [field: string]: unknown
}

/** A block of today's format. `id` names it, and its items at the services. */
export const block = (id: string, name: string, extraParam: object, options: BlockOptions = {}) => ({
  [id]: { name, client: 2, key: id, compAttr: { moduleUniqeId: id }, extraParam, ...options },
})

/** Settings with the title that a block shows; sub-sites have texts of their own for it. */
export const titled = (title: string, more: object = {}, i18nKey?: string) => ({
  showComponentName: true,
  componentName: title,
  ...(i18nKey && { i18n: { componentName: { i18nKey } } }),
  ...more,
})

/** A block as the designer of before saved it. */
export const oldBlock = (id: string, name: string, secondCode: string, extraParam: object) => ({
  [id]: { name, secondCode, extraParam },
})

export const layout = (...renderList: Record<string, object>[]): Layout => ({ renderList })
