import type { PracticeSource } from '@/api/practice'

/** The pages on which a practice begins. The service knows by them what is practised. */
export const practicePages: Record<PracticeSource, string> = {
  list: 'exam-practice',
  wrong: 'exam-practice-wrong',
}
