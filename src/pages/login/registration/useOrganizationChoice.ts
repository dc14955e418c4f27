import type { OrganizationNode } from '@/api/personEdit'
import type { OrganizationOption } from '@/api/login'
import { useDebounceFn } from '@vueuse/core'
import { ref, watch } from 'vue'
import { attempt } from '@/commons/feedback/busy'
import { showFailure } from '@/commons/feedback/failure'
import { t } from '@/commons/texts/i18n'
import { rootVm } from '@/commons/rootView'
import { toast } from '@/commons/feedback/toast'
import { tellWrong } from '@/commons/feedback/wrongField'
import { useOrganizationTree } from '@/components/organization/useOrganizationTree'
import {
  cachedOrganizations,
  dropCachedOrganizations,
  type RegistrationForm,
} from '@/store/login/registration'

/** Milliseconds without a change of the company's name before its organisations are forgotten. */
const quietTime = 1000

/** Lets a newcomer choose the organisation to join, from the tree of the typed company. */
export function useOrganizationChoice(
  form: RegistrationForm,
  isRegistrationOpen: (companyId: string) => Promise<boolean>,
) {
  const { dispatch, state } = rootVm.$store
  const popupVisible = ref(false)
  const organizationName = ref('')
  /** The company turned registration off. */
  const isClosed = ref(false)
  /** The company that the tree belongs to. */
  let root: (OrganizationNode & { code: string }) | undefined

  const tree = useOrganizationTree(async ({ id, name }) => {
    const keys = { orgId: id, rootName: name, rootId: root?.id ?? '' }
    if (id === root?.id) {
      // The company may be among them; then they lie below it.
      const below = (list: OrganizationOption[]) => list.filter(organization => organization.id !== id)
      const cached = cachedOrganizations()
      if (cached?.rootName === name && below(cached.list).length) return below(cached.list)
      await dispatch('findOrgsPicker', { ...keys, depthLimit: 1 })
      const found = below(state.login.organizationPickList)
      if (found.length) return found
    }
    await dispatch('orgFindChildsByOrgId', { keys, companyName: form.companyName })
    return state.login.organizationList
  })

  /** Looks the typed company up, and whether it takes newcomers. */
  async function setRogCode(): Promise<boolean> {
    const name = form.companyName.trim()
    const found = await dispatch('getRootIdByName', { name })
    if (!found) {
      toast(t('lkh.214153297672671232'))
      return false
    }
    isClosed.value = !(await isRegistrationOpen(found.id))
    if (isClosed.value) {
      toast(t('lkh.101766'))
      return false
    }
    root = { ...found, name }
    form.organizationId = found.id
    return true
  }

  async function fGetOrgList() {
    if (!form.companyName.trim()) return tellWrong({ field: 'companyName', message: t('lkh.101697') })
    await attempt(async () => {
      if (!root && !(await setRogCode())) return
      if (!tree.path.value.length) await tree.open([root!])
      popupVisible.value = true
    })
  }

  /** Takes the chosen organisation over into the form. */
  function setOrgCodeByName() {
    const chosen = tree.chosen.value as (OrganizationNode & { code?: string }) | undefined
    form.organizationCode = chosen?.code ?? chosen?.id ?? ''
    organizationName.value = chosen?.name ?? ''
    popupVisible.value = false
  }

  /** The App Store build has no choice: newcomers join the company itself. */
  async function joinCompany() {
    if (!(await setRogCode())) return
    await tree.open([root!])
    setOrgCodeByName()
  }
  if (state.system.iosStore) joinCompany().catch(failure => showFailure(failure))

  const forgetOtherCompany = useDebounceFn(() => {
    if (cachedOrganizations()?.rootName !== form.companyName.trim()) dropCachedOrganizations()
  }, quietTime)

  watch(
    () => form.companyName,
    () => {
      root = undefined
      isClosed.value = false
      void tree.open([])
      setOrgCodeByName()
      void forgetOtherCompany()
    },
  )

  return { tree, popupVisible, organizationName, isClosed, fGetOrgList, setOrgCodeByName }
}
