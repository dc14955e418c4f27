const makers: Record<string, () => unknown> = {
  DATE: () => null,
  TIME: () => null,
  OBJECT: () => ({}),
  ARRAY: () => [],
  ASSOCIATION: () => [],
  COMPLEX_ASSOCIATION: () => [],
}

/** The empty value for a data type. Records and lists are new objects each time. */
export function getEmptyValue(dataType = ''): any {
  const make = makers[dataType]
  return make ? make() : ''
}
