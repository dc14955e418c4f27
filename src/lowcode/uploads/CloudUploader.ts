import axios, { type AxiosProgressEvent, type CancelTokenSource } from 'axios'
import type { UploadedFile } from '@/api/records'
import { newestOnly } from '@/commons/utils/calls'
import { createLine } from '@/commons/utils/inTurn'
import {
  checkCloudFileKey,
  getShardedUploadFiles,
  uploadIcon,
  uploadPageComp,
  uploadShard,
  uploadToCloud,
} from '../service/fileApi'
import { getFileKey } from '../service/fileRecords'
import { currentCompanyId } from '../service/pageAddress'
import { fileMimeTypes, extensionOf, fileSizeUnits } from '../records/fileTypes'
import type { I18nText } from '../records/i18nText'
import { lkhPaaS } from '../window'

export const uploadCodes = { success: 'success', failed: 'failed' } as const

export const uploadStates = {
  toUpload: { zhCn: '待上传', i18nKey: 'lkh.client.files.toUpload' },
  uploading: { zhCn: '上传中', i18nKey: 'lkh.client.files.uploading' },
  success: { zhCn: '上传成功', i18nKey: 'lkh.client.files.uploaded' },
  failed: { zhCn: '上传失败', i18nKey: 'lkh.client.files.failed' },
} satisfies Record<string, I18nText>

export interface UploadOptions {
  outerPageId?: string
  /** The company uses cloud storage. */
  isOpenCloud?: boolean
  appId?: string
  /** Set by fields that accept the same picture again. */
  supportRepeatUpload?: boolean
  /** In percent. */
  onProgress?: (percent: number) => void
  /** Called at the end, after a success or a failure. */
  onUploaded?: () => void
}

/** What is sent with every piece. */
interface Piece {
  query: FormData
  onUploadProgress: (event: AxiosProgressEvent) => void
  cancelToken: CancelTokenSource['token']
}

const defaultCutSize = 5 * fileSizeUnits.MB

/**
 * Race: the server tells pieces apart only by the file's key, and two versions of a file can have the same key. So
 * uploads with the same key wait for each other, and earlier pieces are reused only if no other upload has used the
 * key since.
 */
const lines = new Map<string, ReturnType<typeof createLine>>()
const lastSenders = new Map<string, string>()
const lineOf = (key: string) => {
  if (!lines.has(key)) lines.set(key, createLine())
  return lines.get(key)!
}

let uploaders = 0

/** Uploads one file, in pieces if it is large. After a failure, `upload` resumes with the missing pieces. */
export class CloudUploader {
  readonly id = `upload-${++uploaders}`
  state: keyof typeof uploadStates = 'toUpload'
  uploadCode: '' | keyof typeof uploadCodes = ''
  /** The stored file. */
  fileData?: UploadedFile
  percent = 0
  /** The index of the current piece. */
  fileOrder = 0
  uniqueKey = ''
  private arrived = new Set<number>()
  private canceller?: CancelTokenSource
  private readonly tries = newestOnly()

  constructor(
    readonly file: File,
    readonly option: UploadOptions = {},
  ) {}

  get settings() {
    return lkhPaaS().fileCloudConfig?.current ?? {}
  }
  get cutSize() {
    return Number(this.settings.cutSize) || defaultCutSize
  }
  get fileChunks() {
    return Math.max(1, Math.ceil(this.file.size / this.cutSize))
  }
  get isSlice() {
    return this.fileChunks > 1
  }
  get isLastPiece() {
    return this.fileOrder === this.fileChunks - 1
  }
  get fileName() {
    return this.file.name
  }
  get fileContentType() {
    return this.file.type || fileMimeTypes[extensionOf(this.file.name)] || 'application/octet-stream'
  }

  async upload() {
    if (this.state === 'uploading' || this.state === 'success') return
    const isNewest = this.tries.begin()
    this.canceller = axios.CancelToken.source()
    this.state = 'uploading'
    this.uploadCode = ''
    try {
      this.uniqueKey ||= await getFileKey(this.file)
      const reply = await lineOf(this.uniqueKey)(async () =>
        isNewest() ? this.sendAll(isNewest) : undefined,
      )
      if (!isNewest()) return
      if (Array.isArray(reply) && reply[0]) this.uploadSuccess(reply[0])
      else this.uploadFailed()
    } catch (error) {
      if (!isNewest()) return
      console.log('upload:', error)
      this.uploadFailed()
    }
  }

