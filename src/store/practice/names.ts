import type { PracticeSource } from '@/api/practice'

/** The names of the pages on which a practice starts. The service uses them to know what is practised. */
export const practicePages: Record<PracticeSource, string> = {
  list: 'exam-practice',
  wrong: 'exam-practice-wrong',
}
