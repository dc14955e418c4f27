import type { LocationQueryRaw } from 'vue-router'
import { openWith } from '@/commons/items/handOver'
import { signInFirst } from '@/commons/member/signInFirst'
import { rootVm } from '@/commons/rootView'

/** Opens the full list behind a block of rankings or of the community, which members alone see. */
export function openMore(title: string, path: string, query: LocationQueryRaw) {
  if (!rootVm.isLogin) return signInFirst()
  rootVm.$store.dispatch('setHomeMoreTitle', title)
  return openWith({ path, query }, { title })
}
