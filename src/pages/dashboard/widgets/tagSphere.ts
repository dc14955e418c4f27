/** Words on a sphere that turns; places lie between -1 and 1. */
export interface Tag {
  text: string
  x: number
  y: number
  z: number
}

/** Spreads words evenly, so that none covers another. */
export const tagSphere = (texts: readonly string[]): Tag[] =>
  texts.map((text, index) => {
    const y = 1 - (2 * (index + 0.5)) / texts.length
    const radius = Math.sqrt(1 - y * y)
    const angle = index * Math.PI * (3 - Math.sqrt(5))
    return { text, x: radius * Math.cos(angle), y, z: radius * Math.sin(angle) }
  })

/** Turns the sphere about its upright axis, and about the one that lies across. */
export function turn(tags: Tag[], across: number, upright: number) {
  const [sinA, cosA, sinB, cosB] = [Math.sin(across), Math.cos(across), Math.sin(upright), Math.cos(upright)]
  for (const tag of tags) {
    const x = tag.x * cosA + tag.z * sinA
    const z = tag.z * cosA - tag.x * sinA
    Object.assign(tag, { x, y: tag.y * cosB - z * sinB, z: z * cosB + tag.y * sinB })
  }
}