  /** Aborts the upload. `onUploaded` is not called. */
  cancel() {
    this.tries.begin()
    this.canceller?.cancel()
  }

  uploadSuccess(stored: UploadedFile) {
    this.fileData = stored
    this.end('success')
  }

  uploadFailed() {
    this.end('failed')
  }

  private end(code: keyof typeof uploadCodes) {
    this.state = this.uploadCode = code
    this.option.onUploaded?.()
  }

  /** Sends the pieces in order and returns the last response. */
  private async sendAll(isNewest: () => boolean): Promise<unknown> {
    const wanted = await this.missingPieces()
    lastSenders.set(this.uniqueKey, this.id)
    let reply: unknown
    for (const order of wanted) {
      this.fileOrder = order
      reply = await this.sendPiece()
      if (!isNewest()) return undefined
      this.arrived.add(order)
    }
    this.arrived.clear()
    return reply
  }

  /** Always includes the last piece, because only its response describes the stored file. */
  private async missingPieces() {
    const orders = Array.from({ length: this.fileChunks }, (_, order) => order)
    if (!this.arrived.size || lastSenders.get(this.uniqueKey) !== this.id) return orders
    const stored = await this.askArrived().catch(() => [])
    const there = new Set((Array.isArray(stored) ? stored : []).map(Number))
    const isDone = (order: number) => there.has(order) && this.arrived.has(order)
    return orders.filter(order => order === orders.length - 1 || !isDone(order))
  }

  private askArrived() {
    const { outerPageId, isOpenCloud } = this.option
    const asked = { fileKey: this.uniqueKey, companyId: this.companyId, partCount: this.fileChunks }
    return isOpenCloud ? checkCloudFileKey(asked, outerPageId) : getShardedUploadFiles(asked, outerPageId)
  }

  private get companyId() {
    return this.settings.companyId ?? currentCompanyId()
  }

  private sendPiece() {
    const { convert, encrypt, pathJoin, configId } = this.settings
    const fields = {
      file: this.file,
      fileKey: this.uniqueKey,
      flag: this.isSlice ? 0 : 2,
      fileName: this.fileName,
      contentType: this.fileContentType,
      fileSize: this.file.size,
      fileOrder: this.fileOrder,
      partCount: this.fileChunks,
      fileChunks: this.fileChunks,
      configId,
      companyId: this.companyId,
      convert,
      cutSize: this.cutSize,
      encrypt,
      pathJoin,
      appId: this.option.appId ?? '',
    }
    return this.send({
      query: this.buildRequestParam(fields),
      cancelToken: this.canceller!.token,
      onUploadProgress: ({ loaded }) => this.progressed(loaded),
    })
  }

  /** The form data of a request, with the current piece as its file. */
  buildRequestParam({ file, ...fields }: { file: File; [field: string]: unknown }) {
    const body = new FormData()
    for (const [name, value] of Object.entries(fields))
      if (value !== undefined && value !== null) body.append(name, String(value))
    const start = this.fileOrder * this.cutSize
    const piece = this.isSlice ? file.slice(start, start + this.cutSize) : file
    body.append('file', piece, this.fileName)
    return body
  }

  private progressed(loaded: number) {
    const { size } = this.file
    const sent = Math.min(size, this.fileOrder * this.cutSize + loaded)
    // It is 100 % only after the server's last response.
    this.percent = size ? Math.min(99, Math.floor((sent / size) * 100)) : 0
    this.option.onProgress?.(this.percent)
  }

  protected send(piece: Piece): Promise<unknown> {
    const { isOpenCloud, outerPageId } = this.option
    return isOpenCloud ? uploadToCloud(piece, outerPageId) : uploadShard(piece, outerPageId)
  }
}

/** Uploads icons for the designer. */
export class IconCloudUploader extends CloudUploader {
  protected override send(piece: Piece): Promise<unknown> {
    return uploadIcon(piece)
  }
}

/** Uploads packages of page components. Each is named after its application. */
export class PageCompCloudUploader extends CloudUploader {
  override get fileName() {
    return `${this.option.appId ?? ''}.zip`
  }
  protected override send(piece: Piece): Promise<unknown> {
    return uploadPageComp(piece)
  }
}
