import type { AskExpert } from '@/api/askBar'
import { rootVm } from '@/commons/rootView'

/** An expert's page; the own one for the member's own record. With its place the row hears of a follow there. */
export function openExpert({ id, member }: AskExpert, index?: number) {
  if (member?.id === rootVm.global.currentUser?.id) return rootVm.$router.push({ name: 'profile-expert' })
  const query = index === undefined ? {} : { mutation: 'ASK_CHANGE_EXPERT_LIST_FOLLOW', index }
  return rootVm.$router.push({ path: `/expertDetails/${id}`, query })
}
