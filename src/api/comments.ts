import type { Page } from './records'
import { service, type Path } from './service'

/** Comments of every kind of item. The two deletions take "/" and an id behind them. */
export const commentAPI = service({
  commentListUrl: 'system/comment/front' as Path<Page<CommentItem>>,
  replyListUrl: 'system/comment/reply' as Path<Page<CommentReply>>,
  judgeUrl: 'system/sensitive/judge-str' as Path<never, string[] | undefined>,
  commitCommentUrl: 'system/comment' as Path<never, WrittenRemark>,
  commitCommentReplyUrl: 'system/comment/reply' as Path<never, WrittenReply>,
  praiseUrl: 'system/comment/praise' as Path<never, { id: string }>,
  cancelPraiseUrl: 'system/comment/cancel-praise' as Path<never, void>,
  submitTipoffUrl: 'system/comment-accuse/save' as Path<never, void>,
  delComment: 'system/comment/:id' as Path<never, void>,
  delReply: 'system/comment/del-reply/:id' as Path<never, void>,
})

/** What can be answered, praised and reported. */
export const commentObjects = { comment: 1, reply: 2 } as const
export type CommentObject = (typeof commentObjects)[keyof typeof commentObjects]

/** What a comment and a reply have in common. */
export interface Remark {
  id: string
  memberId: string
  memberName: string
  /** Stored path of the author's portrait. */
  avatarId?: string
  /** HTML. */
  content: string
  createTime: number
  /** The reader's own praise. */
  praiseId?: string
  praiseCount?: number
}

/** What was just written, as its author gets it back. */
export interface WrittenRemark extends Pick<Remark, 'id' | 'memberId' | 'content' | 'praiseId'> {
  memberName?: string
  avatarId?: string
  /** 0: waits for its review. */
  auditStatus?: number
}
export type WrittenReply = WrittenRemark & Pick<CommentReply, 'parentId' | 'toMemberId' | 'toMemberName'>

export interface CommentItem extends Remark {
  /** Replies as the server counts them. */
  commentCount?: number
  /** Those that are loaded. */
  replies?: CommentReply[]
  topStatus?: number
  essenceStatus?: number
}

export interface CommentReply extends Remark {
  /** The comment that it belongs to. */
  parentId: string
  toMemberId?: string
  toMemberName?: string
}

export interface TipoffReport {
  /** Of the reasons: "1" to "4". */
  type: string
  accuseNote: string
  objectType: string
  sourceId: string
  sourceType: string | number
  sourceTitle: string
  /** The reported comment, its author and its text; "0" when the item itself is reported. */
  id: string
  beUserId: string
  content: string
  /** Where the comment stands, for competitions. */
  ext?: number
}
