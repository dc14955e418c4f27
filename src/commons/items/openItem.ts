import type { LocationQueryRaw } from 'vue-router'
import { thisPage } from '../feedback/thisPage'
import { showFailure } from '../feedback/failure'
import { whileOpening } from '../feedback/opening'
import { signInFirst } from '../member/signInFirst'
import { openWith } from './handOver'
import { titleOf } from './looks'
import { rootVm } from '../rootView'

/** What every item needs. A record of a list often fits as it is. */
interface Item {
  id: string
  /** The item's name, from whichever field; shown until the item's page has loaded. */
  title?: string
  name?: string
  /** The sub-site that the item is opened from. */
  branchId?: string
  /** The calling page; only passed by external libraries. */
  vm?: unknown
}

export interface ItemPayloads {
  course: Item & {
    /**
     * Where it is opened from: a class (5), a subject (6) or a page that does not know its price (8). `sourceId` is that
     * item's id.
     */
    type?: number
    sourceId?: string
    isRequired?: number
    /** The entrance for study records: 2 a home block, 10 a subject, 15 the collection. */
    entrance?: number
  }
  /** `subjectType` 3 is on another platform: pass the whole record, as its page needs more than the id. */
  subject: Item & {
    subjectType?: number
    url?: string
    /** The type of the item that it belongs to, whose id is passed, too. */
    type?: number
    sourceId?: string
    isRequired?: number
  }
  exam: Item & {
    from?: 'qrcode' | 'train'
    /** Opens the exam's details first. */
    toBasic?: boolean
    meActivity?: boolean
    isProfile?: boolean
    /** Reloads the caller's list after a sign-up or its withdrawal. */
    handler?: () => void
  }
  survey: Item & { meActivity?: boolean }
  /** The member's own homework. */
  homework: Item
  live: Item & {
    /**
     * The type of the live class in the caller's own numbering; 7, 10 and 12 mean the second supplier. "company", for
     * lists without such a number: the supplier that the company uses.
     */
    newliveType?: number | '' | 'company'
    /** 5 with the class id, if it is opened from a class. */
    type?: number
    businessId?: string
    isReplace?: boolean
    /** What kind of activity it is to the member. */
    activityType?: number
  }
  liveIntroduction: Item
  /** `isMember`: the caller knows that the member is enrolled, so there is no check. */
  class: Item & { isMember?: boolean; isTeacher?: boolean; isLecturer?: boolean }
  /** An activity or subject of another platform: its whole record. */
  outside: Item & { url?: string; isOutSubject?: 1; subjectType?: number; [field: string]: unknown }
  knowledge: Item & { auditStatus?: number; resourceType?: number | string }
  /** `needStoreStartTime`: media continue where they stopped on the card. */
  article: Item & { needStoreStartTime?: 1 }
  /** A question, article or share post of the Q&A community; `type` tells which. */
  question: Item & { type: number | string; query?: Record<string, string | number | boolean> }
  answer: Item & { type: number | string }
  competition: Item
  learningPackage: Item
  goods: Item
  lottery: Item
  branchLearning: Item & { parentId: string }
}

export type ItemKind = keyof ItemPayloads

/** Names of the kinds, for labels and as a fallback title. */
export const itemKindLabels: Partial<Record<ItemKind, string>> = {
  course: 'lkh.105055',
  subject: 'lkh.105075',
  exam: 'lkh.105054',
  survey: 'lkh.105051',
  homework: 'lkh.subject.110619',
  live: 'lkh.105059',
  liveIntroduction: 'lkh.105059',
  class: 'lkh.105076',
  outside: 'lkh.105236',
  knowledge: 'lkh.105100',
  article: 'lkh.105081',
  question: 'lkh.105138',
  answer: 'lkh.105138',
  competition: 'lkh.1065676',
  learningPackage: 'lkh.1065688',
  goods: 'lkh.107742',
}

const callerOf = (item: Item) => ({ vm: item.vm ?? rootVm, title: titleOf(item) || undefined })

type LiveType = ItemPayloads['live']['newliveType']

async function liveTypeOf(type: LiveType) {
  if (type !== 'company') return type
  await rootVm.$store.dispatch('rulesKnown', ['lives'])
  return rootVm.$store.state.activityHome.liveSwitch ? '' : 7
}

function pick<T extends object, K extends keyof T>(item: T, ...fields: K[]) {
  return Object.fromEntries(fields.filter(field => field in item).map(field => [field, item[field]])) as Pick<
    T,
    K
  >
}

/** Builds a path and encodes each id, as it may come from a scanned code. */
const path = (texts: TemplateStringsArray, ...ids: (string | number)[]) =>
  String.raw({ raw: texts }, ...ids.map(encodeURIComponent))

function openPage(item: Item, to: string, query: object = {}, records: object = {}) {
  return openWith(
    { path: to, query: query as LocationQueryRaw },
    { title: titleOf(item) || undefined, ...records },
  )
}

