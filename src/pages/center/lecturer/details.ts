/*
 * Tells for each figure of a lecturer's dashboard which list stands behind it and how its rows
 * read as cards. An entry of detailKinds joins a title, the call that fetches a page of rows, and
 * a function that turns one row into finished texts, so a page can show a list without knowing its
 * fields. isDetailKind checks a text against that table before it is used as a key, and
 * courseFacts makes the counters of online courses, with a choice of which to show.
 */
import {
  isTaughtLive,
  type LecturerCourseStats,
  type LecturerFigures,
  type TeachingDetail,
} from '@/api/lecturer'
import type { Page } from '@/api/records'
import { amountText, exactAmountText } from '@/commons/formats/amounts'
import { dateMinute } from '@/commons/formats/time'
import { captioned, t } from '@/commons/texts/i18n'
import {
  lecturerBudgetDetailApi,
  lecturerCourseDetailApi,
  lecturerCourseNumApi,
  lecturerFtfDetailApi,
  lecturerGenseeInfoApi,
  lecturerSatisfactionDetailApi,
  lecturerTeachingDetailApi,
} from '@/store/teaching/lecturer'
import { courseScore, teachingTimeText, typeText } from './teachingTexts'

/** How a row behind a figure reads: its title, its facts, and the line below them. */
export interface DetailCard {
  title: string
  /**
   * Shown in the order given; a card may have one fact or several.
   */
  facts: string[]
  footer: string
  /** Beside the footer, in the theme's colour. */
  mark?: string
  /** Beside the footer, of a hundred. */
  satisfaction?: string
}
interface Kind<T> {
  title: string
  /**
   * Answers with one page of rows, so the query has to say which page and how many.
   */
  read(query: object): Promise<Page<T>>
  card(row: T): DetailCard
}
/**
 * Ties the call and the card to one row type, so each card is checked against the rows of its own
 * call. The result is Kind<any>, because rows differ from entry to entry and the table has to hold
 * them all.
 */
const kind = <T>(title: string, read: Kind<T>['read'], card: Kind<T>['card']): Kind<any> => ({
  title,
  read,
  card,
})

/**
 * Only adds the unit and converts nothing. The lessons pass their cost as it comes, while the
 * budget and face-to-face lists put theirs through amountText first; mixing these up would show a
 * wrong amount.
 */
const yuan = (amount: string | number) => `${amount}${t('lkh.common.property.110402')}`
const periodText = ({ startTime, endTime }: TeachingDetail) =>
  captioned('lkh.train.110409', `${dateMinute(startTime)}-${dateMinute(endTime)}`)
/**
 * An empty name reads "-" just like a missing one.
 */
const classText = ({ className }: TeachingDetail) => captioned('lkh.train.face.releclass', className || '-')
/**
 * Only undefined reads "-"; a satisfaction of 0 is a value and is formatted. The list of lessons
 * does not use this and shows its number as it comes, or 0.
 */
const satisfactionText = ({ satisfaction }: TeachingDetail) =>
  satisfaction === undefined ? '-' : exactAmountText(satisfaction)

/** What is behind each figure of the dashboard. Each list has units of its own. */
export const detailKinds: Record<keyof LecturerFigures, Kind<any>> = {
  teachingTime: kind('lkh.103025', lecturerTeachingDetailApi, row => ({
    title: row.businessName || '-',
    facts: [typeText(row.businessType), captioned('lkh.train.110408', teachingTimeText(row.teachingTime))],
    footer: captioned('lkh.common.112701', dateMinute(row.endTime)),
  })),
  courseNum: kind('lkh.client.teaching.lessons', lecturerCourseNumApi, row => ({
    title: row.businessName || '-',
    facts: [
      typeText(row.businessType),
      ...(row.businessType && isTaughtLive(row.businessType)
        ? [captioned('lkh.exam.participantcount', String(row.attendNumber || 0))]
        : [
            captioned('lkh.train.110406', yuan(row.cost || 0)),
            captioned('lkh.train.110404', String(row.satisfaction || 0)),
          ]),
    ],
    footer: periodText(row),
  })),
  budget: kind('lkh.train.110406', lecturerBudgetDetailApi, row => ({
    title: row.businessName || '-',
    facts: [classText(row)],
    footer: captioned('lkh.train.110411', dateMinute(row.endTime)),
    mark: captioned('lkh.train.110406', yuan(amountText(row.cost))),
  })),
  satisfaction: kind('lkh.103020', lecturerSatisfactionDetailApi, row => ({
    title: row.courseName || '-',
    facts: [classText(row)],
    footer: captioned('lkh.train.110411', dateMinute(row.endTime)),
    satisfaction: satisfactionText(row),
  })),
  genseeNum: kind('lkh.common.property.resourcetype.06', lecturerGenseeInfoApi, row => ({
    title: row.businessName || '-',
    facts: [captioned('lkh.exam.participantcount', `${row.joinNum ?? ''}${t('lkh.common.property.110403')}`)],
    footer: periodText(row),
  })),
  ftfNum: kind('lkh.train.110401', lecturerFtfDetailApi, row => ({
    title: row.businessName || '-',
    facts: [
      captioned('lkh.train.110406', yuan(amountText(row.cost))),
      captioned('lkh.train.110404', satisfactionText(row)),
    ],
    footer: periodText(row),
  })),
  onlineNum: kind('lkh.authorization.type.05', lecturerCourseDetailApi, row => ({
    title: row.name || '-',
    facts: courseFacts(row, { studyCount: true, courseCollects: true, courseScore: true }),
    footer: captioned('lkh.common.property.time.02', dateMinute(row.shelveTime)),
  })),
}
/**
 * Goes by the table itself, so a new figure needs no second list of names here.
 */
export const isDetailKind = (text: string): text is keyof LecturerFigures => text in detailKinds

/** The counters of an online course; the raters are always there. */
export function courseFacts(
  course: LecturerCourseStats,
  shown: { studyCount?: unknown; courseCollects?: unknown; courseScore?: unknown },
): string[] {
  // Missing counts read as 0. The average has no such default and goes to courseScore as it is,
  // which has to deal with a course that nobody rated.
  const { studyCount = 0, collectionCount = 0, avgScore, scoreMemberCount = 0 } = course
  // With studyCount alone switched on, two facts are left: that counter and the number of raters.
  // The list of online courses switches on all three and gets four.
  return [
    ...(shown.studyCount ? [`${studyCount}${t('lkh.102387')}`] : []),
    ...(shown.courseCollects ? [`${collectionCount}${t('lkh.102388')}`] : []),
    ...(shown.courseScore ? [`${t('lkh.common.property.110504')}${courseScore(avgScore)}`] : []),
    `${scoreMemberCount}${t('lkh.102389')}`,
  ]
}
