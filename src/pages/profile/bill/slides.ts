import type { StudyBill } from '@/api/studyBill'

/** What every slide of the bill knows. */
export interface SlideProps {
  /** Set for skin one, whose parts come in one after the other; skin two is plain. */
  skinNum?: boolean
  /** Inside WeChat, which has a bar of its own. */
  isShow?: boolean
  needYear: number
  /** It is the slide on the screen. */
  isReached?: boolean
}
export interface BillSlideProps extends SlideProps {
  personInfo: StudyBill
}

/** Of the whole year. */
export const hoursOf = ({ studyMonthJson = [] }: StudyBill) =>
  Math.round(10 * studyMonthJson.reduce((sum, hours) => sum + hours, 0)) / 10
