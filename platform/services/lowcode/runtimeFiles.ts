/*
 * Keeps files that configured pages upload, whole or in pieces, and answers what those pages ask
 * about them: records, previews, converted copies and downloads. Uploads end in `keep`, which
 * stores the bytes and tells the stored row back. Reading starts at `find`, which looks among
 * stored files first and then among the samples. Unfinished uploads and the start times of slow
 * conversions live in memory, shared by the requests of this platform.
 */
import type { Platform } from '../../types'
import { lowcodeAPI } from '../../../src/api/lowcode'
import { runtimeAPI, type FilePreview, type RuntimeFile } from '../../../src/api/runtime'
import { below } from '../../../src/api/service'
import { FileReply, redirect, refuse, type Exchange, type UploadedBlob } from '../../core/exchange'
import { escapeHtml } from '../../core/page'
import type { StoredFile } from '../../data/files'
import { companyId } from '../../data/organizations'
import { sampleFiles, type ReportFile } from '../../data/lowcode/reportFiles'
import { mediaFile } from '../media'
import { bothSides } from './sides'

const office = /^(docx?|pptx?|xlsx?|txt|text)$/i
const second = 1000
/** When the slow conversion begins to run, and when it has ended. */
const slow = { runs: 15 * second, ends: 40 * second }

/** Rows of cells as a page. */
const tablePage = (rows: readonly (readonly string[])[]) => {
  // Cells may come from an uploaded file, so they are escaped before they become markup.
  const cells = (row: readonly string[], tag: string) =>
    row.map(cell => `<${tag}>${escapeHtml(cell)}</${tag}>`).join('')
  // Index 0 is falsy, which makes the first row the header.
  const lines = rows.map((row, index) => `<tr>${cells(row, index ? 'td' : 'th')}</tr>`).join('')
  return new FileReply(
    Buffer.from(`<!doctype html><html lang="zh-CN"><meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>body { margin: 0; font: 14px/1.5 system-ui, sans-serif } table { border-collapse: collapse }
th, td { padding: 8px 12px; border: 1px solid #dfe3ea; text-align: start; white-space: nowrap } th { background: #f4f6f9 }</style>
<table>${lines}</table></html>`),
    'text/html; charset=utf-8',
  )
}

const groups = [
  ['小组', '座位', '人数', '第一天的任务'],
  ['向日葵组', '靠窗', '24', '自我介绍'],
  ['灯塔组', '中间', '24', '绘制地图'],
  ['蒲公英组', '靠门', '24', '整理问题'],
]

