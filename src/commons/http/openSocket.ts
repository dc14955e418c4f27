import { io, type ManagerOptions, type SocketOptions } from 'socket.io-client'
import { siteOrigin } from '../settings/settings'

/** Opens a socket to a service of the site. */
export const openSocket = (site: string, service: string, options: Partial<ManagerOptions & SocketOptions>) =>
  io(siteOrigin(site) + service, { ...options, forceNew: true })
