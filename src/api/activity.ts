import { service } from './service'

/** Exams, surveys, games and competitions. */
export const activityAPI = {
  /** Pictures of the member's face during an exam. */
  face: service({
    collect: 'exam/face/front/collect',
    pauseExam: 'exam/face/front/pause-exam',
    /** A member's first photo, with which later ones are compared. */
    register: 'exam/face/front/register',
  }),
}
