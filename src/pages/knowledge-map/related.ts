/*
 * Turns a tapped node of the map into the requests that unfold it and fill its panel, and gathers
 * the nodes that first stand beside the member. relatedTo hands out loaders, not data, so nothing
 * is read until the map or the panel calls one. Rows from the various services are brought to the
 * StudyRow shape first, and the map then cuts its nodes from the same first page that the panel
 * lists. Lecturers met while a course unfolds stay in a module-wide map, which the later question
 * for their level depends on.
 */
import {
  knowledgeMapApi,
  type CourseLecturer,
  type Named,
  type CourseRecord,
  type StudyRow,
  type PersonStudy,
  type Subordinate,
  type StudyPlan,
} from '@/api/knowledgeMap'
import type { Page } from '@/api/records'
import { postForm, read } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import type { Path } from '@/api/service'
import { teacherPageAPI } from '@/api/teacherPage'
import { t } from '@/commons/texts/i18n'
import { categories, kinds, nodeOf, type Kind, type MapNode } from './mapNodes'

/**
 * Pages count from 1. An empty object is a valid answer and means no rows, so readers give items a
 * default.
 */
type Rows<T> = (page: number) => Promise<Partial<Page<T>>>

/** What a node unfolds to, and the rows of its panel. */
export interface Related {
  nodes(): Promise<MapNode[]>
  studies?: Rows<StudyRow>
  people?: Rows<Subordinate>
  tags?: Rows<Named>
  person?: () => Promise<PersonStudy>
  /** How far a lecturer has come. */
  level?: () => Promise<string>
}

/** Also the most courses that a node unfolds to. */
export const pageSize = 7
const mostTags = 5
const mostLecturers = 3

const detail = <T>(path: Path<T>, id: string) => read(pathWith(path, { id }))

/** Asks once; after a failure it asks again. */
function remembered<T>(load: () => Promise<T>): () => Promise<T> {
  // Holds the promise and not its value, so that callers who come while the request still runs
  // share it.
  let answer: Promise<T> | undefined
  return () => {
    answer ??= load().catch(error => {
      // Those already waiting still get the error; only the next call starts a new request.
      answer = undefined
      throw error
    })
    return answer
  }
}
/** The map and its panel share the first page. */
function sharing<T>(load: Rows<T>): Rows<T> {
  // Later pages are asked for anew each time, but the first stays as it was for as long as this
  // loader is in use.
  const first = remembered(() => load(1))
  return page => (page > 1 ? load(page) : first())
}

// Courses and subjects.

const requirements: Record<number, string> = { 0: 'lkh.105244', 1: 'lkh.105106' }
const states: Record<number, string> = {
  0: 'lkh.105058',
  1: 'lkh.105143',
  2: 'lkh.105094',
  3: 'lkh.common.110629',
  4: 'lkh.105094',
}
/**
 * 0 is a status with a text of its own, hence the comparison with undefined instead of a test for
 * truth.
 */
export const stateOf = ({ finishStatus }: StudyRow) =>
  finishStatus === undefined ? '' : t(states[finishStatus] ?? '')

/**
 * The cut matters for loaders that ignore the page and answer with their whole list, such as
 * planned and the recommended courses.
 */
const studyNodes = (category: number, { items = [] }: Partial<Page<StudyRow>>) =>
  items.slice(0, pageSize).map((row): MapNode => {
    const node = nodeOf(
      row.businessType ? kinds.subject : kinds.course,
      category,
      row.courseId,
      row.courseName,
    )
    // A row that does not say whether it is required gets no state at all, even if its
    // finishStatus is known.
    const state = row.isRequired === undefined ? '' : `${t(requirements[row.isRequired]!)}/${stateOf(row)}`
    return { ...node, state }
  })