/** Uploads of configured pages, whole and in pieces, and what their previews are told. */
export function runtimeFiles(platform: Platform) {
  const { get, post, data, now } = platform
  const { files, sessions } = data
  const sides = bothSides(platform)

  /** As the runtime's own requests are answered: with a plain path. */
  const told = (file: StoredFile): RuntimeFile => {
    // The extension is what follows the last dot of the stored path, not of the name that the
    // member gave.
    const path = files.pathOf(file)
    return {
      id: file.id,
      filename: file.name,
      path,
      extention: path.split('.').at(-1)!,
      contentType: file.type,
      size: file.bytes.length,
      createTime: file.createTime,
      ...(files.isCloud && { configId: '1' }),
    }
  }
  const keep = (blob: UploadedBlob) => told(files.table.require(files.keep(blob).id))

  // Bytes by their order within each upload, held until the upload is joined. The member's id is
  // part of the outer key, so equal file keys of two members do not mix.
  const pieces = new Map<string, Map<number, Buffer>>()
  const keyOf = ({ member, form, query }: Exchange) => `${member.id} ${form.fileKey ?? query.fileKey}`

  /** The last piece joins them all. A repeated one replaces what came before. */
  function takePiece(exchange: Exchange) {
    const { form, files: sent } = exchange
    const [blob] = sent
    if (!blob) refuse(0, 'There is no file to upload')
    // A piece has a name and type of its own, so those of the whole file are taken from the form
    // when it states them.
    const whole = {
      ...blob!,
      name: String(form.fileName ?? blob!.name),
      type: String(form.contentType ?? blob!.type),
    }
    const key = keyOf(exchange)
    // A flag of 2 marks a file that came in one request; it is stored at once and skips the
    // collecting.
    if (Number(form.flag) === 2) return [keep(whole)]
    const arrived = pieces.get(key) ?? new Map<number, Buffer>()
    pieces.set(key, arrived.set(Number(form.fileOrder), blob!.bytes))
    const count = Number(form.partCount)
    // Orders count from 0: with a `partCount` of 3, pieces 0 and 1 get an empty object and piece 2
    // starts the joining. The last piece must therefore be sent after the others.
    if (Number(form.fileOrder) < count - 1) return {}
    // Reads by order, since the map itself keeps the order of arrival. The pieces are forgotten
    // after the check for gaps, so after a refusal the missing ones can be sent and the last one
    // repeated.
    const parts = Array.from({ length: count }, (_, order) => arrived.get(order))
    if (parts.some(part => !part)) refuse(0, 'Pieces are missing')
    pieces.delete(key)
    return [keep({ ...whole, bytes: Buffer.concat(parts as Buffer[]) })]
  }
  sides.post(runtimeAPI.uploadPiece, takePiece)
  sides.post(runtimeAPI.uploadToCloud, takePiece)

  /** The numbers of the pieces that are here. */
  const arrivedPieces = (exchange: Exchange) => [...(pieces.get(keyOf(exchange))?.keys() ?? [])]
  sides.get(runtimeAPI.arrivedPieces, arrivedPieces)
  sides.post(runtimeAPI.checkFileKey, arrivedPieces)

  const keepAll = ({ member, files: sent }: Exchange) => member && sent.map(keep)
  sides.post(runtimeAPI.uploadRichText, keepAll)
  sides.post(runtimeAPI.uploadPicture, keepAll)
  post(below('gwapi/v1', runtimeAPI.uploadWhole[1]), keepAll)

  const sampleOf = (id: string) => sampleFiles.find(file => file.id === id)
  /** Pictures are asked for by their file with its storage behind it. */
  const idsIn = (text: unknown) =>
    String(text ?? '')
      .split(',')
      .filter(Boolean)
      .map(id => id.split('_')[0]!)
  function find(id: string): ReportFile | undefined {
    const stored = files.table.find(id)
    if (!stored) return sampleOf(id)
    const file = told(stored)
    if (file.extention === 'csv')
      return {
        ...file,
        copy: { path: `files/converted/${id}.html`, extention: 'html', contentType: 'text/html' },
      }
    // There is nothing here that could read them.
    return office.test(file.extention) ? { ...file, conversion: 'failed' } : file
  }
  // Takes off the two fields that only previews use, so they do not show up in plain records.
  const recordOf = ({ copy: _, conversion: _state, ...file }: ReportFile): RuntimeFile => file
  sides.post(runtimeAPI.filesByIds, ({ member, form }) =>
    idsIn(member && form.ids).flatMap(id => {
      // Ids that nothing is found for are left out, so the reply can be shorter than the request.
      const file = find(id)
      return file ? recordOf(file) : []
    }),
  )

  const begun = new Map<string, number>()
  // Gives 1 when ready and 2 when failed. A slow file starts its clock when its state is first
  // asked for, whoever asks: it gives 0 for 15 seconds, 3 until 40 seconds have passed, then 1.
  // Asked 20 seconds after the start, it gives 3.
  function stateOf({ id, conversion }: ReportFile) {
    if (conversion === 'failed') return 2
    if (conversion !== 'slow') return 1
    if (!begun.has(id)) begun.set(id, now())
    const passed = now() - begun.get(id)!
    return passed < slow.runs ? 0 : passed < slow.ends ? 3 : 1
  }
  function previewOf(file: ReportFile): FilePreview {
    const { copy, conversion } = file
    // A file with neither a copy nor a conversion is shown directly, and the client gets it as a
    // plain attachment.
    if (!copy && !conversion) return { attachment: recordOf(file) }
    const translateFlag = stateOf(file)
    const source = { ...recordOf(file), businessId: file.id, translateFlag }
    // The copy is listed once the state is 1. Its path, extension and content type replace those
    // of the source, while the id gets a suffix to keep the two apart.
    const converted = copy && translateFlag === 1 ? [{ ...source, ...copy, id: `${file.id}-copy` }] : []
    return { attachmentDetail: { source, convertList: converted } }
  }
  sides.get(runtimeAPI.preview, ({ member, query }) =>
    idsIn(member && query.ids).flatMap(id => {
      const file = find(id)
      return file ? previewOf(file) : []
    }),
  )

  get('files/converted/:name', async ({ params }) => {
    const name = params.name!
    if (name === 'groups.html') return tablePage(groups)
    if (name === 'record.txt') {
      const document = await mediaFile('documents/preview.pdf')
      return new FileReply(Buffer.from(document!.bytes.toString('base64')), 'text/plain')
    }
    // Cuts the name at its first dot, so '12.html' leads to the stored file '12'. The page is
    // built anew for each request and not stored.
    const { bytes } = files.table.require(name.replace(/\..*$/, ''))
    // A byte order mark would otherwise end up in the first header cell, and a trailing line break
    // would add an empty row.
    const lines = bytes.toString('utf8').replace('\ufeff', '').trim().split(/\r?\n/)
    return tablePage(lines.map(line => line.split(',')))
  })

  get(lowcodeAPI.stream, async ({ query }) => {
    if (!sessions.memberOf(query.access_token)) refuse(0, 'Sign in first', 401)
    const index = await mediaFile('video/lesson/index.m3u8')
    // Prefixes the lines that are neither empty nor begin with '#': 'a.m2ts' becomes
    // '/media/video/lesson/a.m2ts'. The list is answered under another path than its segments, so
    // relative names would lead nowhere.
    const text = index!.bytes.toString().replace(/^(?!#)(?=.)/gm, '/media/video/lesson/')
    return new FileReply(Buffer.from(text), index!.type, { 'cache-control': 'no-store' })
  })

  const download = ({ member, params }: Exchange) => {
    // Samples have a path of their own and are redirected to; uploads are sent from the store. The
    // name is percent-encoded because a header cannot carry Chinese characters as they are.
    const sample = sampleOf(params.id!)
    if (sample) return redirect(sample.path)
    const { name, type, bytes } = files.table.require(member && params.id)
    return new FileReply(bytes, type, {
      'content-disposition': `attachment;fileName=${encodeURIComponent(name)}`,
    })
  }
  sides.get(runtimeAPI.download, download)
}

/** The company's storage, as uploads and addresses of configured pages need it. */
export const cloudStorage = (isOpen: boolean, address: string) => {
  // Ends up as JSON text within JSON text, so a reader has to parse `configs` twice. Its key 1 is
  // the `configId` below.
  const storage = { viewUrl: address, cdnViewUrl: address, storageType: 1, purposeType: 2 }
  return {
    companyId,
    cloudFileOpen: isOpen ? 1 : 0,
    configId: '1',
    convert: 1,
    encrypt: 0,
    pathJoin: 1,
    cutSize: 512 * 1024,
    configs: JSON.stringify({ 1: JSON.stringify(storage) }),
  }
}
