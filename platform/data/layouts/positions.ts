import type { PositionNode } from '../../../src/api/siteLists'
import { positions } from '../account/personnel'

const channels = ['生产制造', '工程技术', '质量安全', '供应链', '市场销售', '职能支持', '集团后备']

/** The ways that people can take in the company: channels, and the positions in them. */
export const positionChannels: PositionNode[] = [
  ...channels.map((name, index) => ({
    id: `channel-${index + 1}`,
    parentId: '',
    name,
    type: 1,
    sequence: channels.length - index,
  })),
  ...positions.map(({ id, name }, index) => ({
    id,
    parentId: `channel-${(index % (channels.length - 1)) + 1}`,
    name,
    type: 2,
    sequence: positions.length - index,
    description: `${name}需要的课程和考试都在这里。`,
  })),
]
