import { spread, twoDigits } from '../items'

/** What the company did in a month. Every figure of the boards is counted from these. */
export interface Month {
  time: string
  /** Members who signed in, and how often from where. */
  members: number
  pc: number
  app: number
  h5: number
  learners: number
  studies: number
  trained: number
  graduated: number
  lives: number
  liveMinutes: number
  liveViews: number
  examinees: number
  /** Times 100. */
  passRate: number
}

/** The last twelve months, with a little more of everything each time. */
export function monthsUntil(now: number): Month[] {
  const today = new Date(now)
  return Array.from({ length: 12 }, (_, index) => {
    const month = new Date(today.getFullYear(), today.getMonth() - 11 + index)
    const about = (name: string, usual: number) =>
      Math.round((usual * (10 + index) * spread(`${name} ${month.getMonth()}`, 85, 116)) / 1500)
    const members = about('members', 860)
    const learners = Math.round(members * 0.8)
    const trained = about('trained', 120)
    const lives = about('lives', 14)
    return {
      time: twoDigits(month.getMonth() + 1),
      members,
      pc: about('pc', 2100),
      app: about('app', 6400),
      h5: about('h5', 900),
      learners,
      studies: learners * 6,
      trained,
      graduated: Math.round(trained * 0.84),
      lives,
      liveMinutes: lives * 55,
      liveViews: lives * 130,
      examinees: about('examinees', 310),
      passRate: index === 8 ? 10_000 : 7800 + spread(`pass ${index}`, 0, 1500),
    }
  })
}

export const sumOf = (months: readonly Month[], field: Exclude<keyof Month, 'time' | 'passRate'>) =>
  months.reduce((sum, month) => sum + month[field], 0)

/** Splits a count by weights, so that its parts always add up to it. */
export function shares(total: number, weights: readonly number[]): number[] {
  const all = weights.reduce((sum, weight) => sum + weight, 0)
  const parts = weights.map(weight => Math.floor((total * weight) / all))
  const rest = total - parts.reduce((sum, part) => sum + part, 0)
  return parts.map((part, index) => (index === 0 ? part + rest : part))
}
