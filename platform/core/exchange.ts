import type { Member } from '../data/members'

/** One request as a service sees it. */
export interface Exchange {
  method: string
  path: string
  /** Parts of the path marked with a colon. */
  params: Record<string, string>
  query: Record<string, string>
  /** The body's fields, whether it came form-encoded or as JSON. Form fields are texts. */
  form: Record<string, any>
  files: UploadedBlob[]
  headers: Record<string, string>
  /** Who signed in; asking for it without a sign-in answers 401. */
  readonly member: Member
  /** The same where a sign-in is not needed. */
  readonly visitor: Member | undefined
  /** "type__token" of the request. */
  authorization: string | undefined
}

export interface UploadedBlob {
  field: string
  name: string
  type: string
  bytes: Buffer
}

/** A reply that is not JSON. */
export class FileReply {
  constructor(
    readonly bytes: Buffer,
    readonly type: string,
    readonly headers: Record<string, string> = {},
    readonly status = 200,
  ) {}
}

/** Sends the browser to another page, whatever the method was. */
export const redirect = (location: string, headers: Record<string, string> = {}) =>
  new FileReply(Buffer.alloc(0), 'text/plain', { location, ...headers }, 303)

/** An answer that says no, with the code that the client has a text for. */
export class Refusal extends Error {
  constructor(
    readonly errorCode: number,
    message = '',
    readonly status = 400,
    /** What the client needs to go on. */
    readonly details: object = {},
  ) {
    super(message)
  }
}

export function refuse(errorCode: number, message?: string, status?: number): never {
  throw new Refusal(errorCode, message, status)
}

export const errorCodes = {
  noRights: 80100,
  gone: 900005,
  muted: 70121,
  closed: 70122,
  tooFewPoints: 60101,
  roomTaken: 60301,
  decidedAlready: 60302,
  assigned: 60303,
} as const

/** Form fields hold lists and records as JSON text. */
export function fromText<T>(value: unknown, otherwise: T): T {
  if (typeof value !== 'string') return (value as T) ?? otherwise
  try {
    return JSON.parse(value) as T
  } catch {
    return otherwise
  }
}

/** The asked part of a list, by its page or by the row that it starts with. */
export function pageOf<T>(items: readonly T[], query: Record<string, string>) {
  const size = Math.max(1, Number(query.pageSize) || 10)
  const start = Math.max(0, Number(query.start ?? ((Number(query.page) || 1) - 1) * size))
  return { items: items.slice(start, start + size), recordCount: items.length }
}
