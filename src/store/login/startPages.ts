import { loginAPI } from '@/api/login'
import { request } from '@/commons/http/client'
import { startPlugin } from '@/commons/plugin/plugins'
import { rootVm } from '@/commons/rootView'
import type { Context } from '../types'
import type { LoginState } from './state'

type LoginContext = Context<LoginState>

/** Keeps the company's start picture for the next start. */
async function sysSaveStartImg(_: LoginContext, _caller?: { vm?: unknown }): Promise<void> {
  try {
    const { body: config } = await request<{ id: string }>(loginAPI.imgConfig)
    const { body: images } = await request<{ imagePath?: string }[]>(
      loginAPI.advertisementConfigImage + config.id,
    )
    const path = images[0]?.imagePath
    localStorage.setItem('start_img', path ? rootVm.convertFileURL(path) : '')
    startPlugin('storageSaveNativeCache')
  } catch (error) {
    console.log('保存首次加载图片报错:', error)
  }
}

/** Leaves the start pages: a newcomer sees the guide first. */
async function startJump(_: LoginContext, _caller?: { vm?: unknown }): Promise<void> {
  await rootVm.$router.replace(localStorage.getItem('guide_seen') ? '/home' : '/guide')
}

export const startPageActions = { sysSaveStartImg, startJump }
