import { computed, ref, shallowRef } from 'vue'
import type { CompAttr } from '../records/nodes'
import { say } from '../service/words'
import { pickerText } from './texts'

/** What is ticked in a picker. It stays while other pages, searches and departments are looked at. */
export function useChosen<T extends { id: string }>(
  isSingle: () => boolean,
  compAttr: () => Partial<CompAttr> | undefined,
) {
  const byId = shallowRef(new Map<string, T>())
  /** Rises with each change, for controls that have to take a refused tick back. */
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
    /** Ticks a record or takes it out. In a single choice it takes the place of the one before. */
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
    /** Changes what is known of a ticked one. */
    update: (record: T) => set([...byId.value.values()].map(one => (one.id === record.id ? record : one))),
  }
}
