/*
 * Issues certificates for finished courses and passed exams, and serves them as lists and as the
 * details printed on each kind. Nothing is issued at the moment of passing: a list request first
 * runs issueDue, which compares the awards with what the member has done and stores what is due.
 * The detail routes only read stored rows, so they find a certificate once issueDue has put it
 * there. They share own to pick the member's certificate and issuedTo for the common fields.
 */
import type { Platform, PlatformData } from '../../types'
import {
  certificateAPI,
  certificateKinds,
  type CertificateKind,
  type ClassCertificate,
  type CourseCertificate,
  type ExamCertificate,
  type PositionCertificate,
} from '../../../src/api/certificates'
import { pageOf, type Exchange } from '../../core/exchange'
import { awards, type IssuedCertificate } from '../../data/certificates'
import { spread } from '../../data/items'
import type { Member } from '../../data/members'
import { isMarked } from '../exams/marking'
import { earnings } from '../study/earnings'
import { standings } from '../study/standing'

/**
 * A day in milliseconds, 86,400,000, the unit of the stored times.
 */
const day = 24 * 3_600_000

/** Gives members the certificates that they have earned by now: everything that tells of certificates asks this first. */
export function certificateOffice(data: PlatformData) {
  const { study, exams, certificates } = data
  const { finishedCourses } = earnings(data)

  /** When a member finished something that ends with a certificate. */
  function finishedAt(member: Member, itemId: string): number | undefined {
    // An id found among the courses is judged by study; any other id must be an exam, or require
    // is left to deal with it.
    if (study.courses.find(itemId))
      return finishedCourses(member.id).find(({ course }) => course.id === itemId)?.time
    // Attempts hold their score in hundredths of a point: a pass score of 60 is compared with
    // 6000. Attempts that are not marked yet do not count.
    const passScore = exams.exams.require(itemId).passScore * 100
    return exams.attempts
      .where({ memberId: member.id, examId: itemId })
      .find(attempt => isMarked(attempt) && (attempt.score ?? 0) >= passScore)?.submitTime
  }

  return function issueDue(member: Member) {
    for (const [itemId, { templateId, validFor }] of Object.entries(awards)) {
      const issueTime = finishedAt(member, itemId)
      // No time means that the item is not finished or passed, so nothing is issued for it.
      if (!issueTime) continue
      const course = study.courses.find(itemId)
      // This runs at every list request, so the row is tied to the pair of member and item.
      // Validity is counted in days from the issue: with validFor 30 it ends 30 × 86,400,000 ms
      // later, and without validFor no end is worked out.
      certificates.issued.once(
        { memberId: member.id, itemId },
        {
          memberId: member.id,
          itemId,
          kind: course ? certificateKinds.course : certificateKinds.exam,
          name: (course ?? exams.exams.require(itemId)).name,
          templateId,
          issueTime,
          effectiveTime: validFor && issueTime + validFor * day,
        },
      )
    }
  }
}

