/** The periods that role centres count in, by their `range`. */
export const periodLabels: readonly string[] = [
  'lkh.common.property.110412',
  'lkh.common.property.110413',
  'lkh.common.property.110414',
]
