import type { Platform } from '../types'
import { systemAPI } from '../../src/api/system'

/** Keeps what members did, for tests to look at. */
export function behaviourPoints({ post, data }: Platform) {
  post(systemAPI.inspectPoint, ({ form, visitor }) =>
    data.points.insert({ ...form, memberId: visitor?.id ?? '' }),
  )
}
