import { computed, ref } from 'vue'
import type { PersonField, PersonRule } from '@/api/personEdit'
import { rootVm } from '@/commons/rootView'
import { ruleValue } from '@/store/rules'

/** Which personal fields the company shows, and which ones members can edit. None until the setting has loaded. */
export function usePersonRule() {
  const rule = ref<PersonRule>({})
  rootVm.$store.dispatch('getRule', { key: 'PERSONAL_INFORMATION_CONFIGURATION' }).then(
    record => (rule.value = ruleValue(record, {})),
    error => console.log('PERSONAL_INFORMATION_CONFIGURATION:', error),
  )
  const switches = computed(() => rule.value.item?.perInformation ?? {})
  return {
    isShown: (field: PersonField) => Boolean(switches.value.displayObj?.[field] ?? true),
    isEditable: (field: PersonField) => Boolean(switches.value.editObj?.[field]),
  }
}
