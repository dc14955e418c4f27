const makers: Record<string, () => unknown> = {
  DATE: () => null,
  TIME: () => null,
  OBJECT: () => ({}),
  ARRAY: () => [],
  ASSOCIATION: () => [],
  COMPLEX_ASSOCIATION: () => [],
}

/** What stands for "nothing" in a field of this type; records and lists are new ones. */
export function getEmptyValue(dataType = ''): any {
  const make = makers[dataType]
  return make ? make() : ''
}
