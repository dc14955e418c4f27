/*
 * Reads sample files from the media folder and answers them whole or as one byte range.
 * `mediaFile` finds the bytes and their type and leaves the status and headers to `withRange`,
 * which works on any buffer.
 */
import { readFile } from 'node:fs/promises'
import { dirname, extname, join, normalize } from 'node:path'
import { fileURLToPath } from 'node:url'
import { FileReply } from '../core/exchange'

const folder = join(dirname(fileURLToPath(import.meta.url)), '../media')

const types: Record<string, string> = {
  '.webp': 'image/webp',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.mp4': 'video/mp4',
  '.mp3': 'audio/mpeg',
  '.m3u8': 'application/vnd.apple.mpegurl',
  '.m2ts': 'video/mp2t',
  '.pdf': 'application/pdf',
  '.epub': 'application/epub+zip',
  '.docx': 'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  '.xlsx': 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  '.zip': 'application/zip',
  '.html': 'text/html; charset=utf-8',
  '.xml': 'text/xml; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
}

/** Answers a byte range as file servers do, or the whole file. */
export function withRange(bytes: Buffer, type: string, range?: string): FileReply {
  const headers = {
    'accept-ranges': 'bytes',
    'cache-control': 'max-age=3600',
    'access-control-allow-origin': '*',
  }
  // Matches a single range. Several ranges, another unit or 'bytes=-' get the whole file.
  const asked = range?.match(/^bytes=(\d*)-(\d*)$/)
  if (!asked || (!asked[1] && !asked[2])) return new FileReply(bytes, type, headers)
  // Without a first number, the second counts from the end: 'bytes=-500' of 2000 bytes gives 1500
  // to 1999, and more than the length gives the whole.
  const start = asked[1] ? Number(asked[1]) : Math.max(0, bytes.length - Number(asked[2]))
  const end = asked[1] && asked[2] ? Math.min(Number(asked[2]), bytes.length - 1) : bytes.length - 1
  // Happens when the start lies past the last byte, and for an empty file.
  if (start > end) {
    return new FileReply(
      Buffer.alloc(0),
      type,
      { ...headers, 'content-range': `bytes */${bytes.length}` },
      416,
    )
  }
  const part = { 'content-range': `bytes ${start}-${end}/${bytes.length}` }
  // `end` is inclusive in the header but exclusive in `subarray`, hence the added one.
  return new FileReply(bytes.subarray(start, end + 1), type, { ...headers, ...part }, 206)
}

/** A sample file, or nothing when there is none of that name. */
export async function mediaFile(path: string, range?: string): Promise<FileReply | undefined> {
  const file = normalize(join(folder, decodeURIComponent(path)))
  if (!file.startsWith(folder)) return undefined
  const bytes = await readFile(file).catch(() => undefined)
  // An empty file still gets a reply, as a buffer without bytes is truthy.
  return bytes && withRange(bytes, types[extname(file)] ?? 'application/octet-stream', range)
}
