/*
 * Holds the mutations for the course and subject lists, their filters and the open subject. Most
 * of them replace a whole value in the state. The two item mutations instead pass through
 * `changeRow`, which edits one row in place and leaves the rest of the list alone.
 */
import type { CategoryRecord, CompanyName, CourseTopic } from '@/api/courseStudy'
import type { StudyRow, SubjectRank, SubjectRow, TopicType } from '@/api/subject'
import type { StudyState, SubjectInfo } from './state'

/** A change to a row of the current list. */
interface RowChange<T> {
  id: string
  /**
   * Has to modify the row it is given, as its return value is ignored.
   */
  next: (row: T) => void
}

/**
 * Ids are compared as text, so 12 matches '12'. The first match is changed; if the row is not in
 * the list, nothing happens.
 */
function changeRow<T extends { id: string }>(rows: T[], { id, next }: RowChange<T>) {
  const row = rows.find(one => String(one.id) === String(id))
  if (row) next(row)
}

const setTopics = (state: StudyState, topics: CourseTopic[]) => void (state.topicList = topics)

/** Lists of courses and subjects with their filters, and the open subject. */
export const browsingMutations = {
  // Replaces the rows, so a caller that loads further pages has to pass the earlier rows too.
  // `void` keeps the assignment's value from being returned.
  SET_COURSE_LIST: (state: StudyState, rows: StudyRow[]) => void (state.course.courseList = rows),
  UPDATE_COURSE_LIST_ITEM: (state: StudyState, change: RowChange<StudyRow>) =>
    changeRow(state.course.courseList, change),
  SET_SUBJECT_LIST: (state: StudyState, rows: SubjectRow[]) => void (state.subject.subjectList = rows),
  UPDATE_SUBJECT_LIST_ITEM: (state: StudyState, change: RowChange<SubjectRow>) =>
    changeRow(state.subject.subjectList, change),

  SET_COMPANY_NAMES: (state: StudyState, companies: CompanyName[]) =>
    void (state.course.companyNameList = companies),
  SET_CATEGORY_FIRST: (state: StudyState, categories: CategoryRecord[]) =>
    void (state.course.categoryFirst = categories),
  SET_CATEGORY_CHILDREN: (state: StudyState, categories: CategoryRecord[]) =>
    void (state.course.categoryChildren = categories),
  // Callers have to commit this name exactly as it is spelled here.
  SET_CATEGORT_LAST: (state: StudyState, categories: CategoryRecord[]) =>
    void (state.course.categoryLast = categories),
  SET_HIERARCHY: (state: StudyState, levels: number) => void (state.course.hierarchy = levels),
  SET_TOPIC_TYPES: (state: StudyState, types: TopicType[]) => void (state.topicTypes = types),
  // Courses and subjects have different names for the same list.
  TOPIC_LIST: setTopics,
  SET_TOPIC_LIST: setTopics,

  /** The subject was loaded again. */
  SET_SUBJECT_INFO(state: StudyState, subject: SubjectInfo) {
    state.subjectInfo = subject
    // The old ranks are emptied along with the change of subject, whereas `SET_SUBJECT_CHAPTERS`
    // leaves both the ranks and the counter as they are.
    state.subject.rankList = []
    // Counts up even if the same subject is loaded again, so a reload can be told from the id
    // staying equal.
    state.subject.opening++
  },
  /** The open subject with its chapters. */
  SET_SUBJECT_CHAPTERS: (state: StudyState, subject: Partial<SubjectInfo>) =>
    void (state.subjectInfo = subject),
  SET_SUBJECT_RANKLIST: (state: StudyState, ranks: SubjectRank[]) => void (state.subject.rankList = ranks),
}
