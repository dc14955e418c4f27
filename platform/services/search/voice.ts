import type { Platform } from '../../types'
import { searchAPI } from '../../../src/api/search'
import type { DialogueAction, DialogueReply, DialogueRequest } from '../../../src/api/voice'

/** Kinds by the words that ask for them, with the function code by which the dialogue names each. */
const kinds: [words: RegExp, func: string][] = [
  [/课程|课/, '1'],
  [/专题/, '2'],
  [/考试|测验/, '5'],
  [/调研|问卷/, '7'],
  [/直播/, '12'],
  [/班级|培训班/, '3'],
  [/知识|文档|资料/, '4'],
  [/竞赛|比赛/, '6'],
]
/** What people say around the word that they look for. */
const aroundIt =
  /^(我想|我要|帮我|请|给我)|(找一下|找|搜索|搜|打开|看看|学习|学|有什么|有没有|关于)|(的|吗|呢|吧)$|[，。？！\s]/g

/** The dialogue of the voice search, by keyword; the demo's assistant answers with a short sound. */
export function voiceSearch({ get, post, now }: Platform) {
  /** Sentences that were answered with a question, by their session. */
  const asked = new Map<string, string>()
  let sessions = 0
  const tokens = new Set<string>()

  get(searchAPI.botCategory, () => ({ 'skill-chat': 'built', 'skill-search': 'search' }))
  get(searchAPI.unitConfig, () => ({ serviceId: 'demo-service', version: '3.0', botId: 'demo-bot' }))

  const reply = (
    action: DialogueAction,
    { session = '', origin = 'skill-search', word = '' } = {},
  ): DialogueReply => ({
    result: {
      session_id: session,
      response_list: [
        {
          origin,
          schema: {
            intent: '',
            slots: word ? [{ name: 'user_resource_item', normalized_word: word }] : [],
          },
          action_list: [action],
        },
      ],
    },
  })
  const act = (func: string, word = '') =>
    reply({ type: 'event', say: '', custom_reply: JSON.stringify({ func }) }, { word })

  function answer(sentence: string) {
    if (/你好|你是谁/.test(sentence))
      return reply(
        { type: 'satisfy', say: '我是小柏，可以帮你找课程、考试和资料。' },
        { origin: 'skill-chat' },
      )
    if (/收藏/.test(sentence)) return act('13')
    if (/任务/.test(sentence)) return act('14')
    const kind = kinds.find(([words]) => words.test(sentence))
    const word = sentence.replace(kind?.[0] ?? '', '').replace(aroundIt, '')
    if (kind) return act(kind[1], word)
    if (!word || /天气/.test(sentence)) return reply({ type: 'failure', say: '' })
    // It is clear what is looked for, not where.
    const session = `session-${++sessions}`
    asked.set(session, word)
    const option_list = ['课程', '考试', '知识'].map(option => ({ option }))
    return reply(
      { type: 'clarify', say: `想找哪一种“${word}”？`, refine_detail: { option_list } },
      { session },
    )
  }

  post(searchAPI.unitService, ({ form }) => {
    const { session_id: session, request } = form as DialogueRequest
    const before = asked.get(session)
    asked.delete(session)
    return answer(before ? `${before}${request.query}` : request.query)
  })

  /** A token holds for ten minutes. */
  get(searchAPI.accessToken, () => {
    const token = `speech-${now() + 600_000}`
    tokens.add(token)
    return { token }
  })
  post(searchAPI.speech, ({ form }) => {
    const isValid = tokens.has(form.tok) && Number(String(form.tok).split('-')[1]) > now()
    return isValid ? { url: '/media/audio/reply.mp3' } : { err_no: '502' }
  })
}
