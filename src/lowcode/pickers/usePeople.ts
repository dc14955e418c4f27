/*
 * Provides the state of a people picker: the department tree, the chosen people and the query for
 * one page of the list. `start` must run first, as it loads the tree from which `listPeople` takes
 * its department. `select` and `seek` switch between browsing a department and searching from the
 * top; they only change state, so the caller has to list again.
 */
import { ref } from 'vue'
import type { PersonRecord } from '../records/directory'
import { getMenuId } from '../service/pageAddress'
import { orgApi } from '../service/serviceCalls'
import type { OrganizationItem } from './organizationTree'
import { useChosen } from './useChosen'
import { useOrganizations, type PickerProps } from './useOrganizations'

export interface PersonnelProps extends PickerProps {
  type?: 'radio' | 'checkbox'
  /** The people who are selected already. */
  selectDataRows?: readonly PersonRecord[]
}

/** The status of current employees. */
const employed = 3
export const peoplePerPage = 10

/** The people of one department, or the results of a search in the whole company. */
export function usePeople(props: Readonly<PersonnelProps>) {
  // No filter is passed, so closed departments in the reply stay in the tree.
  const organizations = useOrganizations(props)
  const selected = ref<OrganizationItem>()
  const search = ref({ fullName: '', name: '' })
  const selectAll = ref(false)
  const chosen = useChosen<PersonRecord>(
    () => props.type !== 'checkbox',
    () => props.compAttr,
  )

  async function listPeople(page: number, pageSize = peoplePerPage) {
    const [top] = organizations.tops.value
    // A search ignores the selected department, which becomes effective again when the search
    // ends.
    const from = selectAll.value ? top : (selected.value ?? top)
    // Before the tree has loaded, or if it is empty, no request is sent.
    if (!from) return { items: [], recordCount: 0 }
    const { fullName, name } = selectAll.value ? search.value : { fullName: '', name: '' }
    const params = {
      status: Number(props.compAttr?.showDisabledPersonnel) ? '' : employed,
      organizationId: from.id,
      fullName,
      name,
      page,
      pageSize,
      desensitization: 0,
      ...(props.isAuth && { exceptSelf: true, orgStatus: '', uri: getMenuId() }),
      _: Date.now(),
    }
    const isAuth = Boolean(props.isAuth)
    // Both requests share the same parameters, so the count belongs to the same filter as the
    // list.
    const [people, count] = await Promise.all([
      orgApi.getMembers(params, isAuth, props.outerPageId),
      orgApi.getMemberCount(params, isAuth, props.outerPageId),
    ])
    return { items: Array.isArray(people) ? people : [], recordCount: Number(count) || 0 }
  }

  return {
    organizations,
    selected,
    search,
    chosen,
    listPeople,
    /** Shows the people of a department and ends a search. */
    select(item?: OrganizationItem) {
      selectAll.value = false
      selected.value = item
    },
    /** Searches all departments. */
    seek(words: Partial<{ fullName: string; name: string }>) {
      search.value = { fullName: '', name: '', ...words }
      // Seeking with empty words ends the search.
      selectAll.value = Boolean(search.value.fullName || search.value.name)
    },
    async start() {
      chosen.start(props.selectDataRows ?? [])
      search.value = { fullName: '', name: '' }
      selectAll.value = false
      const hasLoaded = await organizations.load()
      // Selects the first top department, or none if the tree is empty.
      selected.value = organizations.tops.value[0]
      return hasLoaded
    },
  }
}
