import { fileAddress } from '@/commons/addresses/files'
import { defaultCover } from '@/commons/covers'

/** Pictures that layouts name by the place where they once lay, and the client's own in their place. */
const ownPictures: Record<string, string> = {
  default_course: 'course',
  default_spceial: 'subject',
  default_exam: 'exam',
  default_user: 'user',
  default_topic: 'topic',
}

/** The address of a picture that a layout names. */
export function rootPath(address = ''): string {
  const own = address.match(/^\/engine\/images\/(?:.*\/)?([\w-]+)\.\w+$/)?.[1]
  return own ? defaultCover(ownPictures[own] ?? 'course') : fileAddress(address)
}

/** Layouts keep a colour or a picture in one field: a colour asked for as a picture would trouble the server. */
export function backgroundOf(value: unknown): { background?: string; backgroundImage?: string } {
  if (typeof value !== 'string' || !value.trim()) return {}
  if (typeof CSS !== 'undefined' && CSS.supports('color', value)) return { background: value }
  if (/^[\w-]+\(/.test(value)) return { background: value }
  return { backgroundImage: `url(${JSON.stringify(rootPath(value))})` }
}
