import { homeAPI, type StudyItem } from '@/api/home'
import { postJson } from '@/commons/http/client'

/** Subjects of other platforms are told apart by their `subjectType`, which a second service knows. */
export async function withSubjectTypes(found: (StudyItem | null)[]): Promise<StudyItem[]> {
  // An item that was deleted may leave a gap.
  const items = found.filter(item => item !== null)
  if (!items.length) return items
  const ids = items.map(({ id }) => id).join(',')
  const { body } = await postJson(homeAPI.homeLayoutDatas_special, {
    ids,
  })
  return items.map(item => ({ ...item, subjectType: body.find(({ id }) => id === item.id)?.subjectType }))
}
