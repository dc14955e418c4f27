/*
 * Collects a request's whole body in memory, then picks a decoder by content type: multipart,
 * JSON, or URL-encoded text for everything else. The result has the same two parts in each case,
 * and only multipart can fill `files`.
 */
import type { IncomingMessage } from 'node:http'
import type { UploadedBlob } from './exchange'

async function bytesOf(request: IncomingMessage) {
  const chunks: Buffer[] = []
  for await (const chunk of request) chunks.push(chunk as Buffer)
  // Joined before decoding, so a UTF-8 character split between two chunks stays whole.
  return Buffer.concat(chunks)
}

/** The fields and files of a request, however they are encoded. */
export async function readBody(
  request: IncomingMessage,
): Promise<{ form: Record<string, any>; files: UploadedBlob[] }> {
  const bytes = await bytesOf(request)
  const type = request.headers['content-type'] ?? ''
  // Must come before the JSON branch, since `JSON.parse('')` throws.
  if (!bytes.length) return { form: {}, files: [] }
  if (type.includes('multipart/form-data')) return readMultipart(bytes, type)
  const text = bytes.toString('utf8')
  if (type.includes('json')) return { form: JSON.parse(text), files: [] }
  return { form: Object.fromEntries(new URLSearchParams(text)), files: [] }
}

async function readMultipart(bytes: Buffer, type: string) {
  // The content type goes along because it carries the boundary that separates the parts.
  const data = await new Response(new Uint8Array(bytes), { headers: { 'content-type': type } }).formData()
  const form: Record<string, any> = {}
  const files: UploadedBlob[] = []
  for (const [field, value] of data as unknown as Iterable<[string, string | File]>) {
    // A repeated text field keeps its last value, while each file is kept, even under the same
    // field name.
    if (typeof value === 'string') form[field] = value
    else
      files.push({ field, name: value.name, type: value.type, bytes: Buffer.from(await value.arrayBuffer()) })
  }
  return { form, files }
}
