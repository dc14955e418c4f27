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

/** A picture of the company: with type 3 for the page about the app, without a type for the start page. */
export async function companyPicture(type?: 3): Promise<string | undefined> {
  const { body: config } = await request(loginAPI.imgConfig, { params: { type } })
  const { body: images } = await request(pathWith(loginAPI.advertisementConfigImage, { id: config.id }))
  return images[0]?.imagePath
}

/** Saves the company's start picture for the next start: the file in the phone app, its address in a browser. */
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

/** The address of the start picture, if there is one and its file still exists. */
export async function startPicture(): Promise<string | undefined> {
  const picture = readCopy('start_img')
  if (!picture || /^(https?:|\/)/.test(picture)) return picture || undefined
  return (await findFile(devicePath(decodeURI(picture))))?.toURL()
}

/** Leaves the start pages. New members see the guide first. */
async function startJump(_: LoginContext, _caller?: { vm?: unknown }): Promise<void> {
  await rootVm.$router.replace(readCopy('guide_seen') ? '/home' : '/guide')
}

export const startPageActions = { sysSaveStartImg, startJump }
