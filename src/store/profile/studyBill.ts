/*
 * Loads the figures, logo and skin of the study bill for a given year. Each action sends the year
 * as the query and returns the response body without touching the state, which has its own
 * mutation.
 */
import { studyBillAPI } from '@/api/profile'
import type { BillSkin, StudyBill } from '@/api/studyBill'
import { defineModule, type Callable } from '../types'
import { reads } from './oneRequest'
import { setsIn } from './sets'

/**
 * Declared outside the module so that `setsIn` can take its type. It starts as an empty object, so
 * readers must expect each field to be missing.
 */
const state = () => ({ studyBillData: {} as Partial<StudyBill> })

/** A member's year of study in numbers. */
const studyBill = defineModule({
  state,
  mutations: { SET_STUDY_bILL_DATA: setsIn<ReturnType<typeof state>>()('studyBillData') },
  actions: {
    getStudyBill: reads<{ year: number }, StudyBill>('get', studyBillAPI.studyBill),
    getLogo: reads<{ year: number }, { logo?: string }>('get', studyBillAPI.logo),
    getBillSkin: reads<{ year: number }, BillSkin>('get', studyBillAPI.billSkin),
  },
})
export default studyBill

declare module '../types' {
  interface Mutations extends Callable<typeof studyBill.mutations> {}
  interface Actions extends Callable<typeof studyBill.actions> {}
}