/** Certificates of what members have finished and passed. */
export function issuedCertificates({ get, data }: Platform) {
  const { study, exams, certificates } = data
  const { studyTimes } = standings(data)
  const issueDue = certificateOffice(data)

  // Builds the handler for one kind of certificate; without a kind the filter is left out and all
  // the member's certificates are listed.
  const list =
    (kind?: CertificateKind) =>
    ({ member, query }: Exchange) => {
      // Must come before the table is read, or something just finished would be absent from this
      // reply.
      issueDue(member)
      const own = certificates.issued
        .where({ memberId: member.id, ...(kind && { kind }) })
        .sort((one, other) => other.issueTime - one.issueTime)
      return pageOf(own, query)
    }
  get(certificateAPI.allCert, list())
  get(certificateAPI.courseCertlist, list(certificateKinds.course))
  get(certificateAPI.subjectCertlist, list(certificateKinds.subject))
  get(certificateAPI.classCertlist, list(certificateKinds.class))
  get(certificateAPI.examCertlist, list(certificateKinds.exam))
  get(certificateAPI.positionCertlist, list(certificateKinds.position))

  // The ids come joined by commas: "a,b" gives those two templates in the table's order, and ids
  // without a template are left out.
  get(certificateAPI.names, ({ query }) =>
    certificates.templates.all().filter(({ id }) => query.ids!.split(',').includes(id)),
  )
  get(certificateAPI.template, ({ params }) => certificates.templates.require(params.id))

  // The id comes from the path or else from the query. Filtering by member as well keeps other
  // members' certificates out; without a match, require gets no id and decides how the request
  // fails.
  const own = ({ member, query, params }: Exchange) =>
    certificates.issued.where({ memberId: member.id, id: params.id ?? query.id })[0] ??
    certificates.issued.require(undefined)

  // The number is not stored but built at each request from the year of issue and the
  // certificate's id, so both must stay unchanged for it to stay the same.
  const issuedTo = (
    { fullName, name, portrait }: Member,
    { id, issueTime, effectiveTime }: IssuedCertificate,
  ) => ({
    fullName,
    username: name,
    headPortrait: portrait,
    num: `BL-${new Date(issueTime).getFullYear()}-${spread(id, 1000, 9999)}`,
    issueTime,
    effectiveTime,
  })
  const academy = (member: Member) => data.organizations.require(member.companyId).name

  function ofCourse(exchange: Exchange): CourseCertificate {
    const certificate = own(exchange)
    const { member } = exchange
    const studied = study.days.where({ memberId: member.id, courseId: certificate.itemId })
    // Courses and subjects share this handler. A subject's time comes from studyTimes, or 0 where
    // the member has none; a course's is the sum of its study days, so 600 and 900 seconds give
    // 1500.
    return {
      ...issuedTo(member, certificate),
      courseName: certificate.name,
      organizationName: academy(member),
      finishTime: certificate.issueTime,
      studyTotalTime: study.subjects.find(certificate.itemId)
        ? (studyTimes(certificate.itemId).get(member.id) ?? 0)
        : studied.reduce((sum, { seconds }) => sum + seconds, 0),
    }
  }
  get(certificateAPI.courseCertificate, ofCourse)
  get(certificateAPI.subjectCertificate, ofCourse)
  get(certificateAPI.classCertificate, (exchange): ClassCertificate => {
    const certificate = own(exchange)
    return {
      ...issuedTo(exchange.member, certificate),
      className: certificate.name,
      organizationName: academy(exchange.member),
      ...certificate.inClass,
    }
  })

  function general(exchange: Exchange): PositionCertificate {
    const { member } = exchange
    // This names the member's own organization, while academy names the company.
    const organization = { name: data.organizations.require(member.organizationId).name }
    return {
      ...issuedTo(member, own(exchange)),
      member: { fullName: member.fullName, name: member.name, organization },
    }
  }
  get(certificateAPI.positionCertificate, general)
  get(certificateAPI.examCertificate, (exchange): ExamCertificate => {
    const { itemId } = own(exchange)
    const marks = exams.attempts
      .where({ memberId: exchange.member.id, examId: itemId })
      .map(({ score }) => score ?? 0)
    const score = Math.max(...marks)
    // With a pass score of 60, 9000 gives a rate of 1.5 and level 3, 7200 gives 1.2 and level 2,
    // and 6600 gives 1.1 and level 1. The lower bound of 1 avoids dividing by zero when the pass
    // score is 0.
    const rate = score / Math.max(1, exams.exams.require(itemId).passScore * 100)
    return {
      ...general(exchange),
      score,
      scoreLevel: rate >= 1.5 ? 3 : rate >= 1.2 ? 2 : 1,
      exam: { organizationName: academy(exchange.member) },
    }
  })
  get(certificateAPI.myCertificateDetail, own)
}
