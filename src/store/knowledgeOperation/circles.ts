import type { CircleRecord, KnowledgeCircle } from '@/api/knowledgeOperation'

/** A circle with defaults for the fields that the service leaves out. */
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
