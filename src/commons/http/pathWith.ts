import type { Path } from '@/api/service'

type Id = string | number

/** A path of a request table with its ids filled in: `pathWith(badgeAPI.detail, { id })`. */
export function pathWith<Read, Written>(
  path: Path<Read, Written>,
  ids: Record<string, Id>,
): Path<Read, Written> {
  return path.replace(/:(\w+)/g, (_, name: string) => {
    const id = ids[name]
    if (id === undefined || id === '') throw new Error(`${path} asks for "${name}"`)
    return encodeURIComponent(id)
  })
}
