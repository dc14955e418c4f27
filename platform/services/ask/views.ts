/*
 * Turns stored posts, answers, topics and experts into what one reader receives, and holds the
 * rules on who may see them. Counts are not stored but taken from the tables at each call, so they
 * follow every change without upkeep. The builders stack up: common fields go into posts and
 * answers, and these go into rows and feed entries. Marks, ownership and management depend on the
 * reader, so a result made for one member must not be reused for another.
 */
import type { Platform } from '../../types'
import type {
  AnswerRow,
  AskDiscuss,
  AskMember,
  AskQuestion,
  AskTopic,
  FeedEntry,
  GroomedExpert,
  ListedExpert,
  OwnExpert,
  OwnMark,
  TopicEntry,
} from '../../../src/api/askBar'
import type { StoredAnswer, StoredPost } from '../../data/ask'
import type { StoredExpert } from '../../data/ask/experts'
import type { StoredTopic } from '../../data/ask/topics'
import type { Member } from '../../data/members'

/**
 * An absent accuseStatus counts as not accused, while the audit must have ended in exactly 1.
 */
const isShown = ({ auditStatus, accuseStatus }: StoredPost | StoredAnswer) =>
  auditStatus === 1 && accuseStatus !== 1

export type AskViews = ReturnType<typeof askViews>