const openers: { [K in ItemKind]: (item: ItemPayloads[K]) => Promise<unknown> } = {
  course: item =>
    rootVm.$store.dispatch('validateCourseInfo', {
      ...callerOf(item),
      ...pick(item, 'type', 'sourceId', 'isRequired', 'entrance'),
      courseId: item.id,
      homeConfigId: item.branchId,
    }),
  subject: item =>
    // Without its address, the subject's own page opens it.
    Number(item.subjectType) === 3 && item.url
      ? openers.outside({ ...item })
      : openPage(
          item,
          path`/study/subject/detail/${item.id}`,
          { subjectType: item.subjectType, homeConfigId: item.branchId },
          pick(item, 'type', 'sourceId', 'isRequired'),
        ),
  exam: item =>
    rootVm.$store.dispatch('before_exam', {
      ...callerOf(item),
      ...pick(item, 'id', 'from', 'toBasic', 'meActivity', 'isProfile', 'handler'),
      homeConfigId: item.branchId,
    }),
  survey: item =>
    rootVm.$store.dispatch('research_activity_access', {
      ...callerOf(item),
      ...pick(item, 'branchId', 'meActivity'),
      researchQuestionaryId: item.id,
    }),
  homework: item => openPage(item, path`/workDetails/null/${item.id}`),
  async live(item) {
    const here = thisPage()
    try {
      const newliveType = await liveTypeOf(item.newliveType)
      here.mustBeOpen()
      await rootVm.$store.dispatch('goGenseeInspect', {
        ...callerOf(item),
        ...pick(item, 'id', 'branchId', 'type', 'businessId', 'isReplace', 'activityType'),
        newliveType,
      })
    } catch {
      // It rejects for callers that wait for it. The member has seen the error already.
    }
  },
  liveIntroduction: item => openPage(item, path`/activity/live-introduce/${item.id}`),
  class: item =>
    item.isMember
      ? openPage(item, path`/classdetails/${item.id}`)
      : rootVm.$store.dispatch('before_goto_class', {
          ...callerOf(item),
          ...pick(item, 'branchId'),
          key: pick(item, 'id', 'isTeacher', 'isLecturer'),
        }),
  outside: item =>
    rootVm.$store.dispatch('gotoEexternalActivity', {
      ...item,
      ...callerOf(item),
      homeConfigId: item.branchId,
    }),
  knowledge: item =>
    openPage(item, path`/knowledge/detail/${item.id}`, {}, pick(item, 'auditStatus', 'resourceType')),
  async article(item) {
    const here = thisPage()
    try {
      await rootVm.$store.dispatch('knowledgeOperation/getArticleDetailData', {
        ...callerOf(item),
        id: item.id,
      })
      here.mustBeOpen()
    } catch (failure) {
      return showFailure(failure)
    }
    await openPage(item, path`/artical-detail/${item.id}`, pick(item, 'needStoreStartTime'))
  },
  question: item => openPage(item, path`/qDetails/${item.id}/${item.type}`, item.query),
  answer: item => openPage(item, path`/dDetails/${item.id}/${item.type}`),
  competition: item => openPage(item, path`/match/detail/${item.id}`),
  learningPackage: item =>
    openPage(item, '/center/director/learning-package-detail', { id: item.id, type: 2 }),
  goods: item => openPage(item, path`/integral-mall/detail/${item.id}`),
  lottery: item => openPage(item, path`/lottery/0/${item.id}`),
  branchLearning: item => openPage(item, path`/branch-post-learning-detail/${item.id}/${item.parentId}`),
}

const isOfSecondSupplier = async (type: LiveType) => [7, 10, 12].includes(Number(await liveTypeOf(type)))

/**
 * These are checked with the platform before they open. A visitor signs in first, and is then sent to the returned
 * address. The pages of all other items redirect visitors themselves.
 */
const membersOnly: { [K in ItemKind]?: (item: ItemPayloads[K]) => string | Promise<string> } = {
  survey: ({ id }) => path`/activity/research/${id}/0`,
  live: async ({ id, newliveType }) =>
    (await isOfSecondSupplier(newliveType))
      ? path`/activity/live-introduce/${id}`
      : path`/activity/gensee/${id}`,
  class: ({ id }) => path`/classdetails/${id}`,
  article: ({ id }) => path`/artical-detail/${id}`,
}

/**
 * Opens any item, with the checks, messages and pages of its area. Callers need not wait, or handle errors: the member
 * has seen them.
 */
export function openItem<K extends ItemKind>(kind: K, item: ItemPayloads[K]): Promise<unknown> {
  const addressOf = rootVm.isLogin ? undefined : membersOnly[kind]
  return whileOpening(async () => (addressOf ? signInFirst(await addressOf(item)) : openers[kind](item)))
}
