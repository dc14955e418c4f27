import { twoDigits } from './items'
import { members } from './members'

export const lecturers = members.slice(1, 9).map((member, index) => ({
  lecturerId: `lecturer-${twoDigits(index + 1)}`,
  lecturerName: member.fullName,
  memberId: member.id,
  headPortraitPath: `/${member.portrait}`,
  organizationId: member.organizationId,
  levelName: ['金牌讲师', '高级讲师', '讲师'][index % 3],
}))
