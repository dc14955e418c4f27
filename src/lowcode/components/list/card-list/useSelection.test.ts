/*
 * Runs useSelection against a stubbed page and checks that writes to the page's data change the
 * ticked cards.
 */
import { expect, test, vi } from 'vitest'
import { effectScope, nextTick, reactive, ref } from 'vue'
import { useSelection } from './useSelection'

/**
 * It must be reactive, because useSelection watches the entry in saasData.
 */
const page = reactive({
  saasData: {} as Record<string, any>,
  updateSaasData: ({ uid, value }: { uid: string; value: unknown }) => void (page.saasData[uid] = value),
})
vi.mock(import('../../../page/pageInterface'), () => ({ usePage: () => page }) as never)

test('actions tick cards by their records or their ids, and untick them', async () => {
  const given = { compData: { compAttr: { uid: 'books', isOpenCheckMode: true } }, trigFunc: vi.fn() }
  page.saasData.books = { selectedRowKeys: '', selectedRows: [{ id: 3 }, { id: 4 }] }
  // The scope owns the watchers, since no component is mounted here.
  const selection = effectScope().run(() => useSelection(given as never, ref([]), ref(0)))!
  const ticked = () => [3, 4, 5].filter(id => selection.isSelected({ id }))
  expect(ticked()).toEqual([3, 4])
  expect(page.saasData.books).toMatchObject({ selectedRowKeys: '3,4', selectedDataLength: 2 })

  // The keys win over the stored records: 3 is dropped, and 5, which has no known record, is
  // selected by its id alone.
  page.saasData.books = { ...page.saasData.books, selectedRowKeys: '4,5' }
  await nextTick()
  expect(ticked()).toEqual([4, 5])
  page.saasData.books = {}
  await nextTick()
  expect(ticked()).toEqual([])
})
