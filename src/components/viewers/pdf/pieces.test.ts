/*
 * Runs `fetchPieces` against a replaced `fetch` and a transport class that merely records its
 * calls. The answers are streams that can break after a given number of bytes, and fake timers
 * skip the waits between attempts.
 */
import { expect, test, vi } from 'vitest'
import { fetchPieces } from './pieces'

vi.mock('./engine', () => ({
  loadReader: async () => ({
    pdf: {
      PDFDataRangeTransport: class {
        onDataRange = vi.fn()
        onDataProgressiveRead = vi.fn()
        onDataProgressiveDone = vi.fn()
      },
    },
  }),
}))

/**
 * Each byte equals its place, so a piece that is put together wrongly differs from the expected
 * slice.
 */
const file = Uint8Array.from({ length: 200 }, (_, place) => place)

/** The line breaks after so many bytes. */
const sent = (from: number, to: number, bytes: number) =>
  new ReadableStream({
    pull(controller) {
      // Checked before the remaining bytes, so that a stream with just enough of them closes
      // instead of failing.
      if (from >= to) return controller.close()
      if (!bytes) return controller.error(new Error('Line lost'))
      const end = Math.min(to, from + Math.min(bytes, 20))
      controller.enqueue(file.slice(from, end))
      bytes -= end - from
      from = end
    },
  })

test('a server that answers with the whole document is asked for a piece only once', async () => {
  vi.useFakeTimers()
  const ask = vi.fn(async () => {
    // More than the 131072 bytes up to which a document is loaded as a whole, so ranges stay
    // enabled although the body has only 200 bytes.
    const headers = { 'Accept-Ranges': 'bytes', 'Content-Length': '200000' }
    return new Response(sent(0, 200, 200), { headers })
  })
  vi.stubGlobal('fetch', ask)
  const { source, areMissing } = await fetchPieces(
    { url: 'https://files.example.org/plan.pdf', httpHeaders: {} },
    { signal: new AbortController().signal, came: vi.fn(), isAwaited: () => true, lost: vi.fn() },
  )
  source.range.requestDataRange(100, 200)
  await vi.advanceTimersByTimeAsync(10_000)
  // One request for the whole document and one for the range. The second is answered with 200
  // instead of 206, which ends the piece without another attempt.
  expect(ask).toHaveBeenCalledTimes(2)
  expect(areMissing()).toBe(false)
})

test('a piece whose line breaks goes on where it broke, and tells of all that comes', async () => {
  vi.useFakeTimers()
  const asked: string[] = []
  vi.stubGlobal(
    'fetch',
    async (_: string, { headers: { Range: range } }: { headers: { Range?: string } }) => {
      if (!range) {
        const headers = { 'Accept-Ranges': 'bytes', 'Content-Length': '200000' }
        return new Response(sent(0, 200, 0), { headers })
      }
      asked.push(range)
      const [from, to] = range.match(/\d+/g)!.map(Number)
      return new Response(sent(from!, to! + 1, 40), { status: 206 })
    },
  )
  const came = vi.fn()
  const { source, areMissing } = await fetchPieces(
    { url: 'https://files.example.org/plan.pdf', httpHeaders: {} },
    { signal: new AbortController().signal, came, isAwaited: () => true, lost: vi.fn() },
  )
  source.range.requestDataRange(100, 200)
  expect(areMissing()).toBe(true)
  await vi.advanceTimersByTimeAsync(10_000)
  expect(asked).toEqual(['bytes=100-199', 'bytes=140-199', 'bytes=180-199'])
  expect(source.range.onDataRange).toHaveBeenCalledExactlyOnceWith(100, file.slice(100))
  // Chunks have at most 20 bytes: two in each of the answers that break after 40, and one for the
  // last 20. The whole document breaks before its first byte and adds none.
  expect(came).toHaveBeenCalledTimes(5)
  expect(areMissing()).toBe(false)
})
