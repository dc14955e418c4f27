import type { ArticleForm } from '../../../src/api/knowledgeOperation'
import { Table } from '../../core/table'
import { members } from '../members'
import { articlesAt, paragraphs } from './articles'
import { documents } from './documents'
import { earlierCollections } from './kept'
import { circles, columns, sharers } from './sharers'

/** Something that a member did to an article, comment, sharer, topic, circle or column: their ids never meet. */
interface Mark {
  id: string
  memberId: string
  businessId: string
  time?: number
}

/** Something that a member keeps, of any area. */
export interface Collection extends Mark {
  /** 1 a course, 2 a subject, 5 a live class, 7 a document. */
  businessType: number
  collectName: string
  time: number
}

export interface StoredComment {
  id: string
  articleId: string
  /** The comment that a reply stands below. */
  parentId?: string
  memberId: string
  toMemberId: string
  content: string
  createTime: number
}

const minute = 60_000

const firstComments = (now: number): StoredComment[] =>
  [
    [10, '我们线上也试了“三件事”的写法，第一周就避开了一次重复采购。'],
    [11, '表格能分享一份空白的吗？'],
    [12, '收藏了，明天早会就用。'],
  ].flatMap(([member, text], index) => {
    const comment: StoredComment = {
      id: `comment-of-article-${index + 1}`,
      articleId: 'article-01',
      memberId: members[Number(member)]!.id,
      toMemberId: members[1]!.id,
      content: paragraphs(String(text)),
      createTime: now - (index + 2) * 47 * minute,
    }
    if (index !== 1) return [comment]
    const reply: StoredComment = {
      ...comment,
      id: 'reply-of-article-1',
      parentId: comment.id,
      memberId: members[1]!.id,
      toMemberId: comment.memberId,
      content: paragraphs('可以，已经放进知识库的模板分类了。'),
      createTime: comment.createTime + 9 * minute,
    }
    return [comment, reply]
  })

const follow = (memberId: string, businessId: string, index: number): Mark => ({
  id: `first-follow-${index}`,
  memberId,
  businessId,
  time: 0,
})

/** The knowledge base and the community around it. */
export const createKnowledge = (start = Date.now()) => ({
  documents: new Table('document', documents),
  /** Who has paid the points of which document. */
  downloads: new Table<Mark>('download'),
  collections: new Table('collection', earlierCollections(start)),

  sharers: new Table('sharer', sharers),
  columns: new Table('column', columns),
  circles: new Table('circle', circles),
  articles: new Table('article', articlesAt(start)),
  comments: new Table('article-comment', firstComments(start)),
  follows: new Table<Mark>(
    'community-follow',
    ['sharer-member-02', 'sharer-member-10', 'circle-1', 'circle-5'].map((id, index) =>
      follow(members[0]!.id, id, index),
    ),
  ),
  praises: new Table<Mark>('community-praise'),
  favourites: new Table<Mark>('article-favourite'),
  refused: new Table<Mark>('not-interested'),
  accusations: new Table<Mark & { accuseType: string; accuseNote: string }>('article-report'),
  /** `until`: when the column closes again. */
  subscriptions: new Table<Mark & { until: number }>('subscription', [
    {
      id: 'first-subscription',
      memberId: members[0]!.id,
      businessId: 'column-4',
      until: start + 200 * 24 * 60 * minute,
    },
    {
      id: 'old-subscription',
      memberId: members[0]!.id,
      businessId: 'column-5',
      until: start - 20 * 24 * 60 * minute,
    },
  ]),
  rewards: new Table<Mark & { amount: number }>('article-reward'),
  drafts: new Table<{ id: string } & ArticleForm>('draft'),
})
