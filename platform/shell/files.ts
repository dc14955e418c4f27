/*
 * Imitates a phone's file system and file transfer on top of the browser's storage. The storage
 * knows only addresses and blobs, so folders exist merely as common beginnings of addresses.
 * Downloads run through piecesOf, which sets the pace, and are stored as they grow, so that a
 * later one can go on from there.
 */
import localforage from 'localforage'
import type { Entry, FileEntry, FileTransfer, ShellFiles } from '../../src/commons/shell/files'
import { networkType, phone } from './phone'

/** The phone's files, by address. They lie in the browser's storage, so that a reload is a restart. */
const disk = localforage.createInstance({ name: 'demo-phone', storeName: 'files' })

const fileEntry = (address: string, file: Blob): FileEntry => ({
  isFile: true,
  toURL: () => URL.createObjectURL(file),
  // Reports the address on the phone, while toURL makes one that the browser can open.
  file: success => success({ size: file.size, localURL: address }),
  remove: (success, failure) => void disk.removeItem(address).then(success, failure),
})

async function folderEntry(address: string): Promise<Entry> {
  // Ends in exactly one slash, so that a folder named a doesn't take in the files of ab.
  const folder = `${address.replace(/\/$/, '')}/`
  const names = (await disk.keys()).filter(name => name.startsWith(folder))
  // An empty folder can't be told from one that doesn't exist; both fail with code 1.
  if (!names.length) throw { code: 1 }
  // Files in deeper folders are left out.
  const entries = names
    .filter(name => !name.slice(folder.length).includes('/'))
    .map(async name => fileEntry(name, (await disk.getItem<Blob>(name))!))
  return {
    isFile: false,
    createReader: () => ({
      readEntries: (success, failure) => void Promise.all(entries).then(success, failure),
    }),
  }
}

async function resolve(address: string): Promise<Entry> {
  const file = await disk.getItem<Blob>(address)
  return file ? fileEntry(address, file) : folderEntry(address)
}

/** Where the browser finds a file that the client names by its place on the phone. */
export async function readableAddress(address: string): Promise<string> {
  const file = await disk.getItem<Blob>(address)
  // An address that isn't stored goes back unchanged.
  return file ? URL.createObjectURL(file) : address
}

const piece = 32 * 1024

/** The bytes of a reply in small pieces, at the phone's pace. */
async function* piecesOf(reply: Response) {
  const reader = reply.body!.getReader()
  for (;;) {
    const { done, value } = await reader.read()
    if (done) return
    // A chunk of 70 KB comes out as 32, 32 and 6.
    for (let start = 0; start < value.length; start += piece) {
      await new Promise(later => setTimeout(later, phone().pace))
      // Asked after each wait, so a loss of network stops a download midway.
      if (networkType() === 'none') throw new Error('The network is gone')
      yield value.subarray(start, start + piece)
    }
  }
}

function createTransfer(): FileTransfer {
  const aborting = new AbortController()

  async function bring(text: string, target: string, headers: Record<string, string>) {
    const { source, startPos } = JSON.parse(text)
    const reply = await fetch(source, { headers, signal: aborting.signal, cache: 'no-store' })
    if (!reply.ok) throw new Error(`The server answered with ${reply.status}`)
    // Only a 206 reply continues the stored part; any other successful one starts from nothing.
    const known = reply.status === 206 && startPos ? await disk.getItem<Blob>(target) : undefined
    const type = reply.headers.get('content-type') ?? ''
    let file = new Blob(known ? [known.slice(0, startPos)] : [], { type })
    // The length of a partial reply covers only the rest: 40,000 bytes kept and 60,000 to come
    // make 100,000.
    const total = file.size + Number(reply.headers.get('content-length'))
    for await (const bytes of piecesOf(reply)) {
      aborting.signal.throwIfAborted()
      file = new Blob([file, bytes], { type })
      // Saved after every piece, so a broken download leaves its beginning behind.
      await disk.setItem(target, file)
      transfer.onprogress?.({ lengthComputable: true, loaded: file.size, total })
    }
    return fileEntry(target, file)
  }

  const transfer: FileTransfer = {
    abort: () => aborting.abort(),
    download: (source, target, success, failure, _, { headers }) =>
      void bring(source, target, headers).then(success, error =>
        failure({ source, target, code: aborting.signal.aborted ? 4 : 3, error: String(error) }),
      ),
  }
  return transfer
}

export const files: ShellFiles = {
  storageDirectory: 'demo-phone:/lkh/',
  resolve: (address, success, failure) => void resolve(address).then(success, failure),
  createTransfer,
}
