import { reactive } from 'vue'
import { homeAPI, type StudyItem } from '@/api/home'
import { postJson } from '@/commons/http/client'
import { sideAnswer } from '@/commons/utils/calls'

/**
 * Subjects of other platforms are told apart by their `subjectType`, which a second service knows. Without it a tap opens
 * them by way of the subject's page.
 */
export async function withSubjectTypes(found: (StudyItem | null)[]): Promise<StudyItem[]> {
  // An item that was deleted may leave a gap.
  const items = reactive(found.filter(item => item !== null))
  if (!items.length) return items
  const ids = items.map(({ id }) => id).join(',')
  await sideAnswer(postJson(homeAPI.homeLayoutDatas_special, { ids }), ({ body }) => {
    for (const item of items) item.subjectType = body.find(({ id }) => id === item.id)?.subjectType
  })
  return items
}
