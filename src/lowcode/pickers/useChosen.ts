import { computed, ref, shallowRef } from 'vue'
import type { CompAttr } from '../records/nodes'
import { say } from '../service/words'
import { pickerText } from './texts'

/** The selection of a picker. It is kept while the member searches or opens other departments. */
export function useChosen<T extends { id: string }>(
  isSingle: () => boolean,
  compAttr: () => Partial<CompAttr> | undefined,
) {
  const byId = shallowRef(new Map<string, T>())
  /** Changes each time, so that a checkbox is rendered again if its tick was refused. */
  const round = ref(0)

  function set(records: Iterable<T>) {
    byId.value = new Map([...records].map(record => [record.id, record]))
    round.value++
  }
  const mostOf = () => (isSingle() ? 0 : Number(compAttr()?.limitCount) || 0)

  return {
    round,
    ids: computed(() => [...byId.value.keys()]),
    count: computed(() => byId.value.size),
    has: (id: string) => byId.value.has(id),
    get: (id: string) => byId.value.get(id),
    all: () => [...byId.value.values()],
    start: set,
    /** Selects or deselects a record. In a single choice it replaces the previous one. */
    toggle(record: T) {
      const { value: present } = byId
      if (isSingle()) return set([record])
      if (present.has(record.id)) return set([...present.values()].filter(({ id }) => id !== record.id))
      const most = mostOf()
      if (most && present.size >= most) {
        round.value++
        return say(pickerText('countLimit', most), { type: 'warning' })
      }
      return set([...present.values(), record])
    },
    /** Updates the data of a selected record. */
    update: (record: T) => set([...byId.value.values()].map(one => (one.id === record.id ? record : one))),
  }
}
