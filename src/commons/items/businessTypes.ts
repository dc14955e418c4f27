import { openItem, type ItemKind, type ItemPayloads } from './openItem'

/*
 * The platform has many different numberings of its items, and calls each of them "business type": 4 is a live class in a
 * launch link, a survey in a scanned code and a subject in a report. Each numbering has its own table and type here.
 */

/** An item kind, and other values that the number implies. */
type Target = ItemKind | { [K in ItemKind]: { kind: K } & Partial<ItemPayloads[K]> }[ItemKind]
type Numbering = Readonly<Record<number, Target>>

/** Launch links, share links and shared items. Only shared items have 5 and 7. */
export const launchLinkItems = {
  1: 'course',
  2: 'subject',
  3: { kind: 'knowledge', auditStatus: 1 },
  4: 'live',
  6: 'survey',
  8: { kind: 'question', type: 8 },
  9: { kind: 'question', type: 9 },
  10: { kind: 'question', type: 10 },
  11: { kind: 'question', type: 11 },
  12: { kind: 'live', newliveType: 12 },
  14: 'article',
} as const satisfies Numbering
export type ShareType = keyof typeof launchLinkItems | 5 | 7

/** Items in share posts of the Q&A community. */
export const askShareItems = {
  1: 'course',
  3: 'knowledge',
  4: 'class',
  5: 'survey',
  7: 'exam',
  8: 'subject',
  9: { kind: 'live', newliveType: 9 },
  10: { kind: 'live', newliveType: 10 },
  14: 'article',
} as const satisfies Numbering
export type AskShareType = keyof typeof askShareItems

export const askShareTypes: Partial<Record<ShareType, AskShareType>> = {
  1: 1,
  2: 8,
  3: 3,
  4: 9,
  6: 5,
  7: 10,
  14: 14,
}

/**
 * Types of Q&A posts (1 question, 2 article, 3 share post, 4 answer), as likes, follows and shares number them. Reports
 * use the same number; a reply to an answer is liked as 2.
 */
export const askPostTypes = {
  1: { like: 4, follow: 3, share: 9 },
  2: { like: 3, follow: 4, share: 10 },
  3: { like: 5, follow: 5, share: 11 },
  4: { like: 1, follow: 3, share: 8 },
} as const

/** Courses and subjects are the only items whose shares are counted by type. */
export type ShareCountType = 0 | 2
export const shareCountTypes: Partial<Record<ShareType, ShareCountType>> = { 1: 0, 2: 2 }

/** Comments: 1 course, 2 subject, 4 class discussion, 6 mall goods, 7 Q&A post. */
export type CommentType = 1 | 2 | 3 | 4 | 6 | 7 | 8 | 9
export type ReportType = 2 | 3 | 4 | 5 | 6 | 8 | 9
export const reportTypes: Partial<Record<CommentType, ReportType>> = {
  1: 3,
  2: 4,
  3: 2,
  4: 5,
  6: 6,
  8: 8,
  9: 9,
}

/** Scanned addresses. 7 and 10 are lottery codes, 8 is a class sign-in and 9 an arrival: these open no item. */
export const scanLinkItems = {
  1: 'course',
  2: 'subject',
  3: { kind: 'exam', from: 'qrcode' },
  4: 'survey',
  5: 'live',
  6: 'class',
  11: 'knowledge',
  12: { kind: 'question', type: 2 },
  13: { kind: 'question', type: 3 },
  14: { kind: 'answer', type: 2 },
  15: 'liveIntroduction',
  16: 'article',
  17: 'branchLearning',
} as const satisfies Numbering

/** Scanned records. 6 is a class sign-in or arrival and 7 a lottery code: these open no item. */
export const scanRecordItems = {
  0: 'course',
  1: 'subject',
  2: { kind: 'exam', from: 'qrcode' },
  3: { kind: 'live', newliveType: 3 },
  4: 'survey',
  5: 'class',
  15: { kind: 'live', newliveType: 7 },
} as const satisfies Numbering

/** Links of banners, adverts and messages, and study tasks. 9 is an assessment, which opens inside its class. */
export const linkItems = {
  1: 'course',
  2: 'subject',
  3: 'exam',
  4: 'survey',
  5: { kind: 'class', isMember: true },
  6: { kind: 'live', newliveType: 6 },
  7: 'exam',
  8: 'learningPackage',
  12: { kind: 'live', newliveType: 12 },
  13: 'learningPackage',
} as const satisfies Numbering
export type LinkType = keyof typeof linkItems

/** Items of a learning package. */
export const packageItems = { 1: 'course', 2: 'subject', 4: 'homework' } as const satisfies Numbering

