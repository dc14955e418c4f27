export interface FilterOption {
  name: string
  value: unknown
  /** Stands for all values: its chip names the filter, too. */
  isShowAll?: boolean
  hide?: boolean
}

/** One heading of the filter sheet. */
export interface Filter {
  title: string
  /** The request parameter that it sets. */
  paramName: string
  items: FilterOption[]
  /** The chosen value; the sheet writes it. */
  filterValue?: unknown
  /** A slot of the sheet that is drawn under the heading. */
  slotName?: string
}

/** A chosen value above the list. */
export interface FilterChip {
  name: string
  value: unknown
  paramName: string
}

/** What the filters say together: the request parameters, and a chip for each filter. */
export function chosenFilters(filters: readonly Filter[], language: string) {
  const chips = filters.map(({ title, paramName, items, filterValue }): FilterChip => {
    const { name = '', value = '', isShowAll } = items.find(option => option.value === filterValue) ?? {}
    return { name: isShowAll ? `${name}${language === 'en' ? ' ' : ''}${title}` : name, value, paramName }
  })
  return { params: Object.fromEntries(chips.map(({ paramName, value }) => [paramName, value])), chips }
}
