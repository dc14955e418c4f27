/*
 * Turns a question from the server into the shape that the talk keeps; a missing answer becomes an
 * empty list, a given one a list of one, as host.
 */
import type { RoomQuestion } from '@/api/live'
import { dateFormat } from '@/commons/formats/time'
import type { Question } from './talk'

const timeOfDay = (time: number) => dateFormat(time, 'H:i:s')

/** A question as the talk shows it. */
export const asQuestion = ({ id, userId, nickname, content, time, answer }: RoomQuestion): Question => ({
  id,
  askerId: userId,
  name: nickname,
  text: content,
  time: timeOfDay(time),
  answers: answer
    ? [{ name: answer.name, text: answer.content, time: timeOfDay(answer.time), role: 'host' }]
    : [],
})
