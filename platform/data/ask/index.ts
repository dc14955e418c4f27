/*
 * Fills the tables of a question board with posts, answers, likes, follows and rewards from the
 * seed texts. `publish` stores a post, marks it and hands its answers to `answer`, which also adds
 * replies. Authors and chances are drawn by `spread` from ids, and times are counted back from one
 * `now`. The order in `createAsk` matters: posts come first, then changes of owner and state, then
 * the removal and readdressing of answers, and rewards last, because later steps read what earlier
 * ones set.
 */
import type { PostType } from '../../../src/api/askBar'
import { escapeHtml } from '../../core/page'
import { Table } from '../../core/table'
import { spread, twoDigits } from '../items'
import { members } from '../members'
import { courseFiles } from '../study/courseFiles'
import { experts, type StoredExpert } from './experts'
import { articles, commonAnswers, commonThanks, questions, replies, shares, type Seed } from './texts'
import { topics, type StoredTopic } from './topics'

interface Written {
  id: string
  memberId: string
  /** HTML, and its plain text. */
  content: string
  text: string
  img?: string
  createTime: number
  lastModifyTime?: number
  /** 0 waits for its review, 1 passed, 2 refused, with the reason. */
  auditStatus: 0 | 1 | 2
  auditNote?: string
  accuseStatus?: 0 | 1
  essenceStatus?: 0 | 1
  browseNum: number
  videoId?: string
  videoPath?: string
  videoCoverPath?: string
}

export interface StoredPost extends Written {
  type: PostType
  title: string
  topicIds: string[]
  status: 0 | 1
  shareType?: number
  shareObjectId?: string
  shareTitle?: string
  /** Whom a paid question asks. */
  expertId?: string
  attachments?: { attachmentId: string; attachType: number; name: string }[]
}

/** An answer to a post; with `discussId` a reply in the thread of that answer. */
export interface StoredAnswer extends Written {
  /**
   * Id of the post, which may also be an article or a share. Replies carry it too, so a search by
   * this field finds answers and replies together.
   */
  questionId: string
  discussId?: string
  /**
   * Whom it addresses: the post's author for an answer, the answer's author for a reply.
   */
  toMemberId: string
  topStatus?: 0 | 1
}

interface Mark {
  id: string
  memberId: string
  /** A post, answer, topic or expert: their ids never meet. */
  businessId: string
  createTime?: number
}

export interface StoredReward extends Mark {
  toMemberId: string
  integral: number
  createTime: number
}

const hour = 3_600_000
/**
 * Wraps round at the end of the list, so a drawn index may exceed the number of members. The list
 * must not be empty.
 */
const memberId = (index: number) => members[index % members.length]!.id

/**
 * Text that starts with "<" counts as HTML and is returned as it is. Otherwise each line that
 * isn't empty becomes an escaped paragraph, and an empty text gives an empty string.
 */
export const htmlOf = (text: string) =>
  text.startsWith('<')
    ? text
    : text
        .split('\n')
        .filter(Boolean)
        .map(line => `<p>${escapeHtml(line)}</p>`)
        .join('')
/**
 * The order matters: ends of blocks become line breaks before the other tags turn into spaces, and
 * entities are decoded after the tags are gone, so an escaped "<" isn't taken for a tag. `<p>a
 * &lt; b</p><p>c</p>` gives "a < b", a line break and " c".
 */
