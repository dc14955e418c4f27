/*
 * Fetches the records behind a subject's sections and maps them to the fields that sections share.
 * `fetchDetails` gets raw records for one section type, and the entry of `detailsOf` for that type
 * turns a single record into a partial section. Both go by `sectionType`, but their types differ:
 * assessments can be fetched, yet have no mapper.
 */
import { courseAPI } from '@/api/courseStudy'
import { subjectAPI, subjectSectionTypes, type SectionFacts, type SubjectSection } from '@/api/subject'
import { postJson, request } from '@/commons/http/client'

export const detailsOf: Record<number, (item: SectionFacts) => Partial<SubjectSection>> = {
  [subjectSectionTypes.task]: ({ coverPath, description }) => ({
    coverId: coverPath,
    des: description ?? '',
  }),
  // Without `examRegist`, the attempts, top score and pass status are undefined rather than 0.
  [subjectSectionTypes.exam]: ({ coverIdPath, examRegist, examNotes, ...item }) => ({
    coverId: coverIdPath,
    examTimes: examRegist?.examTimes,
    topScore: examRegist?.topScore,
    passStatus: examRegist?.passStatus,
    showAnswerRule: item.showAnswerRule,
    allowExamTimes: item.allowExamTimes,
    isOverByPassExam: item.isOverByPassExam,
    des: examNotes ?? '',
  }),
  // `??` replaces only null and undefined, so a real score of 0 stays.
  [subjectSectionTypes.course]: ({ coverPath, avgScore, description, courseTime }) => ({
    coverId: coverPath,
    avgScore: avgScore ?? 0,
    des: description ?? '',
    courseTime: courseTime ?? 0,
  }),
  [subjectSectionTypes.survey]: ({ coverPath, questionaryDetail }) => ({
    coverId: coverPath,
    des: questionaryDetail ?? '',
  }),
  [subjectSectionTypes.live]: ({ coverPath, avgScore, genseeDesc, genseeStatus }) => ({
    coverId: coverPath,
    avgScore: avgScore ?? 0,
    des: genseeDesc ?? '',
    genseeStatus,
  }),
}

const lookups: Record<number, string> = {
  [subjectSectionTypes.task]: subjectAPI.subJob,
  [subjectSectionTypes.exam]: courseAPI.basicExamByIds,
  [subjectSectionTypes.survey]: subjectAPI.subResearch,
  [subjectSectionTypes.assessment]: subjectAPI.subResearch,
  [subjectSectionTypes.live]: subjectAPI.subGensee,
}

export async function fetchDetails(sectionType: number, ids: string): Promise<SectionFacts[]> {
  // Courses send their ids in a POST body, the other types as a query parameter.
  if (sectionType === subjectSectionTypes.course) return (await postJson(subjectAPI.subCourse, { ids })).body
  const path = lookups[sectionType]
  // A type without a path gives an empty list and sends no request; failed requests reject to the
  // caller.
  return path ? (await request<SectionFacts[]>(path, { params: { ids } })).body : []
}
