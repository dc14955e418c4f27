import type { Page } from '@/api/records'

const pageSize = 100

/** Whether a list that comes in pages has a row, such as whether the member follows somebody. */
export async function isListed(
  id: string,
  load: (page: number, pageSize: number) => Promise<Page<{ id: string }>>,
): Promise<boolean> {
  for (let page = 1; ; page++) {
    const { items, recordCount } = await load(page, pageSize)
    if (items.some(row => row.id === id)) return true
    if (!(page * pageSize < recordCount)) return false
  }
}
