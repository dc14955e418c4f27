import { service, type Path } from './service'

/** Texts that go out with shared items, and how often items are shared. */
export const shareAPI = service({
  templates: 'system/share-template/front' as Path<ShareTemplate[]>,
  shareCount: 'course-study/share-count/front' as Path<never, void>,
  researchShareCount: 'exam/research/front/share-count' as Path<never, void>,
})

/** A text of the company: "weibo" goes out with a Weibo share, "bar" stands in a post of the Q&A community. */
export interface ShareTemplate {
  code: string
  content: string
}

/** Where a shared course or subject went. */
export const shareTargets = { qq: 0, weibo: 1, moments: 3, friends: 4 } as const

export interface ShareCount {
  courseId: string
  /** 0 a course, 2 a subject. */
  businessType: 0 | 2
  target: (typeof shareTargets)[keyof typeof shareTargets]
  /** 1: this client. */
  clientType: 1
}
