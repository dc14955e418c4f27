import type { Page } from '@/api/records'

/** The rows of a reply that may be a list or a page of one. */
export const rowsOf = <T>(reply: T[] | Page<T>): T[] => (Array.isArray(reply) ? reply : reply.items)
