import type { Page } from '@playwright/test'
import { fixed, page as pageOf, set } from '../../../platform/data/lowcode/build'
import { dataKinds, type ValueRef } from '../../../src/lowcode/records/references'
import { expect } from '../fixture'
import { calm } from './applications'
import { openPage, system, words } from './runs'

/** An application on whose next page the member chooses something, which that page leaves in a cache. */

export const picked: ValueRef = [dataKinds.cache, 'picked']
export const choosing = {
  caches: ['picked'],
  more: [
    pageOf(
      'choose',
      '选择',
      ['甲', '乙', '全部'].map(name =>
        words(name, `选${name}`, set(fixed(picked, name === '全部' ? '' : name)), system('closePage')),
      ),
      { cacheList: [{ id: 'picked', name: 'picked', type: 'Storage' }] },
    ),
  ],
}
export const toChoose = words('去选择', '去选择', openPage('choose'))
/** "全部" takes the choice back. */
export async function choose(page: Page, name: string) {
  await page.getByText('去选择').click()
  await page.getByText(`选${name}`).click()
  await expect(page.getByText('去选择')).toBeVisible()
  await calm(page)
}
