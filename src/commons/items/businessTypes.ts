import { openItem, type ItemKind, type ItemPayloads } from './openItem'

/*
 * The platform numbers its items in many ways, and calls each of them "business type": 4 is a live class in a
 * launch link, a survey in a scanned code and a subject in a report. Each numbering has its own table and type here.
 */

/** A kind, with what else its number says. */
type Target = ItemKind | { [K in ItemKind]: { kind: K } & Partial<ItemPayloads[K]> }[ItemKind]
type Numbering = Readonly<Record<number, Target>>

/** Launch links, share links and shared items. 5 and 7 occur in shared items only. */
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

/** The item behind a share post of the Q&A community. */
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
 * Each kind of post of the Q&A community (1 question, 2 article, 3 share post, 4 answer) as likes, follows and shares
 * number it. Reports keep the kind; a reply to an answer is liked as 2.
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

/** A scanned address. 7 and 10 are lottery codes, 8 a class sign-in and 9 an arrival: they open no item. */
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

/** A scanned record. 6 is a class sign-in or arrival and 7 a lottery code: they open no item. */
export const scanRecordItems = {
  0: 'course',
  1: 'subject',
  2: { kind: 'exam', from: 'qrcode' },
  3: { kind: 'live', newliveType: 3 },
  4: 'survey',
  5: 'class',
  15: { kind: 'live', newliveType: 7 },
} as const satisfies Numbering

/** Links of banners, adverts and messages, and study tasks. 9 is an assessment, which opens in its class. */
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

/** What a learning package holds. */
export const packageItems = { 1: 'course', 2: 'subject', 4: 'homework' } as const satisfies Numbering

/** What a notice is about. 10 goes by its address, and 11 is an approval, whose kind stands in its address. */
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

/** Tasks of a training class. Face-to-face lessons, surveys and homework open in the class itself. */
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

/** What a live leads to. 1 is a survey and 2 one about a course: they are answered for the live. */
export const liveLinkItems = { 0: 'exam', 3: 'course' } as const satisfies Numbering

/** `cateid` of the recommendation feed; every other category is goods of the points mall. */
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

/** Sources of the activity lists on a sub-site's pages: 2 and 3 are its two kinds of classes. */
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

/** What members keep. */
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

/** The member's own activities, as their centre lists them. */
export const ownActivityItems = {
  1: { kind: 'exam', isProfile: true, meActivity: true },
  2: { kind: 'outside', isOutSubject: 1 },
  3: { kind: 'survey', meActivity: true },
  4: 'class',
  5: { kind: 'live', newliveType: 5 },
  7: { kind: 'live', newliveType: 7, activityType: 11 },
} as const satisfies Numbering

/** What a banner of the activity centre leads to. */
export const activityBannerItems = {
  1: 'class',
  2: { kind: 'live', newliveType: 2 },
  3: 'exam',
  4: 'survey',
  6: { kind: 'outside', isOutSubject: 1, subjectType: 3 },
  7: { kind: 'live', newliveType: 7 },
  12: 'class',
} as const satisfies Numbering

/** The kind behind a number or numeric text; 0 is a number, an empty text is none. */
function targetOf(numbering: Numbering, type: unknown): { kind: ItemKind } | undefined {
  const target = type === '' || type === null ? undefined : numbering[Number(type)]
  return typeof target === 'string' ? { kind: target } : target
}

export const kindOf = (numbering: Numbering, type: unknown) => targetOf(numbering, type)?.kind

/** Opens an item by its number in one of the tables. Gives nothing when the table has no such number. */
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