/** Stored posts, topics and experts as a reader gets them: with their counts, and what the reader may do. */
export function askViews({ data }: Pick<Platform, 'data'>) {
  const { posts, answers, topics, experts, follows, praises, rewards } = data.ask

  // Authors see their own writing before it passes the audit, but an accuseStatus of 1 hides it
  // from them as well.
  const isVisible = (reader: Member, written: StoredPost | StoredAnswer) =>
    isShown(written) || (written.memberId === reader.id && written.accuseStatus !== 1)
  // Managing one of the post's topics is enough. An id whose topic is not found counts as not
  // managed.
  const isManager = (reader: Member, { topicIds }: StoredPost) =>
    topicIds.some(id => topics.find(id)?.managers.includes(reader.id))

  // The expert mark needs an active expert row, so a member whose row is inactive appears as an
  // ordinary one.
  function memberOf(id: string): AskMember {
    const { fullName, portrait } = data.members.require(id)
    const isExpert = experts.where({ memberId: id }).some(({ activeStatus }) => activeStatus === 1)
    return { id, fullName, headPortraitPath: `/${portrait}`, isExpert }
  }
  // Serves both follows and praises, whose rows have the same shape. It always returns an object;
  // a null id means that the reader has no mark, and entryFor relies on that.
  function markOf(table: typeof follows, reader: Member, businessId: string): OwnMark {
    const own = table.where({ memberId: reader.id, businessId })[0]
    return { id: own?.id ?? null, createMemberId: own?.memberId ?? null }
  }

  // Replies also carry the questionId, so they must be sorted out by discussId, or discussNum
  // would count them as answers.
  const answersOf = (postId: string) =>
    answers.where({ questionId: postId }).filter(answer => !answer.discussId && isShown(answer))
  const repliesOf = (answerId: string) => answers.where({ discussId: answerId }).filter(isShown)

  // What posts and answers share. Optional stored fields become null or 0, so that clients find
  // the keys filled; a piece never edited reports its creation as the last change.
  const common = (reader: Member, written: StoredPost | StoredAnswer) => ({
    id: written.id,
    content: written.content,
    img: written.img ?? null,
    createTime: written.createTime,
    lastModifyTime: written.lastModifyTime ?? written.createTime,
    createMember: memberOf(written.memberId),
    auditStatus: written.auditStatus,
    audit: written.auditNote ? { auditNote: written.auditNote } : undefined,
    accuseStatus: written.accuseStatus ?? 0,
    essenceStatus: written.essenceStatus ?? 0,
    browseNum: written.browseNum,
    praiseNum: praises.where({ businessId: written.id }).length,
    attentionNum: follows.where({ businessId: written.id }).length,
    shareNum: data.shares.where({ itemId: written.id }).length,
    isCreator: written.memberId === reader.id,
    videoId: written.videoId ?? null,
    videoPath: written.videoPath ?? null,
    videoCoverPath: written.videoCoverPath ?? null,
    praise: markOf(praises, reader, written.id),
  })

  // A price of 0 becomes undefined, so a free expert shows no price. expertFor spreads this after
  // the stored fields so that it replaces the raw number.
  const priceOf = (id: string) => ({
    id,
    subscriptionIntegral: experts.require(id).subscriptionIntegral || undefined,
  })

  const postFor = (reader: Member, post: StoredPost): AskQuestion => ({
    ...common(reader, post),
    type: post.type,
    title: post.title,
    contentTxt: post.text,
    status: post.status,
    isManager: isManager(reader, post),
    discussNum: answersOf(post.id).length,
    rewardCount: rewards.where({ businessId: post.id }).length,
    questionTopics: post.topicIds.flatMap(id => {
      // Topics that are not found are skipped, as flatMap drops the empty array.
      const topic = topics.find(id)
      return topic ? [{ topic: { id, name: topic.name } }] : []
    }),
    shareType: post.shareType ?? null,
    shareObjectId: post.shareObjectId ?? null,
    shareTitle: post.shareTitle ?? null,
    attachments: post.attachments,
    expert: post.expertId ? priceOf(post.expertId) : undefined,
    attention: markOf(follows, reader, post.id),
  })

  // Answers have no topics, so the right to manage one comes from the topics of its question.
  const answerFor = (reader: Member, answer: StoredAnswer): AskDiscuss => ({
    ...common(reader, answer),
    questionId: answer.questionId,
    discussId: answer.discussId,
    contentText: answer.text,
    replyNum: repliesOf(answer.id).length,
    isManager: isManager(reader, posts.require(answer.questionId)),
    toMember: memberOf(answer.toMemberId),
    topStatus: answer.topStatus ?? 0,
  })

  /** A post or an answer as lists have it that are no feeds. */
  function rowFor(reader: Member, written: StoredPost | StoredAnswer): AskQuestion | AnswerRow {
    if (!('questionId' in written)) return postFor(reader, written)
    // This id is the question's, so attention below tells whether the reader follows the question,
    // while the row's own id remains that of the answer.
    const { id, type, title } = posts.require(written.questionId)
    return {
      ...answerFor(reader, written),
      question: { id, type, title },
      attention: markOf(follows, reader, id),
      type: written.discussId ? 2 : 1,
    }
  }

  /** An entry of a feed. */
  function entryFor(reader: Member, written: StoredPost | StoredAnswer): FeedEntry & TopicEntry {
    const isAnswer = 'questionId' in written
    // Each entry has a question: for an answer it is the post that it belongs to, and a post
    // stands as its own.
    const question = postFor(reader, isAnswer ? posts.require(written.questionId) : written)
    const { id, createTime } = written
    const object = isAnswer ? answerFor(reader, written) : question
    // Praise and author come from the entry itself, but attention and management from the
    // question. Marks without an id are left out here, whereas rows keep them with null.
    return {
      id,
      businessId: id,
      businessType: isAnswer ? 4 : written.type,
      question,
      ...(isAnswer && { discuss: object as AskDiscuss, toMember: memberOf(written.toMemberId) }),
      type: isAnswer ? (written.discussId ? 2 : 1) : written.type,
      attention: question.attention?.id ? question.attention : undefined,
      praise: object.praise?.id ? object.praise : undefined,
      createMember: object.createMember,
      createMemberId: written.memberId,
      createTime,
      audit: object.audit,
      isManager: question.isManager,
    }
  }

  function topicFor(reader: Member, topic: StoredTopic): AskTopic {
    const { managers: _, ...shown } = topic
    // A post with several topics counts in each of them, so the counts of all topics may add up to
    // more than the number of posts.
    const written = posts.all().filter(post => isShown(post) && post.topicIds.includes(topic.id))
    return {
      ...shown,
      watchedCount: follows.where({ businessId: topic.id }).length,
      expertCount: experts.all().filter(({ topicIds }) => topicIds.includes(topic.id)).length,
      questionCount: written.filter(({ type }) => type === 1).length,
      articleCount: written.filter(({ type }) => type !== 1).length,
      attention: markOf(follows, reader, topic.id),
    }
  }

  // Builds one shape for lists, recommendations and the expert's own page. Only published writing
  // is counted, and discussNum includes replies to answers.
  function expertFor(reader: Member, expert: StoredExpert): ListedExpert & GroomedExpert & OwnExpert {
    const { topicIds, memberId, ...shown } = expert
    const written = posts.where({ memberId }).filter(isShown)
    const given = answers.where({ memberId }).filter(isShown)
    // Math.max without arguments gives -Infinity, so an expert who has published nothing gets
    // undefined for recentlyPublishTime.
    const times = [...written, ...given].map(({ createTime }) => createTime)
    return {
      ...shown,
      ...priceOf(expert.id),
      member: memberOf(memberId),
      auditStatus: 1,
      careNum: follows.where({ businessId: expert.id }).length,
      discussNum: given.length,
      questionCount: written.filter(({ type }) => type === 1).length,
      articleCount: written.filter(({ type }) => type === 2).length,
      recentlyPublishTime: times.length ? Math.max(...times) : undefined,
      attention: markOf(follows, reader, expert.id),
      expertTopics: topicIds.map(id => ({ topic: { id, name: topics.require(id).name } })),
    }
  }

  // The sort in newest changes the array it is given and returns that same array, so a caller that
  // still needs the former order must pass a copy.
  return {
    isShown,
    isVisible,
    isManager,
    memberOf,
    answersOf,
    repliesOf,
    postFor,
    answerFor,
    rowFor,
    entryFor,
    topicFor,
    expertFor,
    /** The newest first. */
    newest: <T extends { createTime: number }>(written: T[]) =>
      written.sort((one, other) => other.createTime - one.createTime),
  }
}
