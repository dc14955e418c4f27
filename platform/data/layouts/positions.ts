import type { PositionNode } from '../../../src/api/siteLists'
import { positions } from '../account/personnel'

/** The ways that people can take in the company, each with the first of its positions: the next ones are its own, too. */
const channels = [
  ['工程技术', '产品经理'],
  ['市场销售', '大客户经理'],
  ['生产制造', '生产主管'],
  ['质量安全', '质检员'],
  ['供应链', '采购工程师'],
  ['职能支持', '培训经理'],
] as const

const starts = channels.map(([, first]) => positions.findIndex(({ name }) => name === first))

export const positionChannels: PositionNode[] = [
  ...channels.map(([name], index) => ({
    id: `channel-${index + 1}`,
    parentId: '',
    name,
    type: 1,
    sequence: index,
  })),
  ...positions.map(({ id, name }, index) => ({
    id,
    parentId: `channel-${starts.filter(start => start <= index).length}`,
    name,
    type: 2,
    sequence: index,
    description: `${name}需要的课程和考试都在这里。`,
  })),
]
