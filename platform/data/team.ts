import { positions } from './account/personnel'
import { members, portraitOf, type Member } from './members'
import { organizations } from './organizations'

/** Somebody in a director's team. Most workers of the assembly shop have no account here. */
export interface TeamMember extends Pick<
  Member,
  'id' | 'fullName' | 'portrait' | 'organizationId' | 'positionId'
> {
  superiorId: string
}

const familyNames = '龙 段 雷 钱 汪 尹 黎 常 武 乔 贺 赖 龚 文 樊 施 邢 颜'.split(' ')
/** Of a man and a woman in turn. */
const givenNames = ['建军', '晓燕', '国强', '丽华', '志远', '春梅', '大伟', '秀英', '俊峰', '玉兰', '海涛']

const bigUnit = 'org-line'
const bigUnitSize = 45

const asOf = ({ id, fullName, portrait, organizationId, positionId }: Member, superiorId: string) => ({
  id,
  fullName,
  portrait,
  organizationId,
  positionId,
  superiorId,
})

const [first, director, teacher, ...others] = members as [Member, Member, Member, ...Member[]]
/** The accounts between them play newcomers, disabled members and so on. */
const colleagues = others.slice(7)

/** The shop floor's positions: one foreman to eight fitters. */
const [fitter, foreman] = ['装配技师', '班组长'].map(position => ({
  positionId: positions.find(({ name }) => name === position)!.id,
})) as [Pick<Member, 'positionId'>, Pick<Member, 'positionId'>]

/** Three levels below the director: first those who report to her, then theirs, then the shop floor. */
function createTeam(): TeamMember[] {
  const direct = [first, teacher, ...colleagues.slice(0, 6)]
  const second = colleagues.slice(6, 20)
  const third = colleagues.slice(20)
  const team = [
    ...direct.map(member => asOf(member, director.id)),
    ...second.map((member, index) => asOf(member, direct[(index % (direct.length - 1)) + 1]!.id)),
    ...third.map((member, index) => asOf(member, second[index % second.length]!.id)),
  ]
  const missing = bigUnitSize - team.filter(({ organizationId }) => organizationId === bigUnit).length
  const leader = second.find(({ organizationId }) => organizationId === bigUnit)!
  const workers = Array.from({ length: missing }, (_, index) => ({
    id: `worker-${index + 1}`,
    fullName: `${familyNames[index % familyNames.length]}${givenNames[index % givenNames.length]}`,
    portrait: index % 3 ? portraitOf(((index % givenNames.length) % 2) as 0 | 1, index) : '',
    organizationId: bigUnit,
    positionId: (index % 9 ? fitter : foreman).positionId,
    superiorId: leader.id,
  }))
  return [...team, ...workers]
}

const team = createTeam()

/** A director's team, down to the third level; nobody else has one. */
export function teamOf({ id, roles }: Pick<Member, 'id' | 'roles'>): (TeamMember & { level: number })[] {
  const below = (superiors: readonly string[], level: number): (TeamMember & { level: number })[] => {
    const found = team
      .filter(({ superiorId }) => superiors.includes(superiorId))
      .map(member => ({ ...member, level }))
    return level < 3 && found.length
      ? [
          ...found,
          ...below(
            found.map(one => one.id),
            level + 1,
          ),
        ]
      : found
  }
  return roles.supervisor ? below([id], 1) : []
}

export const unitOf = ({ organizationId }: Pick<TeamMember, 'organizationId'>) =>
  organizations.find(({ id }) => id === organizationId)!
