import type { OwnSign, SignStatus } from '@/api/training'
import { allRows } from '@/commons/http/rowsOf'
import { rootVm } from '@/commons/rootView'

/** A sign-in with how the trainee stands. */
export type StandingSign = OwnSign & { signStatus: SignStatus }

const listOf = (classId: string, status: SignStatus | '') =>
  allRows<OwnSign>(async page => {
    const query = { classId, page, pageSize: 100, status }
    return (await rootVm.$store.dispatch('getOwnSigns', query)).body
  })

/**
 * Tells of each sign-in of a class how the trainee stands. The service says so by the filter of its list alone; what
 * none of its answers holds has not been signed.
 */
export async function readStanding(classId: string) {
  const settled = [1, 2, 3] as const
  const lists = await Promise.all(settled.map(status => listOf(classId, status)))
  return ({ id }: OwnSign): SignStatus =>
    settled.find((_, index) => lists[index]!.some(sign => sign.id === id)) ?? 4
}

/** All sign-ins of a class. */
export async function readSigns(classId: string): Promise<StandingSign[]> {
  const [signs, standingIn] = await Promise.all([listOf(classId, ''), readStanding(classId)])
  return signs.map(sign => ({ ...sign, signStatus: standingIn(sign) }))
}
export const findSign = async (classId: string, signId: string) =>
  (await readSigns(classId)).find(({ id }) => id === signId)
