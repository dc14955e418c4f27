import {
  commentAPI,
  type CommentObject,
  type CommentReply,
  type TipoffReport,
  type WrittenRemark,
  type WrittenReply,
} from '@/api/comments'
import type { CurrentUser } from '@/api/records'
import type { CommentType } from '@/commons/items/businessTypes'
import { whileBusy } from '@/commons/feedback/busy'
import { showFailure } from '@/commons/feedback/failure'
import { http, postForm, postJson } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { t } from '@/commons/texts/i18n'
import { sendOnce } from '@/commons/keeping/sendOnce'
import { rootVm } from '@/commons/rootView'
import { hasOnlyAllowedWords } from '@/commons/texts/sensitiveWords'
import { toast } from '@/commons/feedback/toast'
import type { Context } from '../types'
import type { CommentState } from './state'

type CommentContext = Context<CommentState>

/** A comment to publish. Inputs of external libraries expect that its text is emptied then. */
export interface CommentDraft {
  commentText: string
  businessId: string
  businessType: CommentType
  /** The item's title. */
  title?: string
  /** Called when the comment was accepted. */
  cb?: () => void
}

export interface ReplyDraft {
  /** The comment that was replied to first. */
  commentId: string
  /** The comment or reply that is answered, and its author. */
  objectId: string
  objectType: CommentObject
  toMemberId: string
  content: string
  title?: string
}

export interface Praise {
  businessId: string
  title?: string
  /** The author of the liked text. */
  toMemberId: string
  objectId: string
  objectType: CommentObject
  /** For competitions only. */
  businessType?: CommentType
  ext?: number
}

const say = (key: string) => toast({ message: t(key), position: 'middle' })

/** Shows the server's message, if there is one. */
function sayWhy(failure: unknown, otherwise: string) {
  const { body } = (failure ?? {}) as { body?: { message?: string } }
  if (body?.message) toast(body.message)
  else showFailure(failure, { always: t(otherwise) })
}

/** A new text for the list. The reply may lack some fields. */
const written = <T extends WrittenRemark>(answer: T, author?: CurrentUser) => ({
  ...answer,
  memberName: answer.memberName || (author?.fullName ?? ''),
  avatarId: answer.avatarId || author?.headPortraitPath,
  createTime: Date.now(),
})

export const writingActions = {
  /**
   * Publishes a comment, unless it contains forbidden words. Returns true if it was accepted; otherwise the member has
   * seen why not.
   */
  judgeComment: (context: CommentContext, draft: CommentDraft): Promise<boolean> =>
    whileBusy(async () => {
      const isAllowed = await hasOnlyAllowedWords(draft.commentText).catch(failure => {
        sayWhy(failure, 'lkh.1067707')
        return false
      })
      return isAllowed && context.dispatch('commitComment', draft)
    }),

  async commitComment({ state, commit }: CommentContext, draft: CommentDraft): Promise<boolean> {
    const { commentText: content, businessId, businessType, title } = draft
    const form = { content, businessId, businessType, title, available: true }
    let answer: WrittenRemark
    try {
      answer = await sendOnce(`comment/${businessId}`, form, async marked => {
        const reply = await postForm(commentAPI.commitCommentUrl, marked)
        return reply.body
      })
    } catch (failure) {
      sayWhy(failure, 'lkh.1067707')
      return false
    }
    draft.commentText = ''
    const isShown = answer.auditStatus !== 0
    // The member may have opened another item meanwhile.
    if (isShown && businessId === state.businessId) {
      const counts = { praiseCount: 0, commentCount: 0, replies: [] }
      commit('COMMIT_COMMENT', { ...written(answer, rootVm.global.currentUser), ...counts })
    }
    say(isShown ? 'lkh.1067706' : 'lkh.1065591')
    draft.cb?.()
    return true
  },

  /** Publishes a reply and returns it for `COMMIT_REPLY`: null if it has to be reviewed, `undefined` after an error. */
  commitReplyMatch: (
    _: CommentContext,
    {
      toMemberName,
      commentIndex,
      currentUser,
      ...draft
    }: ReplyDraft & { toMemberName: string; commentIndex?: number; currentUser?: CurrentUser },
  ): Promise<{ commentIndex?: number; item: CommentReply } | null | undefined> =>
    whileBusy(async () => {
      try {
        if (!(await hasOnlyAllowedWords(draft.content))) return undefined
        const { body } = await sendOnce(`reply/${draft.commentId}`, draft, form =>
          postForm(commentAPI.commitCommentReplyUrl, form),
        )
        toast(t(body.auditStatus === 0 ? 'lkh.1065591' : 'lkh.1067706'))
        if (body.auditStatus === 0) return null
        const item = { ...written(body, currentUser), toMemberName: body.toMemberName || toMemberName }
        return { commentIndex, item }
      } catch (failure) {
        sayWhy(failure, 'lkh.1067707')
        return undefined
      }
    }),

  /** Only sends the request, without a message. */
  componentsResultCommit: (
    _: CommentContext,
    reply: {
      memberId: string
      commentId: string
      objectId: string
      objType: CommentObject
      replayContent: string
      title?: string
    },
  ): Promise<WrittenReply> =>
    whileBusy(async () => {
      const { memberId, commentId, objectId, objType, replayContent, title } = reply
      const draft: ReplyDraft = {
        toMemberId: memberId,
        commentId,
        objectId,
        objectType: objType,
        content: replayContent,
        title,
      }
      return (await postJson(commentAPI.commitCommentReplyUrl, draft)).body
    }),

  /** Resolves when the comment is deleted. Rejects after an error, which is shown. */
  delComment: (context: CommentContext, id: string): Promise<void> =>
    whileBusy(async () => {
      await erase(pathWith(commentAPI.delComment, { id }))
      context.commit('DROP_COMMENT', id)
    }),

  /** The same for a reply to the open comment. */
  delReply: (context: CommentContext, id: string): Promise<void> =>
    whileBusy(async () => {
      await erase(pathWith(commentAPI.delReply, { id }))
      const left = context.state.commentInfo.replies.filter(reply => reply.id !== id)
      context.commit('SET_COMMIT_REPLY', left)
      context.commit('COMMIT_DELREPLY', left)
    }),

  componentsCanPraise: async (_: CommentContext, praise: Praise): Promise<{ id: string }> =>
    (await postForm(commentAPI.praiseUrl, praise)).body,
  componentsCancelPraise: async (_: CommentContext, id: string): Promise<void> =>
    void (await postForm(commentAPI.cancelPraiseUrl, { id })),
  componentsSubmitTipoffUrl: async (_: CommentContext, report: TipoffReport): Promise<void> =>
    void (await sendOnce(`report/${report.sourceId}/${report.id}`, report, form =>
      postForm(commentAPI.submitTipoffUrl, form),
    )),
}

async function erase(path: string) {
  try {
    await http.delete(path)
    say('lkh.105065')
  } catch (failure) {
    sayWhy(failure, 'lkh.105215')
    throw failure
  }
}
