import type { LocationQueryRaw } from 'vue-router'
import type { HomeBlock } from '@/api/home'
import { openWith } from '@/commons/items/handOver'
import { signInFirst } from '@/commons/member/signInFirst'
import { rootVm } from '@/commons/rootView'
import { shownSite } from '../shownSite'

/** Opens the full list behind a block of rankings or of the community, which members alone see. */
export function openMore(title: string, path: string, query: LocationQueryRaw) {
  if (!rootVm.isLogin) return signInFirst()
  rootVm.$store.dispatch('setHomeMoreTitle', title)
  return openWith({ path, query }, { title })
}

/** Opens everything that an administrator chose for a block. The list finds that choice by the sub-site. */
export function openChosen({ id, name: title, appStyle, componentsStyle }: HomeBlock) {
  const query = { id, style: componentsStyle || appStyle, branchId: shownSite() }
  return openWith({ path: '/home/more/layout', query }, { title })
}
