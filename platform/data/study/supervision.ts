import type { SectionChecks, SuperviseConfig } from '../../../src/api/supervise'
import { Table } from '../../core/table'

/** How a supervised subject checks who studies. All kinds of check come within the first minute of a film. */
export const supervisedSubjects: Record<string, SuperviseConfig> = {
  'subject-15': {
    videoOnHook: 1,
    videoStartFace: 1,
    videoPlayRecord: 1,
    triggerType: 0,
    triggerValue: 2,
    recordVideoTime: 5,
    studyHourLimit: 28_800,
  },
}

/** The second at which the checks of each section fall due. */
export const checkPlaces = { config: [20, 50], videoStartPoint: 35 }

/** What the supervision service keeps of a member's study of one section. */
export interface SupervisedSection extends Required<
  Pick<SectionChecks, 'codeTimes' | 'faceTimes' | 'hasFaceRecord'>
> {
  id: string
  memberId: string
  subjectId: string
  sectionId: string
  studyTotalTime: number
  /** Seconds of the ordinary study log that are in the total already. */
  reported: number
  finishStatus: 0 | 1 | 2
}

export const createSupervision = () => ({
  sections: new Table<SupervisedSection>('supervised'),
  /** Study under supervision, open until it is ended. */
  logs: new Table<{ id: string; sectionProgressId: string; isOpen: boolean }>('supervise-log'),
  /** Questions that wait for an answer: codes to type, faces to show. */
  questions: new Map<string, string>(),
  /** How the next request of a kind is refused, as `/demo/supervision` sets it. */
  verdicts: new Map<string, { returnCode: string; returnMsg: string }>(),
})
