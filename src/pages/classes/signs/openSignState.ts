/*
 * Opens the page of one sign-in and hands its record along.
 */
import { openWith } from '@/commons/items/handOver'
import type { StandingSign } from './readSigns'

export const openSignState = (sign: StandingSign) =>
  openWith({ name: 'class-sign-state', params: { id: sign.classId, signId: sign.id } }, { sign })
