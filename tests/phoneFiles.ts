import type { Entry, FileTransfer, ShellFiles } from '@/commons/shell/files'

const chunk = 512

/** A phone's files and transfers in memory. It can be switched off at any moment, and keeps its disk. */
export class PhoneFiles {
  readonly disk = new Map<string, Uint8Array>()
  /** What servers have, by address. */
  readonly remote = new Map<string, Uint8Array>()
  /** The Range header of each transfer, and the bytes that all of them brought. */
  readonly ranges: string[] = []
  received = 0
  /** Set while transfers are to hang: what they wait for. */
  hold?: Promise<unknown>
  private run = 0
  private stepsLeft = Infinity
  private whenOff = () => {}

  /** Each answer of the phone is a step; after so many it is off, and the old client hears nothing any more. */
  switchOffAfter(steps: number): Promise<void> {
    this.stepsLeft = steps
    return new Promise(resolve => (this.whenOff = resolve))
  }

  private async step(run: number, answer: () => void) {
    await new Promise(resolve => setTimeout(resolve))
    await this.hold
    if (run !== this.run) return false
    if (this.stepsLeft-- > 0) {
      answer()
      return true
    }
    this.run++
    this.stepsLeft = Infinity
    this.whenOff()
    return false
  }

  private entry(path: string, run: number): Entry {
    const size = () => this.disk.get(path)?.length ?? 0
    const localURL = `local:${encodeURI(path)}`
    return {
      isFile: true,
      toURL: () => localURL,
      file: success => void this.step(run, () => success({ size: size(), localURL })),
      remove: success =>
        void this.step(run, () => {
          this.disk.delete(path)
          success()
        }),
    }
  }

  private transfer(run: number): FileTransfer {
    let isAborted = false
    const transfer: FileTransfer = {
      abort: () => void (isAborted = true),
      download: async (source, target, success, failure, _, { headers }) => {
        const { source: url, startPos } = JSON.parse(source)
        const path = decodeURI(target)
        const bytes = this.remote.get(url)
        this.ranges.push(headers.Range!)
        let length = startPos
        for (;;) {
          // Nothing lies behind a file's end.
          if (!bytes || isAborted || (startPos && startPos >= bytes.length))
            return void this.step(run, () => failure({ source, target, code: isAborted ? 4 : 1 }))
          if (length >= bytes.length)
            return void this.step(run, () => success(this.entry(path, run) as never))
          const next = bytes.slice(length, length + chunk)
          const isOn = await this.step(run, () => {
            const file = new Uint8Array(length + next.length)
            file.set(this.disk.get(path)?.subarray(0, length) ?? [])
            file.set(next, length)
            this.disk.set(path, file)
            this.received += next.length
          })
          if (!isOn) return
          length += next.length
          transfer.onprogress?.({ lengthComputable: true, loaded: length, total: bytes.length })
        }
      },
    }
    return transfer
  }

  /** The phone as a client that starts now finds it. */
  switchedOn(): ShellFiles {
    const run = ++this.run
    return {
      storageDirectory: 'phone/',
      resolve: (address, success, failure) =>
        void this.step(run, () => {
          const path = decodeURI(address)
          if (this.disk.has(path)) success(this.entry(path, run))
          else failure({ code: 1 })
        }),
      createTransfer: () => this.transfer(run),
    }
  }
}
