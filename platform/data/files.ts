import { extname } from 'node:path'
import type { UploadedFile } from '../../src/api/records'
import type { UploadedBlob } from '../core/exchange'
import { encipher } from '../core/cipher'
import { cloudRoot } from '../core/filesOrigin'
import { Table } from '../core/table'

export interface StoredFile {
  id: string
  name: string
  type: string
  bytes: Buffer
  createTime: number
}

/** What members uploaded. */
export class FileStore {
  readonly table = new Table<StoredFile>('file')
  /** The company keeps its files in cloud storage: their paths leave the platform enciphered. */
  isCloud = false
  /** That storage lies on a host of its own, which alone serves its files. */
  isApart = false

  constructor(private readonly now: () => number) {}

  keep({ name, type, bytes }: UploadedBlob): UploadedFile {
    return this.recordOf(this.table.insert({ name, type, bytes, createTime: this.now() }))
  }

  /** Where a file is served. */
  pathOf = ({ id, name }: StoredFile) => `files/${id}${extname(name) || '.bin'}`

  /** The same within the company's storage, as clients are told. */
  inStorage = (path: string) => (this.isApart ? `${cloudRoot}/${path.replace(/^\//, '')}` : path)

  recordOf(file: StoredFile): UploadedFile {
    const { id, name, type, bytes, createTime } = file
    const path = this.inStorage(this.pathOf(file))
    const sent = this.isCloud ? encipher(path) : path
    return {
      id,
      filename: name,
      path: sent,
      size: bytes.length,
      contentType: type,
      createTime,
      extention: extname(path).slice(1),
      ...(type.startsWith('image/') && { thumbnailId: id, thumbnailPath: sent }),
      ...(this.isCloud && { configId: '1' }),
    }
  }
}
