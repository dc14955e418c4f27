import type { Platform } from '..'
import {
  positionAPI,
  type PositionBasicInfo,
  type PositionChapter,
  type PositionSection,
} from '../../src/api/position'
import { subjectSectionTypes } from '../../src/api/subject'
import { isFinished } from '../../src/commons/study/finished'
import { positions as names } from '../data/account/personnel'
import { exams } from '../data/exams'
import { spread } from '../data/items'
import type { Member } from '../data/members'
import { courseFiles } from '../data/study/courseFiles'
import { courseItems } from '../data/study/courseItems'
import { subjects } from '../data/study/subjects'
import { standings } from './study/standing'

const chapterNames = ['认识岗位', '核心能力', '持续提升']

/** Each position has a plan of courses, a subject and an exam; how far a member is follows from their study. */
export function positions({ get, data }: Platform) {
  const { courseStatus, subjectStatus, itemStatus } = standings(data)

  function planOf(member: Member, positionId: string): PositionChapter[] {
    const course = (place: number, require: 0 | 1): PositionSection => {
      // The first member's own position asks for what they have begun already.
      const studied = [17, 19, 22, 23, 28, 33]
      const number = positionId === 'position-1' ? studied[place]! : spread(`${positionId} ${place}`, 1, 56)
      const { id, name } = courseItems[number - 1]!
      return { businessId: id, businessType: 1, name, require, finishStatus: courseStatus(member.id, id) }
    }
    const subject = subjects[spread(`${positionId} subject`, 9, 20)]!
    const exam = exams[7]!
    const sections: PositionSection[][] = [
      [course(0, 1), course(1, 1)],
      [course(2, 1), course(3, 1), course(4, 0)],
      [
        course(5, 1),
        {
          businessId: subject.id,
          businessType: 2,
          name: subject.name,
          require: 0,
          finishStatus: subjectStatus(member.id, subject.id),
        },
        {
          businessId: exam.id,
          businessType: 4,
          name: exam.name,
          require: 1,
          finishStatus: itemStatus(member.id, subjectSectionTypes.exam, exam.id),
        },
      ],
    ]
    return sections.map((positionSections, index) => ({
      id: `${positionId}-chapter-${index + 1}`,
      name: chapterNames[index],
      learnSequence: 0,
      positionSections,
    }))
  }

  get(positionAPI.basicInfo, ({ member, query }): PositionBasicInfo => {
    const positionId = query.positionId ?? member.positionId
    const required = planOf(member, positionId)
      .flatMap(({ positionSections = [] }) => positionSections)
      .filter(({ require }) => require)
    return {
      positionId,
      name: names.find(({ id }) => id === positionId)?.name ?? '',
      desc: '能独立完成本岗位的日常工作，遇到问题知道找谁、怎么办。',
      instructionId: courseFiles.pdf.id,
      learnSequence: 0,
      requireTotalCount: required.length,
      requireCompleteCount: required.filter(isFinished).length,
    }
  })
  get(positionAPI.chapterSectionInfo, ({ member, query }) =>
    planOf(member, query.positionId ?? member.positionId),
  )
}
