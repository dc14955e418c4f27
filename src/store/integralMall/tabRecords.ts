/*
 * Keeps three records as JSON text for the current tab, each under a key that also determines its
 * type, and drops them when the member signs out.
 */
import type { MallAddress, MallGoodsDetail, PlacedOrder } from '@/api/integral-mall'
import { fromJson } from '@/commons/device/fromJson'
import { dropInTab, keepInTab, readInTab } from '@/commons/device/keepCopy'
import { rootVm } from '@/commons/rootView'

/** Data that the mall's pages share, in session storage. */
interface TabRecords {
  cache_goods_detail: MallGoodsDetail
  cache_order_data: PlacedOrder
  cache_address_data: MallAddress
}
type RecordKey = keyof TabRecords

export const keepRecord = <K extends RecordKey>(key: K, record: TabRecords[K]) =>
  keepInTab(key, JSON.stringify(record))
/**
 * The type follows from the key alone; the stored content is not checked against it.
 */
export const keptRecord = <K extends RecordKey>(key: K): TabRecords[K] | null =>
  fromJson<TabRecords[K] | null>(readInTab(key), null)

/**
 * Add each new key of `TabRecords` here too: the compiler does not report a missing one, and its
 * record would outlast the sign-out.
 */
const keys: RecordKey[] = ['cache_goods_detail', 'cache_order_data', 'cache_address_data']
// The next member must not see these addresses.
rootVm?.$on('signedOut', () => keys.forEach(key => dropInTab(key)))
