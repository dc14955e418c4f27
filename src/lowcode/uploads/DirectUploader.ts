import type { UploadedFile } from '@/api/records'
import { newestOnly } from '@/commons/utils/calls'
import { uploadWholeFile } from '../service/fileApi'
import type { uploadStates } from './CloudUploader'

/** Sends several pictures in one request, where the company has no cloud storage. */
export class DirectUploader {
  state: keyof typeof uploadStates = 'toUpload'
  percent = 0
  /** The stored files, in the order of `files`. */
  stored: UploadedFile[] = []
  private readonly tries = newestOnly()

  constructor(
    readonly files: readonly File[],
    private readonly outerPageId: string | undefined,
    private readonly onUploaded: () => void,
  ) {}

  async upload() {
    if (this.state === 'uploading' || this.state === 'success') return
    const isNewest = this.tries.begin()
    this.state = 'uploading'
    const query = new FormData()
    for (const file of this.files) query.append('file', file, file.name)
    const state = await uploadWholeFile(
      {
        query,
        onUploadProgress: ({ loaded, total }) => {
          if (total) this.percent = Math.min(99, Math.floor((loaded / total) * 100))
        },
      },
      this.outerPageId,
    ).then(
      reply => {
        this.stored = Array.isArray(reply) ? reply : []
        return this.stored.length ? ('success' as const) : ('failed' as const)
      },
      () => 'failed' as const,
    )
    if (!isNewest()) return
    this.state = state
    this.onUploaded()
  }

  /** The request can't be aborted, so its result is ignored. */
  cancel() {
    this.tries.begin()
  }
}
