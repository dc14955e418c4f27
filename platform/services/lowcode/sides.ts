import type { Platform, Told } from '../../types'
import { below, type Paths } from '../../../src/api/service'

const rooted = <P extends string>([members, makers]: readonly [P, P]) => [
  below('api/v1', members),
  below('gwapi/v1', makers),
]

/** Answers both names of a service: that of the members, and that of those who make pages. */
export const bothSides = ({ get, post }: Platform) => ({
  get<Reply>(paths: Paths<Reply>, answer: Told<Reply>) {
    for (const path of rooted(paths)) get(path, answer)
  },
  post<Reply>(paths: Paths<any, Reply>, answer: Told<Reply>) {
    for (const path of rooted(paths)) post(path, answer)
  },
})
