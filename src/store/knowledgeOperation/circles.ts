import type { CircleRecord, KnowledgeCircle } from '@/api/knowledgeOperation'

/** A circle as every page reads it, whatever the service has left out. */
export const circleOf = ({
  id,
  name = '',
  coverPath = '',
  desc,
  contentNum,
  popluarNum = 0,
  attention,
  read = 0,
}: CircleRecord): KnowledgeCircle => ({
  id,
  name,
  coverPath,
  desc,
  contentNum,
  popularity: popluarNum,
  view: read,
  isAttention: Boolean(attention),
})
