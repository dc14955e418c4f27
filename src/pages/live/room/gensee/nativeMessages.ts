import { dateFormat } from '@/commons/formats/time'
import type { Answer, ChatMessage, Question } from '../talk'

/** A chat message as Android's room and an iPhone's write it. Times are whole seconds. */
export type NativeChat =
  | { userInfo: { name: string; id: string }; chatMsg: string; sendTime: string }
  | { senderName: string; content: string; senderUserID: string; sendTime: string; sendSuc?: string }

const timeOf = (seconds: string | number, pattern: string) => dateFormat(Number(seconds) * 1000, pattern)

export function chatOf(chat: NativeChat): ChatMessage & { senderId: string } {
  const [senderId, name, text] =
    'userInfo' in chat
      ? [chat.userInfo.id, chat.userInfo.name, chat.chatMsg]
      : [chat.senderUserID, chat.senderName, chat.content]
  const id = [senderId, chat.sendTime, text].join()
  return { id, senderId: String(senderId), name, text, time: timeOf(chat.sendTime, 'H:i') }
}

interface AndroidQuestion {
  strQuestionId: string
  strQuestionOwnerName: string
  strQuestionContent: string
  dwQuestionTime: string
  /** "0" or nothing while it has no answer. */
  dwAnswerTime?: string
  strAnswerContent?: string
  strAnswerOwnerName?: string
}
/** An iPhone tells a question and each of its answers apart. */
interface IosQuestion {
  question: {
    questionId: string
    isCanceled: number | string
    /** 0: this is an answer. */
    isQuestion: number | string
    time: string
    ownerName: string
    qContent: string
    resName?: string
    rContent?: string
    sendSuc?: string
  }
}
export type NativeQuestion = AndroidQuestion | IosQuestion

const answer = (name = '', text = '', time: string): Answer => ({ name, text, time: timeOf(time, 'H:i:s') })

/** A question with what is new of it; `known` is how it stood. */
export function questionOf(told: NativeQuestion, known?: Question): Question {
  if ('strQuestionId' in told) {
    const { dwAnswerTime } = told
    return {
      id: told.strQuestionId,
      name: told.strQuestionOwnerName,
      text: told.strQuestionContent,
      time: timeOf(told.dwQuestionTime, 'H:i:s'),
      answers: Number(dwAnswerTime)
        ? [answer(told.strAnswerOwnerName, told.strAnswerContent, dwAnswerTime!)]
        : [],
    }
  }
  const { questionId, isCanceled, isQuestion, time, ownerName, qContent, resName, rContent } = told.question
  const isAnswer = Number(isQuestion) === 0
  const answers = known?.answers ?? []
  return {
    id: questionId,
    name: ownerName,
    text: qContent,
    time: known?.time ?? timeOf(time, 'H:i:s'),
    isCancelled: Number(isCanceled) === 1,
    answers:
      isAnswer && !answers.some(({ text }) => text === rContent)
        ? [...answers, answer(resName, rContent, time)]
        : answers,
  }
}
