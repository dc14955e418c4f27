import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'

/** Bytes that each page takes, so that it comes in pieces of its own. */
const pageSize = 200_000

/** No reader can draw a circle with a negative radius. */
const impossible =
  '/Shading << /S << /ShadingType 3 /ColorSpace /DeviceGray /Coords [0 0 -5 0 0 -9] /Function << /FunctionType 2 /Domain [0 1] /N 1 >> >> >>'

/** What is wrong with a page: its drawing, or its content stands elsewhere than the file says. */
type Damages = Record<number, 'drawing' | 'content'>

/** A document of large pages, each with its number on it. */
function largeDocument(pages: number, damages: Damages) {
  let text = '%PDF-1.4\n'
  const offsets: number[] = []
  const add = (body: string) => {
    offsets.push(text.length)
    text += `${offsets.length} 0 obj\n${body}\nendobj\n`
  }
  const numbers = Array.from({ length: pages }, (_, index) => index)
  add('<< /Type /Catalog /Pages 2 0 R >>')
  add(`<< /Type /Pages /Count ${pages} /Kids [${numbers.map(index => `${4 + index * 2} 0 R`).join(' ')}] >>`)
  add('<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>')
  for (const index of numbers) {
    const number = `BT /F1 96 Tf 90 400 Td (Page ${index + 1}) Tj ET\n`
    const drawn = (damages[index + 1] === 'drawing' ? `/S sh ${number}` : number).padEnd(pageSize)
    const means = `/Resources << /Font << /F1 3 0 R >> ${impossible} >>`
    add(
      `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] ${means} /Contents ${offsets.length + 2} 0 R >>`,
    )
    add(`<< /Length ${drawn.length} >>\nstream\n${drawn}\nendstream`)
    if (damages[index + 1] === 'content') offsets[offsets.length - 1]! += 100
  }
  const start = text.length
  const entries = offsets.map(offset => `${String(offset).padStart(10, '0')} 00000 n \n`).join('')
  text += `xref\n0 ${offsets.length + 1}\n0000000000 65535 f \n${entries}`
  text += `trailer\n<< /Size ${offsets.length + 1} /Root 1 0 R >>\nstartxref\n${start}\n%%EOF\n`
  return Buffer.from(text, 'latin1')
}

/** Serves one whose download stands still after a quarter; the rest comes in pieces, as long as they are not refused. */
export async function serveLargeDocument(pages: number, damages: Damages = {}) {
  const file = largeDocument(pages, damages)
  const line = { isLost: false, asked: 0 }
  const server = createServer((request, response) => {
    response.setHeader('Accept-Ranges', 'bytes')
    const [, from, to] = /bytes=(\d+)-(\d+)/.exec(request.headers.range ?? '') ?? []
    if (!from) {
      response.writeHead(200, { 'Content-Type': 'application/pdf', 'Content-Length': file.length })
      return void response.write(file.subarray(0, file.length / 4))
    }
    line.asked++
    if (line.isLost) return void request.socket.destroy()
    const piece = file.subarray(Number(from), Number(to) + 1)
    response.writeHead(206, {
      'Content-Type': 'application/pdf',
      'Content-Length': piece.length,
      'Content-Range': `bytes ${from}-${Number(from) + piece.length - 1}/${file.length}`,
    })
    response.end(piece)
  })
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve))
  return {
    line,
    address: `http://127.0.0.1:${(server.address() as AddressInfo).port}/`,
    close() {
      server.closeAllConnections()
      server.close()
    },
  }
}
