declare const told: unique symbol

/**
 * The path of a request, which knows its reply: `Read` answers a GET, `Written` a write. It is a plain text when it runs.
 * An id in it is named: 'badges/detail/:id'; `pathWith` fills it in.
 */
export type Path<Read = any, Written = any> = string & { readonly [told]?: [Read, Written] }

/** Two paths that answer alike, such as the members' side of a service and that of those who make pages. */
export type Paths<Read = any, Written = any> = readonly [Path<Read, Written>, Path<Read, Written>]

/** What this client's own platform adds to a record. Other servers leave it out, so pages work without it. */
export type Ours<T> = { [K in keyof T]?: T[K] }

type Entry<T> = typeof told extends keyof T ? T : string

/** A request table: paths below the service root. A plain path that ends in "/" or "=" takes an id behind it. */
export function service<const T extends Record<string, string>>(
  paths: T,
  root = 'api/v1/',
): { readonly [K in keyof T]: Entry<T[K]> } {
  return Object.fromEntries(Object.entries(paths).map(([name, path]) => [name, root + path])) as {
    [K in keyof T]: Entry<T[K]>
  }
}

/** The path below another root, with its reply. */
export const below = <P extends string>(root: string, path: P) => (root + path) as P

/** The error code of every answer while the platform is being looked after. */
export const servicingCode = 503
