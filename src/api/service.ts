/** A request table: paths below the service root. A path that ends in "/" or "=" takes an id behind it. */
export function service<const T extends Record<string, string>>(
  paths: T,
  root = 'api/v1/',
): { readonly [K in keyof T]: string } {
  return Object.fromEntries(Object.entries(paths).map(([name, path]) => [name, root + path])) as T
}

/** The error code of every answer while the platform is being looked after. */
export const servicingCode = 503
