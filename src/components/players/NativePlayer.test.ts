/*
 * Mounts the native player over a mocked plugin call and a real store, then reads the JSON text
 * that the phone would receive.
 */
import { createApp, h } from 'vue'
import { expect, it, vi } from 'vitest'
import { startPlugin } from '@/commons/plugin/plugins'
import { setVm, type RootView } from '@/commons/rootView'
import { fixedModules } from '@/store'
import { createAppStore } from '@/store/createStore'
import NativePlayer from './NativePlayer.vue'

// Vitest hoists both mocks above the imports, so the component gets them when it is loaded.
vi.mock('@/commons/plugin/plugins', () => ({ startPlugin: vi.fn() }))
vi.mock('vue-router', () => ({ useRoute: () => ({ name: 'ask-detail', query: {} }) }))

it('tells the phone’s player on every page where to begin, and that the company’s files lie in cloud storage', () => {
  const store = createAppStore(fixedModules)
  store.commit('SYSTEM_SET_SETTING_DATA', { cloudFileOpenFlag: true })
  store.commit('storeTrialWatchInfo', { isCanPreview: true, businessId: 'c1', sectionId: 's1' })
  // Has to happen before mounting, as the engine commits to this store when it loads.
  setVm({ $store: store, global: {} } as RootView)
  createApp(() => h(NativePlayer, { playerOptions: { sources: [{ src: 'https://files/film.mp4' }] } }))
    .use(store as never)
    .mount(document.createElement('div'))
  const [, { androidParams, iosParams }] = vi.mocked(startPlugin).mock.lastCall as [string, any]
  // The load options are the first parameter, the command code the last.
  const [text] = androidParams ?? iosParams
  expect(JSON.parse(text).options).toMatchObject({
    start: 0,
    cloudFileOpenFlag: true,
    m3u8tokenUrl: expect.stringMatching('/system/file-cloud/m3u8-token$'),
  })
})
