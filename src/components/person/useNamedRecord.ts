import { computed, shallowRef } from 'vue'
import { optionLists } from '@/api/personEdit'
import type { MemberRecord } from '@/api/profile'
import { optionsOf } from './editors'

/** A member's record with the names of what it holds as ids alone. */
export function useNamedRecord(member: () => MemberRecord) {
  const politicalNames = shallowRef<Record<string, string>>({})
  const { politicalizationId: id, politicalizationName: name } = member().memberDetail
  if (id && !name)
    optionsOf(optionLists.political).then(
      options => (politicalNames.value = Object.fromEntries(options.map(({ id, value }) => [id, value]))),
      error => console.log('options of the personal data:', error),
    )
  return computed((): MemberRecord => {
    const { memberDetail } = member()
    const known = politicalNames.value[memberDetail.politicalizationId ?? '']
    return known ? { ...member(), memberDetail: { ...memberDetail, politicalizationName: known } } : member()
  })
}
