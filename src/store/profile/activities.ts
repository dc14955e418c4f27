/*
 * Holds the filters, rows and selected items of several member lists as plain state, with one
 * mutation per field and no requests of its own. `index.ts` merges this state with that of the
 * other profile parts into one object, so a field name has to be unique among all of them:
 * `Object.assign` would let a later part replace an earlier value.
 */
import type { CollectionRow } from '@/api/profile'
import { defineModule, type Callable, type Readable } from '../types'
import { setsIn } from './sets'

/**
 * Wide on purpose: without the cast, `true` would be inferred as `boolean`, and a field could then
 * not hold a string or number.
 */
type Choice = string | number | boolean

/**
 * A function, so that each call creates new arrays. The casts give the empty arrays and `null`
 * their later types, which the mutations take over through `ReturnType`.
 */
const state = () => ({
  genseeOrderBy: true as Choice,
  genseeType: '' as Choice,
  researchOrderBy: true as Choice,
  researchType: '' as Choice,
  myResearchList: [] as object[],
  myResearchMore: false,
  /** The last submitted survey of the member's own list. */
  researchStatus: null as { id: string; status: number } | null,
  examOrderBy: true as Choice,
  examType: '' as Choice,
  examDataList: [] as object[],
  examDataListMore: false,
  isLecturer: false,
  memberGrade: null as { gradeName: string } | null,
  memberTotalTime: '',

  profileCollectionCourse: null as CollectionRow | null,
  profileCollectionSubject: null as CollectionRow | null,
  profileCollectionGensee: null as CollectionRow | null,
  profileCollectionKnowledge: null as CollectionRow | null,
  profileCollectionSelect: 0,
  collectionKnowledgeTrue: false,
})
/**
 * The first call only fixes the type of the state. The second call then takes a field's name.
 */
const sets = setsIn<ReturnType<typeof state>>()

/** Filters, rows and the opened item of the member's lists, for configured pages and external libraries. */
const activities = defineModule({
  state,
  mutations: {
    SET_GENSEE_ORDERBY: sets('genseeOrderBy'),
    SET_GENSEE_TYPE: sets('genseeType'),
    SET_RESEARCH_ORDERBY: sets('researchOrderBy'),
    SET_RESEARCH_TYPE: sets('researchType'),
    SET_MY_RESEARCH_LIST: sets('myResearchList'),
    SET_MY_RESEARCH_MORE: sets('myResearchMore'),
    SET_RESEARCH_STATUS: sets('researchStatus'),
    SET_EXAM_ORDERBY: sets('examOrderBy'),
    SET_EXAM_TYPE: sets('examType'),
    SET_EXAM_DATALIST: sets('examDataList'),
    SET_EXAM_DATALIST_MORE: sets('examDataListMore'),
    SET_ISLECTURER_VAL: sets('isLecturer'),
    PROFILE_SET_PROFILE_GRADE: sets('memberGrade'),
    PROFILE_SET_PROFILE_TOTAL_TIME: sets('memberTotalTime'),
    SET_COLLECTION_COURSE_DETAILS: sets('profileCollectionCourse'),
    SET_COLLECTION_SUBJECT_DETAILS: sets('profileCollectionSubject'),
    SET_COLLECTION_GENSEE_DETAILS: sets('profileCollectionGensee'),
    SET_COLLECTION_KNOWLEDGE_DETAILS: sets('profileCollectionKnowledge'),
    SET_COLLECTION_SELECT: sets('profileCollectionSelect'),
    SET_COLLECTION_KNOWLEDGETRUE: sets('collectionKnowledgeTrue'),
  },
  getters: {
    profileCollectionCourse: own => own.profileCollectionCourse,
    profileCollectionSubject: own => own.profileCollectionSubject,
    profileCollectionGensee: own => own.profileCollectionGensee,
    profileCollectionKnowledge: own => own.profileCollectionKnowledge,
    profileCollectionSelect: own => own.profileCollectionSelect,
  },
})
export default activities

/**
 * Adds the names and types of this part to the store's shared interfaces. It has no effect at run
 * time.
 */
declare module '../types' {
  interface Mutations extends Callable<typeof activities.mutations> {}
  interface Getters extends Readable<typeof activities.getters> {}
}