const rowOf = ({ id, name, url, ...course }: CourseRecord): StudyRow => ({
  ...course,
  courseId: id,
  courseName: name,
  subjectUrl: url,
})
const rowsOf = ({ items = [], recordCount }: Partial<Page<CourseRecord>>) => ({
  items: items.map(rowOf),
  recordCount,
})
async function ownStudies(page: number) {
  const { items = [], recordCount } = await read(knowledgeMapApi.myCourseList, {
    page,
    pageSize,
  })
  // The entry's own values come after the spread and win over fields of the same name in
  // courseInfo. Where courseInfo is undefined, the row still has its id.
  const rows = items.map(({ courseInfo, courseId, isRequired, finishStatus }) => ({
    ...rowOf({ ...courseInfo, id: courseId }),
    isRequired,
    finishStatus,
  }))
  return { items: rows, recordCount }
}

/**
 * The topics have to be known before the courses can be asked for, so each page costs two requests
 * in a row. A course without topics ends after the first one, with no rows.
 */
async function onSameTopics(courseId: string, page: number) {
  const topics = await detail(knowledgeMapApi.courseTopic, courseId)
  if (!topics.length) return {}
  const topicIds = topics.map(({ topicId }) => topicId).join()
  const params = { page, pageSize, courseId, topicIds, businessType: 0 }
  return rowsOf(await read(knowledgeMapApi.topicLinkedCourse, params))
}
async function planned({ studyConfigs = [] }: StudyPlan) {
  if (!studyConfigs.length) return {}
  const ids = studyConfigs.map(({ businessId }) => businessId).join()
  const { body } = await postForm(knowledgeMapApi.postRelatedCourse, { ids })
  // Entries without a courseId could not become nodes or rows. The count is taken after they are
  // dropped, so that it matches what is handed on.
  const items = body.filter(({ courseId }) => courseId)
  return { items, recordCount: items.length }
}

// People.

const metLecturers = new Map<string, CourseLecturer>()

async function lecturersOf(courseId: string, category: number) {
  const lecturers = await read(knowledgeMapApi.courseLecturers, { courseId })
  // Remembers all lecturers of the course, also those past mostLecturers that get no node, because
  // levelOf needs their type.
  for (const lecturer of lecturers) metLecturers.set(lecturer.lecturerId, lecturer)
  return lecturers
    .slice(0, mostLecturers)
    .map(({ lecturerId, lecturerName }) => nodeOf(kinds.lecturer, category, lecturerId, lecturerName))
}

async function levelOf(lecturerId: string) {
  // A lecturer that no unfolded course has brought along is not in the map and counts as no
  // member. The question then goes to lecturersInfo, which answers with a list even for one id.
  const isMember = metLecturers.get(lecturerId)?.lecturerType === 1
  const record = isMember
    ? await read(teacherPageAPI.teacherInfo, { memberId: lecturerId })
    : (await read(knowledgeMapApi.lecturersInfo, { ids: lecturerId }))[0]
  return record?.lectureLevel?.name ?? ''
}

/**
 * Spreading false adds nothing, so isRequired is sent with page 1 only.
 */
const team = (page: number) =>
  read(knowledgeMapApi.subordinateList, {
    page,
    pageSize,
    ...(page === 1 && { isRequired: 1 }),
  })

