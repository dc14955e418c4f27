import { rootVm } from '@/commons/rootView'

/** The sub-site whose home, or one of whose pages, is shown. */
export function shownSite(): string | undefined {
  const { name, params, query } = rootVm.$router.currentRoute.value
  // As a tab of the home the sub-site has no id in its address.
  const site =
    name === 'business-home'
      ? query.id || rootVm.$store.state.home.homeSelectConfigId
      : (query.branchId ?? params.branchId)
  return site ? String(site) : undefined
}

/** What items carry that are opened from a sub-site: some open only by way of it. */
export function fromSite(): { branchId?: string } {
  const branchId = rootVm.$store.state.sys.branchMark ? shownSite() : undefined
  return branchId ? { branchId } : {}
}
