import { reactive } from 'vue'
import { homeAPI, type StudyItem } from '@/api/home'
import { postJson } from '@/commons/http/client'
import { sideAnswer } from '@/commons/utils/calls'

/**
 * Adds the `subjectType` from another service: it marks subjects of other platforms. Without it, a tap opens the
 * subject's page first, which redirects.
 */
export async function withSubjectTypes(found: (StudyItem | null)[]): Promise<StudyItem[]> {
  // A deleted item may be `null`.
  const items = reactive(found.filter(item => item !== null))
  if (!items.length) return items
  const ids = items.map(({ id }) => id).join(',')
  await sideAnswer(postJson(homeAPI.homeLayoutDatas_special, { ids }), ({ body }) => {
    for (const item of items) item.subjectType = body.find(({ id }) => id === item.id)?.subjectType
  })
  return items
}