/** What a tap on a node asks for. */
export function relatedTo({ kind, name: id, category }: MapNode): Related {
  const studied = (load: Rows<StudyRow>, before?: () => Promise<MapNode[]>): Related => {
    const studies = sharing(load)
    return {
      studies,
      nodes: async () => {
        // Both requests run side by side, and if either fails, the node does not unfold. Without a
        // before, the first entry is undefined and becomes an empty list.
        const [first = [], rows] = await Promise.all([before?.(), studies(1)])
        return [...first, ...studyNodes(category, rows)]
      },
    }
  }

  // The Record type makes the compiler ask for an entry when a Kind is added. The entries are
  // functions so that only the loaders of the tapped kind are built.
  const byKind: Record<Kind, () => Related> = {
    [kinds.content]: () => studied(ownStudies),
    [kinds.interested]: () =>
      studied(async () => {
        const courses = await read(knowledgeMapApi.courseRecommnd, { publishClient: 2 })
        return rowsOf({ items: courses, recordCount: courses.length })
      }),
    [kinds.lecturer]: () => ({
      ...studied(async page =>
        rowsOf(await read(teacherPageAPI.teacherOnlineCourses, { page, pageSize, lecturerId: id })),
      ),
      level: () => levelOf(id),
    }),
    [kinds.course]: () => {
      const studies = sharing<StudyRow>(page => onSameTopics(id, page))
      return {
        studies,
        // The catch serves the map alone: a panel that calls studies itself still gets the error.
        // If the lecturers fail, the whole unfolding fails.
        nodes: async () => {
          // Without its topics a course still has its lecturers.
          const [lecturers, rows] = await Promise.all([
            lecturersOf(id, category),
            studies(1).catch((): Partial<Page<StudyRow>> => ({})),
          ])
          return [...lecturers, ...studyNodes(category, rows)]
        },
      }
    },
    [kinds.subject]: () => studied(page => onSameTopics(id, page)),
    [kinds.post]: () => {
      // The rows and the next posts come from the same details, which are therefore read once for
      // both.
      const position = remembered(() => detail(knowledgeMapApi.postRelatedInfo, id))
      return studied(
        async () => planned(await position()),
        async () =>
          ((await position()).devPositions ?? []).map(next =>
            nodeOf(kinds.post, category, next.id, next.name),
          ),
      )
    },
    [kinds.job]: () => studied(async () => planned(await detail(knowledgeMapApi.positionDetails, id))),
    [kinds.tag]: () => studied(async () => planned(await detail(knowledgeMapApi.tagRelated, id))),
    [kinds.tags]: () => {
      const tags = sharing(async () => {
        const items = await read(knowledgeMapApi.tagsEmit)
        return { items, recordCount: items.length }
      })
      // The panel gets the full list of tags, the map only the first mostTags of it.
      const nodes = async () =>
        ((await tags(1)).items ?? [])
          .slice(0, mostTags)
          .map(tag => nodeOf(kinds.tag, category, tag.id, tag.name))
      return { tags, nodes }
    },
    [kinds.subordinates]: () => {
      const people = sharing(team)
      const nodes = async () =>
        ((await people(1)).items ?? []).map(one =>
          nodeOf(kinds.person, category, one.memberId, one.memberName),
        )
      return { people, nodes }
    },
    // A person is a leaf of the map: there is something to show in the panel, but nothing unfolds.
    [kinds.person]: () => ({
      person: () => read(knowledgeMapApi.subStudySituation, { memberId: id }),
      nodes: async () => [],
    }),
  }
  return byKind[kind]()
}

/** The nodes beside the member. What cannot be read is left out. */
export async function firstNodes(memberId: string): Promise<MapNode[]> {
  // The void turns a failure into undefined, so Promise.all below does not reject because of one
  // request and each part can be left out by itself.
  const quietly = <T>(loading: Promise<T>) => loading.catch(error => void console.log('map:', error))
  const [person, counts, people, tags] = await Promise.all([
    quietly(read(knowledgeMapApi.basicInfo, { memberId })),
    quietly(read(knowledgeMapApi.getCourseDetails)),
    quietly(team(1)),
    quietly(read(knowledgeMapApi.tagsEmit)),
  ])
  // These nodes have no record behind them, so their text also serves as the id. relatedTo does
  // not use the id for their kinds.
  const root = (kind: Kind, category: number, text: string) => nodeOf(kind, category, t(text), t(text))
  const { majoyPosition, job } = person ?? {}
  // With 3 elective and 5 required courses, of which 2 and 4 are finished, the state reads 6/8. A
  // total of 0 leaves it empty.
  const total = counts ? counts.electiveNum + counts.requiredNum : 0
  return [
    {
      ...root(kinds.content, categories.content, 'lkh.103582'),
      state: total ? `${counts!.electiveFinishNum + counts!.requiredFinishNum}/${total}` : '',
    },
    root(kinds.interested, categories.interested, 'lkh.103589'),
    ...(majoyPosition?.id ? [nodeOf(kinds.post, categories.post, majoyPosition.id, majoyPosition.name)] : []),
    ...(job?.id ? [nodeOf(kinds.job, categories.job, job.id, job.name)] : []),
    ...(people?.items?.length ? [root(kinds.subordinates, categories.subordinate, 'lkh.103611')] : []),
    ...(tags?.length ? [root(kinds.tags, categories.tags, 'lkh.103600')] : []),
  ]
}
