/*
 * Builds the starting certificate data of a demo platform: certificates already issued, papers
 * that were earned elsewhere, and the layouts they are shown with. Times are stored as offsets in
 * days and turned into milliseconds from one `now`, so the ages of the records stay the same
 * whenever the platform is created. `createCertificates` runs both row builders with that `now`
 * and wraps their results in tables. The awards stand apart as a lookup by course or exam id, and
 * their template ids, like those of the issued rows, point into the template list.
 */
import {
  certificateKinds,
  type Certificate,
  type CertificateKind,
  type CertificateTemplate,
  type ClassCertificate,
  type OutsideCertificate,
  type OutsideCertificateName,
} from '../../../src/api/certificates'
import { Table } from '../../core/table'
import { pastClass } from '../classes'
import { subjects } from '../study/subjects'
import { calendarFrom } from '../training/moments'
import { templates } from './templates'

const day = 24 * 3_600_000

/** A certificate that a member has. */
export interface IssuedCertificate extends Certificate {
  issueTime: number
  memberId: string
  kind: CertificateKind
  /** What it is for. */
  itemId: string
  /** How the member did in a class. */
  inClass?: Pick<ClassCertificate, 'assessment' | 'classStudent' | 'classInfo'>
}

/**
 * Both fields are optional, so an entry may be empty: `course-17` is listed without a template or
 * a period, while `course-22` names template 11 and 730 days.
 */
interface Award {
  templateId?: string
  /** Days for which the certificate is valid. */
  validFor?: number
}

/** Courses and exams that end with a certificate. */
export const awards: Record<string, Award> = {
  'course-17': {},
  'course-19': { templateId: '11' },
  'course-22': { templateId: '11', validFor: 730 },
  'course-23': { templateId: '11' },
  'course-31': { templateId: '4' },
  'course-48': { templateId: '4', validFor: 365 },
  'course-55': { templateId: '11' },
  'exam-01': { templateId: '12', validFor: 365 },
  'exam-08': { templateId: '5', validFor: 365 },
}

export type OutsideRecord = OutsideCertificate & { memberId: string }

/**
 * Rows carry an age in place of a time. The last step adds the owner, a position-based id and the
 * issue time.
 */
const issued = (now: number): IssuedCertificate[] => {
  const at = calendarFrom(now)
  // One number fills the attended, completed and required counts, so the required part comes out
  // complete. For 12 that gives 12 of 12, a `studyTime` of 12 * 5400 = 64800 and a `courseHour` of
  // 2400.
  const inClass = (sumNum: number, assessment: number): IssuedCertificate['inClass'] => ({
    assessment,
    classStudent: {
      isReport: 2,
      signedInNum: sumNum,
      obligatoryCompleteNum: sumNum,
      obligatorySumNum: sumNum,
      electiveCompleteNum: 1,
      electiveSumNum: 2,
      graduateStatus: 2,
      checkScore: 9150,
      studyTime: sumNum * 5400,
    },
    classInfo: {
      courseHour: sumNum * 200,
      credit: 300,
      startTime: at([-120, 9]),
      endTime: at([-60, 18]),
    },
  })
  const rows: (Omit<IssuedCertificate, 'id' | 'memberId' | 'issueTime'> & { daysAgo: number })[] = [
    {
      kind: certificateKinds.class,
      itemId: pastClass.id,
      name: pastClass.name,
      templateId: '13',
      daysAgo: 58,
      inClass: inClass(12, 2),
    },
    {
      kind: certificateKinds.class,
      itemId: 'class-before',
      name: '项目管理基础班',
      templateId: '6',
      daysAgo: 59,
      inClass: inClass(6, 1),
    },
    {
      kind: certificateKinds.subject,
      itemId: subjects[21]!.id,
      name: subjects[21]!.name,
      templateId: '11',
      daysAgo: 314,
    },
    {
      kind: certificateKinds.position,
      itemId: 'position-3',
      name: '视觉设计师',
      templateId: '14',
      daysAgo: 313,
    },
  ]
  // `daysAgo` is taken out before the spread, so it doesn't end up in the stored record. Ids
  // follow the position, so a row put in the middle renames those after it.
  return rows.map(({ daysAgo, ...row }, index) => ({
    ...row,
    id: `certificate-before-${index}`,
    memberId: 'member-01',
    issueTime: now - daysAgo * day,
  }))
}

/**
 * Level and type ids are made from their labels, so equal labels share an id: the first and the
 * fifth entry both get `level-中级`.
 */
const names: OutsideCertificateName[] = [
  ['注册安全工程师', '中级', '职业资格'],
  ['项目管理专业人士', '高级', '职业资格'],
  ['企业人力资源管理师', '三级', '技能等级'],
  ['电工作业操作证', '初级', '技能等级'],
  ['英语口译证书', '中级', '其他'],
  ['急救员证', '初级', '其他'],
].map(([name, levelName, typeName], index) => ({
  id: `outside-name-${index + 1}`,
  name: name!,
  levelName: levelName!,
  levelId: `level-${levelName}`,
  typeName: typeName!,
  typeId: `type-${typeName}`,
}))

const outside = (now: number): OutsideRecord[] => {
  // The first number is a zero-based place in `names`, so 3 leads to `outside-name-4`. A row
  // without its last number doesn't expire, and a negative one, such as -12, ran out that many
  // days ago.
  const rows: [name: number, issuer: string, status: number, auditStatus: number, expiresIn?: number][] = [
    [0, '应急管理部', 1, 1, 20],
    [1, '项目管理协会', 1, 0, 900],
    [3, '市应急管理局', 1, 2, 400],
    [4, '翻译协会', 0, 0],
    [5, '红十字会', 2, 1, -12],
  ]
  // The code's year and the issue time use the same offset and must change together. The third
  // row, index 2, lies 500 + 80 = 580 days back and its code ends in 1074.
  return rows.map(([name, organizationName, status, auditStatus, expiresIn], index) => ({
    id: `outside-before-${index + 1}`,
    memberId: 'member-01',
    outsideCertificateManagerId: names[name]!.id,
    code: `${new Date(now - (500 + index * 40) * day).getFullYear()}-${1000 + index * 37}`,
    organizationName,
    issueTime: now - (500 + index * 40) * day,
    expirationType: expiresIn === undefined ? 1 : 0,
    expirationTime: expiresIn === undefined ? '' : now + expiresIn * day,
    coverId: '',
    coverPath: '/media/certificates/outside.svg',
    status,
    auditStatus,
  }))
}

/** Who has which certificate, how they look, and what members handed in; fresh for each platform. */
export function createCertificates(now = Date.now()) {
  return {
    templates: new Table<CertificateTemplate>('certificate-template', templates),
    issued: new Table<IssuedCertificate>('certificate', issued(now)),
    outside: new Table<OutsideRecord>('outside', outside(now)),
    names,
  }
}
