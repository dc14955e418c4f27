import type { OwnSign } from '@/api/training'
import { openWith } from '@/commons/items/handOver'

export const openSignState = (sign: OwnSign) =>
  openWith({ name: 'class-sign-state', params: { id: sign.classId, signId: sign.id } }, { sign })
