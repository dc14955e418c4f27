/*
 * Takes a filled-in survey from the press of the button to the page that follows it. The returned
 * submit looks for invalid answers first, then for gaps, and only then builds the form and sends
 * it. Once it is accepted, the kept answers are forgotten, the lists are told and the member is
 * led on. The flag isOver is shared with the guard on leaving, so it has to be set before the code
 * itself navigates.
 */
import { ref } from 'vue'
import { onBeforeRouteLeave } from 'vue-router'
import { activityAPI } from '@/api/activity'
import type { SurveyForm } from '@/api/surveys'
import { keepInTab } from '@/commons/device/keepCopy'
import { ask, tell } from '@/commons/feedback/dialogs'
import { showFailure } from '@/commons/feedback/failure'
import { toast } from '@/commons/feedback/toast'
import { thisPage } from '@/commons/feedback/thisPage'
import { read } from '@/commons/http/client'
import { isRefusal } from '@/commons/keeping/sendOnce'
import { submitOnce } from '@/commons/keeping/submitOnce'
import { isLedAway } from '@/commons/member/signedIn'
import { t } from '@/commons/texts/i18n'
import { answerForms, missingIn, problemIn, type Problem } from '@/store/surveys/answers'
import type { SurveyHandOver } from '@/store/surveys/opening'
import { useStore } from '@/store/useStore'
import { isNone, type Survey, type Visit } from './useSurvey'

/** Checks the answers and sends them. Until the server has accepted them, leaving the page asks. */
export function useSubmission(
  visit: Visit,
  handOver: Partial<SurveyHandOver>,
  { papers, keys, place, record, isOfClass, forgetting }: Survey,
  show: (lecturer: number, problem: Problem) => void,
) {
  const { id, businessId, lecturers } = visit
  const { isActivityResearch = true, index } = handOver
  const { dispatch, commit } = useStore()
  const isOver = ref(false)

  function findProblem() {
    for (const [lecturer, key] of keys.entries()) {
      const problem = problemIn(papers[key]!)
      if (problem) return { lecturer, problem }
    }
    return undefined
  }

  /** Gaps may stay in a survey of its own only. */
  async function mayLeaveGaps(count: number) {
    // Telling resolves to undefined here, which submit takes as a no; only the question at the end
    // can let a survey with gaps through.
    if (lecturers.length) return void (await tell({ message: t('lkh.1072998', [undefined, count]) }))
    const missing = `${t('lkh.103867')}${count}${t('lkh.103868')},`
    if (isOfClass) return void (await tell({ message: `${missing}${t('lkh.103872')}!` }))
    return ask({ message: `${missing}${t('lkh.103871')}?` })
  }

  function formOf(): SurveyForm {
    // Keys were made from the lecturers in the same order, so one index fits both. Without
    // lecturers there is a single key and recordId stays undefined.
    const answers = keys.flatMap((key, at) =>
      answerForms(papers[key]!, { isOfClass, recordId: lecturers[at]?.researchRecordId }),
    )
    // Assessments of several lecturers name the one on the screen.
    const business = lecturers[place.value]?.id ?? businessId
    // A businessId of "0", "undefined" or nothing makes this false, and spreading false adds no
    // field to the form.
    const owner = isOfClass ? { classId: business } : !isNone(business) && { businessId: business }
    return { researchQuestionaryId: id, ...owner, researchAnswerRecords: answers }
  }

  async function submit() {
    const found = findProblem()
    if (found) {
      toast(found.problem.message)
      return show(found.lecturer, found.problem)
    }
    // Gaps are summed over all papers: two lecturers with 2 and 1 open questions give 3, and 0
    // sends without asking.
    const missing = keys.reduce((sum, key) => sum + missingIn(papers[key]!), 0)
    if (!missing || (await mayLeaveGaps(missing))) await send()
  }

  async function send() {
    const { res, tran } = activityAPI
    const api = lecturers.length ? res.batchSubmit : isOfClass ? tran.researchSubmit : res.submit
    // Copies the kept answers before anything is awaited, so what is forgotten later is what was
    // sent, not what was typed meanwhile.
    const forget = forgetting()
    const here = thisPage()
    const form = formOf()
    let recordId: string | undefined
    const isSent = await submitOnce({
      storageKey: `survey/${id}/${businessId}`,
      form,
      async send(data) {
        const { body } = await dispatch('submitDataResearchAction', { api, data })
        recordId = body[0]?.researchRecordId
      },
      // Looks the survey's record up on the server. Its id is noted too, so that goOn can still
      // open the results when send never got an answer.
      async isCounted() {
        const owner = !isNone(businessId) && { businessId }
        recordId = (await read(res.access, { researchQuestionaryId: id, ...owner })).researchRecordId
        return Boolean(recordId)
      },
      failed(failure) {
        showFailure(failure, t('lkh.104026'))
        // Only a refusal of a survey opened with isActivityResearch false closes the page; after
        // other failures the member stays with the answers. The flag comes before going back, or
        // the guard would ask.
        if (isActivityResearch || !isRefusal(failure)) return
        isOver.value = true
        here.back()
      },
    })
    if (!isSent) return
    forget()
    isOver.value = true
    noteElsewhere()
    await goOn(here, recordId)
  }

  /** The lists that the member came from show it as done. */
  function noteElsewhere() {
    commit('SET_RESEARCH_STATUS', { id, status: 1 })
    if (index !== undefined)
      commit('MESSAGE_UPDATE_AGENCY_ROW', {
        tab: 0,
        index,
        id: `${id}-${businessId}`,
        changes: { finishStatus: 1 },
      })
    keepInTab('is_researched', '1')
  }

  async function goOn(here: ReturnType<typeof thisPage>, recordId?: string) {
    // Without a record id there is nothing to open, even if viewing is permitted.
    const showsResults = record.value?.survey.permitViewCount && isActivityResearch && recordId
    await tell({ message: t(showsResults ? 'lkh.client.survey.sentWithResults' : 'lkh.client.survey.sent') })
    if (!showsResults) return here.back()
    const params = { type: 'answer', id: recordId, businessId }
    return here.openWith({ name: 'activity-research', params }, handOver, true)
  }

  onBeforeRouteLeave(to => {
    // Nothing can be lost before the paper is loaded, when it was answered earlier, or once isOver
    // is set.
    const mayLose = record.ready && !record.value!.isAnswered && !isOver.value
    return !mayLose || isLedAway(to) || ask({ message: t('lkh.1073002') })
  })

  return submit
}
