/*
 * Keeps the option list as a map from id to name. The watcher loads it when an id appears, and the
 * computed record is worked out again once the map arrives.
 */
import { computed, shallowRef, watch } from 'vue'
import { optionLists } from '@/api/personEdit'
import type { MemberRecord } from '@/api/profile'
import { optionsOf } from './editors'

/** A member's record, with names for the fields that only have ids. */
export function useNamedRecord(member: () => MemberRecord) {
  const politicalNames = shallowRef<Record<string, string>>({})
  watch(
    () => member().memberDetail.politicalizationId,
    id => {
      // Nothing to load without an id, or when an earlier list already names it.
      if (!id || politicalNames.value[id]) return
      optionsOf(optionLists.political).then(
        options => (politicalNames.value = Object.fromEntries(options.map(({ id, value }) => [id, value]))),
        error => console.log('options of the personal data:', error),
      )
    },
    { immediate: true },
  )
  return computed((): MemberRecord => {
    const { memberDetail } = member()
    // Undefined until the list has loaded, which also overwrites a name the record brought along.
    const politicalizationName = politicalNames.value[memberDetail.politicalizationId ?? '']
    return { ...member(), memberDetail: { ...memberDetail, politicalizationName } }
  })
}
