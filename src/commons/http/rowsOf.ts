import type { Page } from '@/api/records'

/** The rows of a reply that may be a list or a page of one. A page without any may lack its list. */
export const rowsOf = <T>(reply: T[] | Partial<Page<T>>): T[] =>
  Array.isArray(reply) ? reply : (reply.items ?? [])
