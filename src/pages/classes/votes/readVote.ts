/*
 * Fetches a vote and gives its questions one shape, so that callers find an options list whether
 * the service sent options or only questionAttrs.
 */
import type { VotePaper, VoteQuestion } from '@/api/vote'
import type { Path } from '@/api/service'
import { read } from '@/commons/http/client'

/** The service keeps votes as surveys, and may answer with their options. */
const optionsOf = ({ options, questionAttrs = [] }: VoteQuestion) =>
  options ??
  questionAttrs.map(({ id, name, value, selectPercent }) => ({
    id: id ?? name,
    content: value,
    selectPercent,
  }))

export async function readVote(path: Path<VotePaper>, params?: object): Promise<VotePaper> {
  const vote = await read(path, params)
  // Of a dimension only its questions go on; its other fields are dropped here.
  const dimensions = vote.dimensions.map(({ questions }) => ({
    questions: questions.map(question => ({ ...question, options: optionsOf(question) })),
  }))
  return { ...vote, dimensions }
}
