/*
 * Builds fans, topics and posts with fixed texts and figures in the shapes of the API records.
 * Topics and posts come in the number that the caller asks for. They all refer to one topic
 * object, so changing it in one row would change it in the others.
 */
import type { AskTopic, ExpertCenterItem, Fan } from '@/api/askBar'

/** What administrators see in place of an expert's own records. */

export const sampleFans: Fan[] = Array.from({ length: 5 }, () => ({
  discussNum: 5,
  attentionDays: 8,
  articleCount: 10,
  member: { fullName: '张三' },
}))

const sampleTopic: AskTopic = { id: '', name: '话题名称', watchedCount: 20, expertCount: 5, articleCount: 10 }
export const sampleTopics = (count: number) => Array.from({ length: count }, () => ({ topic: sampleTopic }))

const text = '这里是内容的开头。'
/** Posts, or answers to posts of others. */
export const samplePosts = (count: number, areAnswers = false): ExpertCenterItem[] =>
  Array.from({ length: count }, (_, index) => {
    // The index serves as the id, so ids differ within a list but start again at '0' with each
    // call.
    const written = {
      id: String(index),
      title: '内容标题',
      content: text,
      createTime: Date.now(),
      auditStatus: 1,
      praiseNum: 8,
    } as const
    if (!areAnswers)
      return {
        ...written,
        subjectType: 1,
        type: 2,
        contentText: text,
        status: 0,
        discussNum: 5,
        topics: [sampleTopic],
      }
    const createMember = { id: '', fullName: '张三' }
    // An answer carries its question and that question's author, where a post has topics and a
    // discussion count instead.
    const question = { id: '', type: 1, title: '问题标题', createMember } as const
    return {
      ...written,
      subjectType: 2,
      type: 1,
      questionId: '',
      contentText: text,
      replyNum: 5,
      createMember,
      question,
    }
  })
