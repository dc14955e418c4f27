import { fromJson } from '@/commons/device/fromJson'
import { keepCopy, readCopy } from '@/commons/device/keepCopy'
import { store } from '@/store'

/** A guest who has typed a name and the right key. */
export interface Spectator {
  nickeName: string
  userId: string
}

/** A guest who came by a link has nothing behind it: the company's home is none of theirs. */
export const hasWayBack = () => Boolean(history.state?.back) || store.state.login.isLogin

const key = (joinId: string) => `spectatorInfo-${joinId}`

export const readSpectator = (joinId: string) => fromJson<Spectator | null>(readCopy(key(joinId)), null)

/** Null: the live asked for no key at that moment. */
export const keepSpectator = (joinId: string, spectator: Spectator | null) =>
  keepCopy(key(joinId), JSON.stringify(spectator))
