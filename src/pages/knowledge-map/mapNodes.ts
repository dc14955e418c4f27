/** What the nodes of the map stand for. */
export const kinds = {
  lecturer: 0,
  /** The member's own courses and subjects. */
  content: 1,
  tags: 2,
  subordinates: 3,
  person: 4,
  course: 5,
  subject: 6,
  /** What is recommended to the member. */
  interested: 7,
  /** The member's main position, or one that a position leads to. */
  post: 8,
  /** The member's job. */
  job: 9,
  tag: 10,
} as const
export type Kind = (typeof kinds)[keyof typeof kinds]

/** Each first node has a colour of its own, which all that unfolds from it takes over. */
export const categories = { content: 0, subordinate: 1, post: 2, job: 3, tags: 4, interested: 5 } as const

export interface MapNode {
  /** The id of what it stands for. */
  name: string
  /** Its label, shortened. */
  showName: string
  originalName: string
  category: number
  kind: Kind
  /** Courses and subjects say whether they are required, and how far the member is. */
  state?: string
}

const shorten = (name: string, most: number) => (name.length > most ? `${name.slice(0, most)}...` : name)

export const nodeOf = (kind: Kind, category: number, id: string, name: string): MapNode => ({
  name: id,
  showName: shorten(name, kind === kinds.lecturer || kind === kinds.post ? 8 : 10),
  originalName: name,
  category,
  kind,
})

export const isStudy = ({ kind }: Pick<MapNode, 'kind'>) => kind === kinds.course || kind === kinds.subject

/** A label on two lines, as a circle holds it. Chinese names break anywhere, others between their words. */
export function inCircle(name: string): string {
  if (!/\p{Script=Han}/u.test(name))
    return name
      .split(' ', 3)
      .map(word => shorten(word, 12))
      .join('\n')
  if (name.length <= 3) return name
  if (name.length === 4) return `${name.slice(0, 2)}\n${name.slice(2)}`
  return `${name.slice(0, 3)}\n${name.slice(3, 6)}${name.length > 6 ? '...' : ''}`
}
