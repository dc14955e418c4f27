/**
 * Unpacks an EPUB in the browser and joins its pages into one HTML document behind an object URL.
 * filesOf reads the archive's table of contents, and webPageOf strings the page bodies together in
 * that order.
 */
const endMark = 0x06054b50

/** The files of an EPUB, by name: it is a ZIP archive, whose table of contents lies at its end. */
async function filesOf(archive: Blob): Promise<Map<string, Blob>> {
  const bytes = new DataView(await archive.arrayBuffer())
  // The end record takes at least 22 bytes; a comment may follow it, hence the search backwards.
  let end = bytes.byteLength - 22
  while (bytes.getUint32(end, true) !== endMark) end--
  const files = new Map<string, Blob>()
  let entry = bytes.getUint32(end + 16, true)
  for (let left = bytes.getUint16(end + 10, true); left > 0; left--) {
    const [isPacked, size, nameLength, place] = [
      bytes.getUint16(entry + 10, true) > 0,
      bytes.getUint32(entry + 20, true),
      bytes.getUint16(entry + 28, true),
      bytes.getUint32(entry + 42, true),
    ]
    const name = new TextDecoder().decode(new Uint8Array(bytes.buffer, entry + 46, nameLength))
    // The local header repeats the name and has an extra field whose length may differ from the
    // one in the table, so both are read here.
    const start = place + 30 + bytes.getUint16(place + 26, true) + bytes.getUint16(place + 28, true)
    const data = archive.slice(start, start + size)
    const plain = isPacked ? data.stream().pipeThrough(new DecompressionStream('deflate-raw')) : data.stream()
    files.set(name, await new Response(plain).blob())
    entry += 46 + nameLength + bytes.getUint16(entry + 30, true) + bytes.getUint16(entry + 32, true)
  }
  return files
}

/** A book as one web page, at an address of its own. */
export async function webPageOf(address: string): Promise<string> {
  const files = await filesOf(await (await fetch(address)).blob())
  const parts = [
    '<meta charset="utf-8"><style>body { margin: 24px } img { max-width: 100% } a { color: inherit }</style>',
  ]
  for (const [name, file] of files) {
    // Takes in .xhtml too.
    if (!name.endsWith('html')) continue
    const { body } = new DOMParser().parseFromString(await file.text(), 'text/html')
    for (const picture of body.querySelectorAll('img')) {
      // From text/a.xhtml, b.svg leads to text/b.svg.
      const data = files.get(name.replace(/[^/]*$/, picture.getAttribute('src')!))!
      picture.src = URL.createObjectURL(new Blob([data], { type: 'image/svg+xml' }))
    }
    parts.push(body.innerHTML)
  }
  return URL.createObjectURL(new Blob(parts, { type: 'text/html' }))
}
