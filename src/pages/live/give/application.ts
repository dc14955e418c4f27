/*
 * Converts between the form of a live application, which holds texts, and the numbers the service
 * works with. `blankResolve` goes from form to service, `processInitForm` from an existing live
 * back to the form. Both rely on the same two lists of choices, whose order gives the numbers.
 */
import type { AppliedLive, LiveApplication } from '@/api/live'
import { vhallSupplier } from '@/api/live'
import { formatTime } from '@/commons/formats/time'
import { t } from '@/commons/texts/i18n'
import { typedText } from '@/commons/texts/typedText'
import { isIOS } from '@/commons/utils/env'
import { emptyFields, type LiveFields } from './liveForm'

/** An application as it is filled in; choices are kept by their words. */
export interface ApplicationForm extends LiveFields {
  lecturerDesc: string
  planNumber: string
  shareScope: string
  liveMode: string
}

/**
 * The place in the list, counted from 1, is what is sent, so a change of order changes the meaning
 * of stored lives. They are functions so that the words follow the language at the time of the
 * call.
 */
export const shareScopeCols = () => [t('lkh.client.live.scopeMembers'), t('lkh.client.live.scopeAll')]
export const liveModeCols = () => [t('lkh.client.live.modeVideo'), t('lkh.client.live.modeSound')]

export const emptyApplication = (): ApplicationForm => ({
  ...emptyFields(),
  lecturerDesc: '',
  planNumber: '',
  shareScope: shareScopeCols()[0]!,
  liveMode: liveModeCols()[0]!,
})

/**
 * Counts from 1; a text that is not in the list gives 0, since `indexOf` gives -1.
 */
const placeIn = (list: string[], text: string) => list.indexOf(text) + 1

/** What is sent of a form: numbers as numbers, choices by their places, and nothing that is empty. */
export function blankResolve(form: Partial<ApplicationForm>): LiveApplication {
  // Safari may not parse `2026-03-05 10:00`, but takes `2026/03/05 10:00`.
  const startTime = form.startTime && (isIOS ? form.startTime.replaceAll('-', '/') : form.startTime)
  const sent: LiveApplication = {
    ...form,
    startTime: startTime ? new Date(startTime).getTime() : undefined,
    estimateDuration: form.estimateDuration ? Number(form.estimateDuration) : undefined,
    planNumber: form.planNumber ? Number(form.planNumber) : undefined,
    shareScope: form.shareScope ? placeIn(shareScopeCols(), form.shareScope) : undefined,
    liveMode: form.liveMode ? placeIn(liveModeCols(), form.liveMode) : undefined,
  }
  // Drops empty texts, `undefined` and `NaN`, but keeps 0: a plan of `'0'` is sent as 0, an empty
  // one is left out.
  return Object.fromEntries(Object.entries(sent).filter(([, value]) => value || value === 0))
}

/** What a live is about, as HTML. */
export const descOf = (live: Partial<AppliedLive>, supplier: number) =>
  (supplier === vhallSupplier ? live.vhallExtendInfo?.desc : undefined) ?? live.genseeDesc ?? ''

/** The form of a live that is to be changed. */
export function processInitForm(live: Partial<AppliedLive>, supplier: number): ApplicationForm {
  const isVhall = supplier === vhallSupplier
  const { liveMode } = live.vhallExtendInfo ?? {}
  // Supplies the first choices where the live's number has no place in the list. A scope of 2
  // reads index 1; a missing one counts as 1.
  const form = emptyApplication()
  return {
    subject: live.subject ?? '',
    cover: live.cover ?? '',
    coverPath: live.coverPath ?? '',
    startTime: formatTime(live.startTime, 'YYYY-MM-DD hh:mm', ''),
    estimateDuration: String(live.estimateDuration ?? ''),
    planNumber: String(live.planNumber ?? ''),
    lecturerDesc: live.lecturerDesc ?? '',
    shareScope: shareScopeCols()[(live.shareScope ?? 1) - 1] ?? form.shareScope,
    desc: typedText(descOf(live, supplier)),
    liveMode: (isVhall && liveModeCols()[(liveMode ?? 1) - 1]) || form.liveMode,
  }
}
