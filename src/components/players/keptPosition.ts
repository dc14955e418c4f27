/*
 * Positions lie in the persistence store as one map per user and course, with the seconds by file
 * id. Options and store are read anew on each call, so a change of media takes effect at once.
 */
import { rootVm } from '@/commons/rootView'
import type { KeptPosition } from './playerCore'
import type { PlayerOptions } from './types'

/** The saved position in a course's media. Other media have none. */
export function keptPosition(options: () => PlayerOptions): KeptPosition {
  const key = () => `${rootVm.global.currentUser?.id}${options().courseId}`
  const file = () => options().attachmentId || options().resourceId
  const positions = () => rootVm.$store.state.persistence.saveLocalCurrentTime[key()] ?? {}

  return {
    read: () => (options().courseId && positions()[file()!]) || 0,
    write(seconds) {
      if (!options().courseId || !file()) return
      const others = positions()
      rootVm.$store.commit('persistence/SET_LOCAL_CURRENTTIME', {
        [key()]: { ...others, [file()!]: seconds },
      })
    },
    forget() {
      // From { a: 10, b: 20 }, forgetting a commits { b: 20 }; forgetting b as well deletes the
      // whole entry.
      const { [file()!]: position, ...others } = positions()
      if (position === undefined) return
      if (Object.keys(others).length)
        rootVm.$store.commit('persistence/SET_LOCAL_CURRENTTIME', { [key()]: others })
      else rootVm.$store.commit('persistence/DELETE_LOCAL_CURRENTTIME', key())
    },
  }
}
