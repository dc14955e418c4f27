import type { Page } from './records'
import { service, type Ours, type Path } from './service'

/** Certificates that the platform issues. Paths of single records take "/" and an id behind them. */
export const certificateAPI = service({
  allCert: 'system/certificate/front/all' as Path<Page<Certificate>>,
  courseCertlist: 'system/certificate/front/courses' as Path<Page<Certificate>>,
  subjectCertlist: 'system/certificate/front/subjects' as Path<Page<Certificate>>,
  classCertlist: 'system/certificate/front/classes' as Path<Page<Certificate>>,
  examCertlist: 'system/certificate/front/exams' as Path<Page<Certificate>>,
  positionCertlist: 'system/certificate/front/positions' as Path<Page<Certificate>>,
  names: 'system/certificate-template/front/names' as Path<{ id: string; type: CertificateKind }[]>,
  template: 'system/certificate-template/front/detail/:id' as Path<CertificateTemplate>,
  courseCertificate: 'system/certificate/front/course/:id' as Path<CourseCertificate>,
  subjectCertificate: 'system/certificate/front/subject/:id' as Path<CourseCertificate>,
  classCertificate: 'system/certificate/front/class/:id' as Path<ClassCertificate>,
  examCertificate: 'system/certificate/front/exam/:id' as Path<ExamCertificate>,
  positionCertificate: 'system/certificate/front/position/:id' as Path<PositionCertificate>,
  myCertificateDetail: 'system/certificate/front/detail' as Path<Certificate>,
})

/** Certificates of other bodies, which members hand in. Paths of single records take "/" and an id behind them. */
export const outsideCertificateAPI = service({
  save: 'system/outside-certificate-member-front' as Path<never, void>,
  saved: 'system/outside-certificate-member-front/:id' as Path<OutsideCertificate, void>,
  status: 'system/outside-certificate-member-front/status' as Path<never, { result: boolean }>,
  names: 'system/outside-certificate-manager-front/names' as Path<OutsideCertificateName[]>,
})

/** What a certificate is for. 8 is an exam, too. */
export const certificateKinds = {
  course: 1,
  subject: 2,
  class: 3,
  exam: 4,
  position: 5,
  practiceExam: 8,
} as const
export type CertificateKind = (typeof certificateKinds)[keyof typeof certificateKinds]

/** A row of the member's certificates. */
export interface Certificate extends Ours<{ issueTime: number }> {
  id: string
  /** Without one it has the default template. */
  templateId?: string | null
  name: string
  /** The end of its validity; none for a permanent one. */
  effectiveTime?: number
  /** A finished picture of it. */
  imgPath?: string
}

/** A value that the template's author may place. */
export interface CertificateParam {
  paramKey: string
  /** The placeholder: a number between braces. */
  paramCode: string
  /** The word that stands for the value in the designed text. */
  paramName: string
  paramExamples: string
}

/** A box of an element-list template. Sizes are pixels of the template. */
export interface CertificateElement {
  type: string
  control: {
    left: number
    top: number
    width: number
    height: number
    /** The value that a picture box shows; else it shows `file`. */
    paramCode?: string
    file?: string
    /** The styles of a text box. */
    [style: string]: string | number | undefined
  }
  /** HTML. */
  text: string
}

export interface CertificateTemplate {
  id: string
  name: string
  /** The background. */
  cover: string
  type: CertificateKind
  /** 1: landscape. */
  styleType: number
  configList: CertificateParam[]
  /** Set for element-list templates. */
  newFlag?: 1
  /** Their boxes as JSON text; the markup of the others. */
  htmlCode?: string
}

interface Issued {
  /** The certificate's number. */
  num: string
  issueTime?: number
  effectiveTime?: number
  headPortrait?: string
  /** The holder's account. */
  username?: string
}

export interface CourseCertificate extends Issued {
  fullName: string
  courseName: string
  organizationName: string
  finishTime?: number
  auditTime?: number
  /** Seconds. */
  studyTotalTime?: number
}

export interface ClassCertificate
  extends
    Issued,
    Ours<{
      classStudent: {
        /** 1: has not arrived. */
        isReport: number
        signedInNum?: number
        obligatoryCompleteNum: number
        obligatorySumNum: number
        electiveCompleteNum: number
        electiveSumNum: number
        /** 1: has not completed the class. */
        graduateStatus: number
        /** Times 100. */
        checkScore?: number
        /** Seconds. */
        studyTime: number
      }
      /** Class hours and credits come times 100. */
      classInfo: { courseHour?: number; credit?: number; startTime: number; endTime: number }
    }> {
  fullName: string
  className: string
  organizationName: string
  /** 1 passed, 2 excellent. */
  assessment?: number
}

export interface ExamCertificate extends Issued {
  member: { fullName: string; name: string; organization?: { name: string } }
  createTime?: number
  /** 0 passed to 3 excellent. */
  scoreLevel?: number
  /** Times 100. */
  score?: number
  exam?: { organizationName?: string }
}
export type PositionCertificate = Omit<ExamCertificate, 'scoreLevel' | 'score' | 'exam'>

/** A certificate of another body. */
export interface OutsideCertificate {
  id: string
  outsideCertificateManagerId: string
  /** Its name, as the company's list has it. */
  certificateMangerName?: string
  code: string
  /** Who issued it. */
  organizationName: string
  issueTime: number
  /** 0: it expires. */
  expirationType: number
  expirationTime?: number | ''
  coverId: string
  coverPath: string
  /** 0 a draft, 1 handed in, 2 expired. */
  status: number
  /** 0 waits, 1 approved, 2 refused. */
  auditStatus: number
  memberId?: string
  organizationId?: string
  member?: { id: string; fullName: string }
  organization?: { id: string; name: string }
  levelName?: string
  levelId?: string
  typeName?: string
  typeId?: string
}

/** A certificate that members may hand in. */
export interface OutsideCertificateName {
  id: string
  name: string
  levelName: string
  levelId: string
  typeName: string
  typeId: string
}
