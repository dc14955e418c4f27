/*
 * Mounts the picture component in a bare element and sends it `error` and `load` events by hand,
 * so the outcome depends on no network.
 */
import { createApp, h, nextTick, reactive } from 'vue'
import { expect, it } from 'vitest'
import { defaultCover } from '@/commons/covers'
import CImage from './CImage.vue'

it('shows the default cover in place of a broken picture, until it gets another one', async () => {
  const loaded: unknown[] = []
  const props = reactive({
    src: 'https://x/broken.png',
    type: 'subject',
    lazyLoad: false,
    // Reads `props.src` at the time of the call, so the list tells which picture was reported.
    onLoaded: () => loaded.push(props.src),
  })
  const page = document.createElement('div')
  createApp(() => h(CImage, props)).mount(page)
  const picture = () => page.querySelector('img')!
  const tell = async (event: string) => {
    picture().dispatchEvent(new Event(event))
    await nextTick()
  }

  await tell('error')
  expect(picture().src).toBe(defaultCover('subject'))
  // This load belongs to the default cover, so it must not be reported.
  await tell('load')
  expect(loaded).toEqual([])

  props.src = 'https://x/whole.png'
  await nextTick()
  expect(picture().src).toBe('https://x/whole.png')
  await tell('load')
  expect(loaded).toEqual(['https://x/whole.png'])
})
