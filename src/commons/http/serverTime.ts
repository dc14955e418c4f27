import { systemAPI } from '@/api/system'
import { read } from './client'

/** The server's clock, in milliseconds. */
export const serverTime = async () => Number(await read(systemAPI.serviceTime))
