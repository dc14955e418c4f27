import { loginAPI } from '@/api/login'
import { keepCopy, readCopy } from '@/commons/device/keepCopy'
import { devicePath, findFile, simpleDownload } from '@/commons/downloadManager'
import { request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { startPlugin } from '@/commons/plugin/plugins'
import { rootVm } from '@/commons/rootView'
import type { LocalFile } from '@/commons/shell/files'
import { hasShell } from '@/commons/shell/host'
import type { Context } from '../types'
import type { LoginState } from './state'

type LoginContext = Context<LoginState>

function remember(picture: string) {
  keepCopy('start_img', picture)
  startPlugin('storageSaveNativeCache')
}

/** The company's pictures by their use: 3 is the page about the app, without a number it is the start. */
export async function companyPicture(type?: 3): Promise<string | undefined> {
  const { body: config } = await request(loginAPI.imgConfig, { params: { type } })
  const { body: images } = await request(pathWith(loginAPI.advertisementConfigImage, { id: config.id }))
  return images[0]?.imagePath
}

/** Keeps the company's start picture for the next start: in the phone app on the device, else by its address. */
async function sysSaveStartImg(_: LoginContext, _caller?: { vm?: unknown }): Promise<void> {
  try {
    const path = await companyPicture()
    if (!path) return remember('')
    const address = rootVm.convertFileURL(path)
    if (!hasShell()) return remember(address)
    const keep = (file: LocalFile | string) =>
      remember(typeof file === 'string' ? address : encodeURI(file.localURL))
    await simpleDownload(address, rootVm.global.currentUser.id, keep, null, false, 'img')
  } catch (error) {
    console.log('保存首次加载图片报错:', error)
  }
}

/** Where the start picture can be seen. Nothing when there is none, or its file is gone. */
export async function startPicture(): Promise<string | undefined> {
  const picture = readCopy('start_img')
  if (!picture || /^(https?:|\/)/.test(picture)) return picture || undefined
  return (await findFile(devicePath(decodeURI(picture))))?.toURL()
}

/** Leaves the start pages: a newcomer sees the guide first. */
async function startJump(_: LoginContext, _caller?: { vm?: unknown }): Promise<void> {
  await rootVm.$router.replace(readCopy('guide_seen') ? '/home' : '/guide')
}

export const startPageActions = { sysSaveStartImg, startJump }
