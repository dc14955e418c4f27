import { askBarAPI, type PostForm, type PublishReply } from '@/api/askBar'
import { whileBusy } from '@/commons/feedback/busy'
import { tell } from '@/commons/feedback/dialogs'
import { errorCodeOf, failureText, showFailure } from '@/commons/feedback/failure'
import { toast } from '@/commons/feedback/toast'
import { thisPage } from '@/commons/feedback/thisPage'
import { postForm } from '@/commons/http/client'
import { sendOrChange } from '@/commons/keeping/sendOnce'
import { hasOnlyAllowedWords } from '@/commons/texts/sensitiveWords'
import { t } from '@/commons/texts/i18n'
import type { Context } from '../types'
import type { AskState } from './state'

type AskContext = Context<AskState>

/** Messages for the member, by the result. */
interface Words {
  passed: string
  waiting: string
  failed?: string
}
const published: Words = { passed: 'lkh.213507374022004736', waiting: 'lkh.213507358561800192' }
const edited: Words = { passed: 'lkh.213507410348871680', waiting: 'lkh.213507395480064000' }

/** The path to edit a post or answer, by the path that published it. */
const changes: Record<string, string> = {
  [askBarAPI.submit]: askBarAPI.editQuestion,
  [askBarAPI.submitArticle]: askBarAPI.editArticle,
  [askBarAPI.shareAsk]: askBarAPI.updateShareUrl,
  [askBarAPI.submitDiscuss]: askBarAPI.editDiscuss,
  [askBarAPI.submitReply]: askBarAPI.editDiscuss,
}

/** Fields in the forms of posts, answers and replies. */
type Written = Partial<PostForm> & { questionId?: string; discussId?: string; contentText?: string }

async function sendPost(path: string, form: Written): Promise<PublishReply & { isEarlier?: boolean }> {
  const post = async (to: string, sent: Written) => (await postForm<PublishReply>(to, sent)).body
  const change = changes[path]
  if (!change) return post(path, form)
  return sendOrChange(
    [path, form.questionId ?? form.discussId].join('/'),
    form,
    ({ title = '', contentTxt, content = '' }) => title + (contentTxt ?? content),
    sent => post(path, sent),
    // The form of an answer contains the id of the question. For an edit, the answer's own id is needed.
    id => post(change, { ...form, id, ...(change === askBarAPI.editDiscuss && { discussId: id }) }),
  )
}

/** The points for a new question. There are none yet if it has to be reviewed. */
const pointsOf = ({ auditStatus, intergerAnswer = 0 }: PublishReply) =>
  auditStatus === 1 ? intergerAnswer : 0

/** Publishes a form once, and shows the result. */
async function send(
  { state }: AskContext,
  path: string,
  form: Written,
  { passed, waiting, failed }: Words,
): Promise<PublishReply> {
  try {
    const reply = await whileBusy(() => sendPost(path, form))
    state.myAskUpdate++
    if (reply.isEarlier) toast(t('lkh.client.status.earlierCounts'))
    else if (!pointsOf(reply)) toast(t(reply.auditStatus === 0 ? waiting : passed))
    return reply
  } catch (failure) {
    // This message has to be read carefully, so it stays until it is closed.
    if (errorCodeOf(failure) === 70120) void tell({ message: failureText(failure) })
    else showFailure(failure, failed && t(failed))
    throw failure
  }
}
/** The same for a page, which is closed after success. */
async function publish(
  context: AskContext,
  path: string,
  form: Written,
  words: Words,
): Promise<PublishReply> {
  const here = thisPage()
  const reply = await send(context, path, form, words)
  here.back()
  return reply
}

export const writingActions = {
  async setQuestion(context: AskContext, form: PostForm): Promise<PublishReply> {
    const here = thisPage()
    const reply = await send(context, askBarAPI.submit, form, published)
    const points = pointsOf(reply)
    if (points)
      void tell({
        title: t(published.passed),
        message: t('lkh.213514759465734144', [points]),
        confirm: t('lkh.105044'),
      }).then(here.back)
    else here.back()
    return reply
  },
  setArticle: (context: AskContext, form: PostForm): Promise<PublishReply> =>
    publish(context, askBarAPI.submitArticle, form, published),
  sharwAskbar: (context: AskContext, form: PostForm): Promise<PublishReply> =>
    publish(context, askBarAPI.shareAsk, form, { ...published, failed: 'lkh.213507450064736256' }),
  editQuestion: (context: AskContext, form: PostForm): Promise<PublishReply> =>
    publish(context, askBarAPI.editQuestion, form, edited),
  editArticle: (context: AskContext, form: PostForm): Promise<PublishReply> =>
    publish(context, askBarAPI.editArticle, form, edited),
  updateShare: (context: AskContext, form: PostForm): Promise<PublishReply> =>
    publish(context, askBarAPI.updateShareUrl, form, { ...published, passed: 'lkh.186558' }),
  editDiscuss: (
    context: AskContext,
    {
      id,
      questionId,
      content,
      contentText,
    }: { id: string; questionId: string; content: string; contentText: string },
  ): Promise<PublishReply> =>
    publish(
      context,
      askBarAPI.editDiscuss,
      { id, discussId: id, questionId, content, contentTxt: contentText },
      edited,
    ),
  /** A new answer to a post. */
  sendAnswer: (
    context: AskContext,
    answer: { questionId: string; content: string; contentTxt: string },
  ): Promise<PublishReply> => publish(context, askBarAPI.submitDiscuss, answer, published),
  /** A reply to an answer, or to another reply. */
  askSendDiscussDatasUrl: (
    context: AskContext,
    { contentText, discussId }: { contentText: string; discussId: string },
  ): Promise<PublishReply> =>
    send(
      context,
      askBarAPI.submitReply,
      // Answers and replies have different field names for their text.
      { discussId, contentText, contentTxt: contentText, content: contentText },
      { passed: 'lkh.104804', waiting: 'lkh.1065855' },
    ),

  async addArticleTag(
    { state, commit }: AskContext,
    topic: { name: string; typeName: string; rootOrganizationId?: string },
  ): Promise<void> {
    const here = thisPage()
    try {
      const { body } = await whileBusy(() => postForm(askBarAPI.articleTagAdd, topic))
      toast(t('lkh.213507472852389888'))
      if (state.tabelItems.some(({ id }) => id === body.id)) commit('DELETE_TABEL_ITMES', body)
      commit('SET_TABEL_ITEMS', body)
      here.back()
    } catch (failure) {
      showFailure(failure, t('lkh.client.ask.topicFailed'))
    }
  },

  /** Rejects if a text contains forbidden words, which are shown to the member. */
  async testMinGanCi(_: AskContext, { text }: { text: string }): Promise<void> {
    if (!(await whileBusy(() => hasOnlyAllowedWords(text)))) await new Promise(() => {})
  },
}
