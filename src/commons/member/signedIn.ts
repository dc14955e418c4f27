import { rootVm } from '../rootView'

/** The id of the signed-in member; empty for a visitor. */
export const memberId = (): string => rootVm.global.currentUser?.id ?? ''

/** The member's token alone, as addresses and sockets carry it; empty for a visitor. */
export const accessToken = (): string => rootVm.$store.state.login.authorization.split('__')[1] ?? ''