/** Items of notices. 10 is opened by its address. 11 is an approval; the address says of which kind. */
export const noticeItems = {
  1: 'course',
  2: 'subject',
  3: 'exam',
  4: 'survey',
  5: { kind: 'class', isMember: true },
  6: { kind: 'live', newliveType: 6 },
  7: 'exam',
  9: 'survey',
  13: 'learningPackage',
} as const satisfies Numbering
export const noticeTypes = { address: 10, approval: 11 } as const
export const approvalTypes = { course: 1, gensee: 2, live: 3 } as const

/** Tasks of a training class. Face-to-face lessons, surveys and homework open inside the class. */
export const classTaskItems = {
  1: { kind: 'exam', from: 'train' },
  4: { kind: 'live', type: 5 },
  7: { kind: 'exam', from: 'train' },
  8: { kind: 'course', type: 5 },
  10: { kind: 'live', type: 5, newliveType: 10 },
} as const satisfies Numbering

/** Sections of a position's plan. */
export const planItems = {
  1: { kind: 'course', entrance: 14 },
  2: 'subject',
  3: 'homework',
  4: 'exam',
} as const satisfies Numbering

/** Items linked from a live class. 1 is a survey and 2 one about a course; both are answered for the live class. */
export const liveLinkItems = { 0: 'exam', 3: 'course' } as const satisfies Numbering

/** `cateid` of the recommendation feed; all other categories are goods of the points mall. */
export const feedItems = {
  1: 'course',
  2: 'subject',
  3: 'live',
  4: 'knowledge',
  5: 'competition',
  6: 'exam',
  7: 'survey',
  8: 'class',
  9: 'question',
  10: 'learningPackage',
  11: 'article',
} as const satisfies Numbering

/** `resourceType` of recommended resources. */
export const resourceItems = {
  1: 'course',
  2: 'subject',
  3: { kind: 'exam', toBasic: true },
  4: 'class',
  5: 'survey',
  6: { kind: 'live', newliveType: 'company' },
} as const satisfies Numbering

/** Sources of activity lists on a sub-site's pages: 2 and 3 are its two kinds of classes. */
export const siteActivityItems = {
  1: { kind: 'exam', toBasic: true },
  2: 'class',
  3: 'class',
  4: { kind: 'live', newliveType: 'company' },
  5: 'survey',
} as const satisfies Numbering

/** `dataType` of the items of configured home blocks. */
export const blockItems = {
  1: 'class',
  2: { kind: 'live', newliveType: 2 },
  3: { kind: 'exam', toBasic: true },
  4: 'survey',
  6: { kind: 'outside', isOutSubject: 1, subjectType: 3 },
  7: { kind: 'live', newliveType: 7 },
  8: 'class',
  9: 'course',
  10: 'subject',
} as const satisfies Numbering

/** Items in the member's collection. */
export const collectedItems = {
  1: { kind: 'course', entrance: 15 },
  2: 'subject',
  5: { kind: 'live', newliveType: 5 },
  7: 'knowledge',
} as const satisfies Numbering

/** `dataType` of the activity centre. */
export const activityItems = {
  0: { kind: 'live', newliveType: 0 },
  1: 'class',
  2: 'exam',
  3: 'survey',
  4: { kind: 'outside', isOutSubject: 1 },
  7: { kind: 'live', newliveType: 7 },
} as const satisfies Numbering

/** The member's own activities in the activity centre. */
export const ownActivityItems = {
  1: { kind: 'exam', isProfile: true, meActivity: true },
  2: { kind: 'outside', isOutSubject: 1 },
  3: { kind: 'survey', meActivity: true },
  4: 'class',
  5: { kind: 'live', newliveType: 5 },
  7: { kind: 'live', newliveType: 7, activityType: 11 },
} as const satisfies Numbering

/** Links of banners in the activity centre. */
export const activityBannerItems = {
  1: 'class',
  2: { kind: 'live', newliveType: 2 },
  3: 'exam',
  4: 'survey',
  6: { kind: 'outside', isOutSubject: 1, subjectType: 3 },
  7: { kind: 'live', newliveType: 7 },
  12: 'class',
} as const satisfies Numbering

/** The kind for a number or numeric text. 0 is a valid number, an empty text is not. */
function targetOf(numbering: Numbering, type: unknown): { kind: ItemKind } | undefined {
  const target = type === '' || type === null ? undefined : numbering[Number(type)]
  return typeof target === 'string' ? { kind: target } : target
}

export const kindOf = (numbering: Numbering, type: unknown) => targetOf(numbering, type)?.kind

/** Opens an item by its number in one of these tables; does nothing if the number is unknown. */
export function openByType(
  numbering: Numbering,
  type: unknown,
  item: { id: string; [field: string]: unknown },
): Promise<unknown> | undefined {
  const target = targetOf(numbering, type)
  if (!target) return undefined
  const { kind, ...meaning } = target
  return openItem(kind, { ...item, ...meaning } as never)
}
