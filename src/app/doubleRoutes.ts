import type { RouteRecordRaw } from 'vue-router'

/** The router silently ignores the first of two routes with the same name, so the start fails instead. */
export function refuseDoubleNames(routes: readonly RouteRecordRaw[]): readonly RouteRecordRaw[] {
  const owners = new Map<unknown, string>()
  function check(table: readonly RouteRecordRaw[], parent = '') {
    for (const { name, path, children = [] } of table) {
      const fullPath = path.startsWith('/') ? path : `${parent}/${path}`
      const owner = owners.get(name)
      if (name && owner !== undefined)
        throw new Error(`The routes "${owner}" and "${fullPath}" both have the name "${String(name)}"`)
      owners.set(name, fullPath)
      check(children, fullPath)
    }
  }
  check(routes)
  return routes
}
