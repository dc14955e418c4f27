import type { MallAddress, MallGoodsDetail, PlacedOrder } from '@/api/integral-mall'
import { fromJson } from '@/commons/device/fromJson'
import { rootVm } from '@/commons/rootView'

/** What the mall's pages hand to each other, as long as the tab lives. */
interface TabRecords {
  cache_goods_detail: MallGoodsDetail
  cache_order_data: PlacedOrder
  cache_address_data: MallAddress
}
type RecordKey = keyof TabRecords

export const keepRecord = <K extends RecordKey>(key: K, record: TabRecords[K]) =>
  sessionStorage.setItem(key, JSON.stringify(record))
export const keptRecord = <K extends RecordKey>(key: K): TabRecords[K] | null =>
  fromJson<TabRecords[K] | null>(sessionStorage.getItem(key), null)

const keys: RecordKey[] = ['cache_goods_detail', 'cache_order_data', 'cache_address_data']
// The next member finds nobody's address.
rootVm?.$on('signedOut', () => keys.forEach(key => sessionStorage.removeItem(key)))
