/*
 * Mounts the picker, taps its first entry and then plays the phone's part by calling the callback
 * that the component gave to the mocked `startPlugin`. The root view is a bare object, as only its
 * `loaded` flag is looked at.
 */
import { createApp, h, nextTick } from 'vue'
import { expect, it, vi } from 'vitest'
import { catalogue } from '@/commons/texts/i18n'
import { startPlugin } from '@/commons/plugin/plugins'
import { rootVm, setVm, type RootView } from '@/commons/rootView'
import GetPhoneImage from './GetPhoneImage.vue'

vi.mock('@/commons/plugin/plugins', () => ({ startPlugin: vi.fn() }))

it('hands the phone’s answer over, raises the loader meanwhile, and closes with any tap', async () => {
  setVm({ loaded: false } as RootView)
  const picked: string[] = []
  const returnStatus = vi.fn()
  const props = {
    status: true,
    mutil: true,
    returnStatus,
    captureDataupdate: (text: string) => picked.push(text),
  }
  createApp(() => h(GetPhoneImage, props))
    .use(catalogue)
    .mount(document.body)
  await nextTick()
  document.querySelector<HTMLElement>('.van-action-sheet__item')!.click()
  expect(returnStatus).toHaveBeenCalledWith(false)

  const [name, { androidParams, androidSuc }] = vi.mocked(startPlugin).mock.lastCall as [string, any]
  expect([name, androidParams]).toEqual(['androidOpenMedia', [{ type: 'photo', num: 3, url: '' }]])
  // '1' raises the loader and is not handed over. Of the answers that follow, '0' is held back
  // too, while '-1' reaches the caller like a list of files.
  androidSuc('1')
  expect(rootVm.loaded).toBe(true)
  for (const answer of ['[[{"id":"7"}]]', '0', '-1']) androidSuc(answer)
  expect(rootVm.loaded).toBe(false)
  expect(picked).toEqual(['[[{"id":"7"}]]', '-1'])
})
