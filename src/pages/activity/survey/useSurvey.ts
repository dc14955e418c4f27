import { reactive, ref, computed, watch } from 'vue'
import { activityAPI } from '@/api/activity'
import type { AssessedLecturer } from '@/api/surveys'
import { readInTab } from '@/commons/device/keepCopy'
import { tell } from '@/commons/feedback/dialogs'
import { errorCodeText } from '@/commons/feedback/failure'
import { thisPage } from '@/commons/feedback/thisPage'
import { useKeptText } from '@/commons/keeping/useKeptText'
import { useRecord } from '@/components/record/useRecord'
import { openedSection } from '@/store/surveys/opening'
import { answersToKeep, putBack, type KeptAnswers } from '@/store/surveys/keptAnswers'
import { preparePaper, type Paper } from '@/store/surveys/paper'
import { useStore } from '@/store/useStore'
import { copyOf } from '@/commons/utils/copyOf'

/** "detail" answers a survey, "answer" shows what was answered; "tranDetail" and "tranView" do so for a training class. */
export type VisitType = 'detail' | 'answer' | 'tranDetail' | 'tranView'

export interface Visit {
  type: VisitType
  /** The survey, or the record of the answers. */
  id: string
  businessId: string
  lecturers: readonly AssessedLecturer[]
}

export const isNone = (id?: string) => !id || id === '0' || id === 'undefined'

function addressOf({ type, id, businessId }: Visit, lecturer?: AssessedLecturer) {
  const { res, tran } = activityAPI
  const business = lecturer?.id ?? businessId
  const address: Record<VisitType, [path: string, query: Record<string, string>]> = {
    detail: [
      res.researchDetail,
      { researchQuestionaryId: id, ...(!isNone(business) && { businessId: business }) },
    ],
    answer: [res.detail, { researchRecordId: lecturer?.researchRecordId ?? id }],
    tranDetail: [tran.researchDetail, { researchQuestionaryId: id, classId: business }],
    tranView: [tran.researchView, { researchRecordId: id, classId: business }],
  }
  const [path, query] = address[type]
  return `${path}?${new URLSearchParams(query)}`
}

/** The paper of a visit; in an assessment of several lecturers, one for each of them. */
export function useSurvey(visit: Visit) {
  const { type, businessId, lecturers } = visit
  const { dispatch } = useStore()
  const isOfClass = type.startsWith('tran')
  const keys = lecturers.length ? lecturers.map(({ id }) => id) : [businessId]

  /** By the lecturer's id: what was answered about one stays while the member is with another. */
  const papers = reactive<Record<string, Paper>>({})
  const place = ref(0)
  const key = computed(() => keys[place.value]!)

  /** What is answered survives a killed client, until it is handed in. */
  const answers = ref<Record<string, KeptAnswers>>({})
  const isFilledIn = type === 'detail' || type === 'tranDetail'
  const kept = isFilledIn ? useKeptText(`survey/${type}/${visit.id}/${keys.join()}`, answers) : undefined
  watch(papers, () => {
    if (!kept) return
    for (const [business, paper] of Object.entries(papers)) {
      if (paper.isAnswered) continue
      const given = answersToKeep(paper)
      if (Object.keys(given).length) answers.value[business] = given
      else delete answers.value[business]
    }
  })

  async function load() {
    const wanted = key.value
    if (papers[wanted]) return papers[wanted]
    const { body } = await dispatch('getResearchListAction', addressOf(visit, lecturers[place.value]))
    const { researchQuestionary: survey } = body
    // All lecturers are asked about in the same words; what was answered differs.
    for (const one of survey.researchAnswerRecordMaps ? [wanted] : keys) {
      const paper = preparePaper(structuredClone(survey), isOfClass)
      if (!paper.isAnswered) putBack(paper, answers.value[one])
      papers[one] = paper
    }
    const sectionId = readInTab(openedSection)
    if (sectionId) dispatch('startProgress', sectionId).catch(error => console.log('survey section:', error))
    return papers[wanted]
  }
  const record = useRecord<Paper>(load, { key })
  watch(
    () => record.errorCode,
    async code => {
      const here = thisPage()
      const message = errorCodeText(code)
      if (!message) return
      await tell({ message })
      here.back()
    },
  )

  return {
    record,
    papers,
    place,
    keys,
    isOfClass,
    /** To be called with the answers as they are sent: what it answers forgets them, once they are accepted. */
    forgetting() {
      const sent = copyOf(answers.value)
      return () => kept?.accepted(sent)
    },
  }
}
export type Survey = ReturnType<typeof useSurvey>