export const textOf = (html: string) =>
  html
    .replace(/<\/(?:p|div|tr|li|h\d)>|<br>/g, '\n')
    .replace(/<[^>]*>/g, ' ')
    .replace(/&#(\d+);/g, (_, code) => String.fromCodePoint(code))
    .replace(
      /&(nbsp|lt|gt|amp|quot);/g,
      (_, name: string) => ({ nbsp: ' ', lt: '<', gt: '>', amp: '&', quot: '"' })[name]!,
    )
    .replace(/[ \t]+/g, ' ')
    .trim()

/** Questions and answers, fresh for each platform. */
export function createAsk() {
  // One instant for the whole run, so that times compared with each other share the same base.
  const now = Date.now()
  const posts = new Table<StoredPost>('post')
  const answers = new Table<StoredAnswer>('answer')
  const follows = new Table<Mark>('follow')
  const praises = new Table<Mark>('like')
  const rewards = new Table<StoredReward>('reward')

  /** Each member gives a mark or not, by a steady chance in a hundred. */
  const mark = (table: Table<Mark>, businessId: string, chance: number) => {
    // Leaves out the first four members; the follows of the first two are inserted by hand further
    // down. The draw depends on both ids, so the same pair gets the same result in every run.
    for (const { id } of members.slice(4))
      if (spread(`${businessId} ${id}`, 0, 100) < chance)
        table.insert({ memberId: id, businessId, createTime: now - spread(id + businessId, 1, 900) * hour })
  }

  function answer(post: StoredPost, text: string, place: number) {
    // 42 minutes between answers, which would put those to a fresh post in the future, hence the
    // cap below. For a post one hour old, the first two would fall 18 minutes before and 24
    // minutes after `now`; they become 20 and 19 minutes before it, still in order.
    const createTime = post.createTime + (place + 1) * 0.7 * hour
    const given = answers.insert({
      questionId: post.id,
      memberId: memberId(spread(post.id, 3, 30) + place * 3),
      toMemberId: post.memberId,
      content: htmlOf(text),
      text,
      createTime: Math.min(createTime, now - (20 - place) * 60_000),
      auditStatus: 1,
      browseNum: 0,
    })
    // The chance falls with the place: 40, 28, 16, 4, and then -8, which no draw from 0 upwards
    // can meet, so a fifth answer gets no likes.
    mark(praises, given.id, 40 - place * 12)
    // Three replies go under the first answer to a question, none elsewhere. They copy that
    // answer, so its id has to be cleared. Under an answer 20 minutes old they are 10, 4 and 3
    // minutes old, the last two through the cap.
    for (let turn = 0; turn < (post.type === 1 && !place ? 3 : 0); turn++)
      answers.insert({
        ...given,
        id: undefined,
        discussId: given.id,
        memberId: memberId(spread(given.id, 0, 30) + turn * 5),
        toMemberId: given.memberId,
        content: htmlOf(replies[turn]!),
        text: replies[turn]!,
        createTime: Math.min(given.createTime + (turn + 1) * 600_000, now - (5 - turn) * 60_000),
      })
    return given
  }

  // Position sets id and age: the third question is question-03, 2 * 9 + 1 = 19 hours old. Fields
  // in `more` come last and replace the defaults.
  function publish(type: PostType, seed: Seed, index: number, more: Partial<StoredPost> = {}) {
    const kind = { 1: 'question', 2: 'article', 3: 'share' }[type]
    const id = `${kind}-${twoDigits(index + 1)}`
    const content = htmlOf(seed.text)
    const post = posts.insert({
      id,
      type,
      title: seed.title,
      content,
      text: textOf(content),
      topicIds: seed.topics.map(number => `topic-${twoDigits(number)}`),
      memberId: memberId(spread(id, 3, 38)),
      createTime: now - (index * { 1: 9, 2: 22, 3: 31 }[type] + type) * hour,
      auditStatus: 1,
      status: 0,
      browseNum: spread(`${id} read`, 40, 900),
      ...more,
    })
    // Newer posts are liked more: 60 in a hundred for the first, 4 less for each place, and 6 from
    // the fifteenth on.
    mark(praises, id, Math.max(6, 60 - index * 4))
    mark(follows, id, Math.max(4, 30 - index * 3))
    // Without answers of its own a post takes none, one or two common ones. Index 10 starts at 10
    // % 4 = 2 and takes 10 % 3 = 1. The slice ends at 5 at the latest, within the six entries of
    // either list.
    const given =
      seed.answers ?? (type === 1 ? commonAnswers : commonThanks).slice(index % 4, (index % 4) + (index % 3))
    given.forEach((text, place) => answer(post, text, place))
    return post
  }

  // Picked by position, the first, fourth and sixth question, so reordering the seeds moves these
  // special cases to other posts.
  const [vague, , , host, , night] = questions.map((seed, index) => publish(1, seed, index))
  const written = articles.map((seed, index) => publish(2, seed, index))
  shares.forEach(({ shareType, item, ...seed }, index) =>
    publish(3, seed, index, {
      shareType,
      shareObjectId: item.id,
      shareTitle: item.name,
      img: item.coverPath,
    }),
  )

  // Own posts of the demo accounts, and posts in every state.
  const own = (id: string, memberIndex: number, more: Partial<StoredPost> = {}) =>
    Object.assign(posts.require(id), { memberId: members[memberIndex]!.id }, more)
  // The ids follow the order of the seeds, and the second argument is an index into `members`.
  // Answers already stored still address the drawn author until the pass over them below.
  own('question-01', 0)
  own('question-12', 0, { status: 1 })
  own('question-15', 0, { auditStatus: 0 })
  own('question-25', 0, { auditStatus: 2, auditNote: '请补充具体岗位，方便同事回答' })
  own('article-06', 0)
  own('share-02', 0)
  own('article-01', 1, { essenceStatus: 1, img: '/media/covers/course-16.webp' })
  own('article-05', 1, { expertId: undefined })
  own('question-20', 1, { auditStatus: 2, auditNote: '请先在会议室试一次，再描述现象' })
  own('question-22', 1, { status: 1 })
  own('question-23', 1, { auditStatus: 0 })
  own('question-13', 2)
  Object.assign(host!, { essenceStatus: 1 })
  Object.assign(night!, { status: 0, img: '/media/covers/course-13.webp' })
  Object.assign(written[2]!, {
    videoId: 'lesson',
    videoPath: 'media/video/lesson.mp4',
    videoCoverPath: '/media/covers/course-10.webp',
    attachments: [{ attachmentId: courseFiles.door.id, attachType: 2, name: '库门改造图纸.pdf' }],
  })
  Object.assign(posts.require('question-10'), { expertId: 'expert-01', img: '/media/covers/course-10.webp' })
  Object.assign(answers.where({ questionId: host!.id })[1]!, { topStatus: 1, essenceStatus: 1 })
  // Has to come before that pass, which copies the author of an answer into its replies.
  Object.assign(answers.where({ questionId: 'question-02' })[0]!, { memberId: members[0]!.id })
  Object.assign(answers.where({ questionId: vague!.id })[0]!, { memberId: members[1]!.id })

  // Nobody answers what nobody can read yet.
  for (const { id: questionId, auditStatus } of posts.all())
    if (auditStatus !== 1) for (const { id } of answers.where({ questionId })) answers.remove(id)

  // Whoever asked is the one who was answered, and who says thank you.
  for (const given of answers.all()) {
    const { memberId: author } = posts.require(given.questionId)
    if (given.discussId) given.toMemberId = answers.require(given.discussId).memberId
    else given.toMemberId = author
    // The thanks are recognised by their wording, so any answer with exactly this text is given to
    // the asker.
    if (given.text === replies[0]) given.memberId = author
  }

  // The chance itself is drawn from the id, so topics differ in popularity but keep it from run to
  // run.
  for (const { id } of topics) mark(follows, id, spread(id, 20, 96))
  for (const { id } of experts) mark(follows, id, spread(id, 10, 80))
  // `mark` passes over this member, so these rows cannot double a follow.
  for (const businessId of ['topic-01', 'topic-04', 'topic-08', 'expert-01', 'article-02', 'question-04'])
    follows.insert({ memberId: members[0]!.id, businessId, createTime: now - 400 * hour })
  follows.insert({ memberId: members[1]!.id, businessId: 'topic-04', createTime: now })

  written.slice(0, 4).forEach((post, place) => {
    // 20, 14, 8 and 2 fans for the first four articles, less one where the author is among them.
    for (let fan = 0; fan < 20 - place * 6; fan++) {
      // Nobody rewards an article of their own.
      if (memberId(fan + 8) === post.memberId) continue
      rewards.insert({
        memberId: memberId(fan + 8),
        toMemberId: post.memberId,
        businessId: post.id,
        integral: [5, 10, 20][fan % 3]!,
        createTime: now - (fan * 5 + 1) * hour,
      })
    }
  })
  // The first member was thanked, and thanked somebody.
  for (const [from, article, integral, hoursAgo] of [
    [20, 'article-06', 20, 50],
    [13, 'article-06', 5, 30],
    [0, 'article-03', 5, 26],
  ] as const) {
    // Read after the change of owners, so the rewards for article-06 reach the first member.
    const post = posts.require(article)
    rewards.insert({
      memberId: memberId(from),
      toMemberId: post.memberId,
      businessId: post.id,
      integral,
      createTime: now - hoursAgo * hour,
    })
  }

  // Subscriptions and reports start empty; the other tables are filled by now.
  return {
    posts,
    answers,
    topics: new Table<StoredTopic>('topic', topics),
    experts: new Table<StoredExpert>('expert', experts),
    /** Topics, posts and experts that members follow. */
    follows,
    praises,
    rewards,
    /** Paid ways to an expert's work. */
    subscriptions: new Table<Mark & { integral: number; createTime: number }>('subscription'),
    reports: new Table<{ id: string; memberId: string; report: Record<string, string> }>('accuse'),
  }
}
