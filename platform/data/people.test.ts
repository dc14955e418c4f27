/*
 * Checks that the generated demo data is consistent whenever the demo is started. Each check
 * builds a new company under a faked clock, then compares its books: points, coins, survey
 * answers, prizes, jobs and lecturers' hours. The first two tests repeat this for several starting
 * moments, because the records are dated relative to the start.
 */
import { afterEach, expect, test, vi } from 'vitest'

afterEach(() => vi.useRealTimers())

/** The demo company as it is when it starts at a moment. Some records are made when their file loads. */
async function companyAt(time: string) {
  // The clock must be set before the modules are reset and imported, since some records are dated
  // while their file loads. Only Date is faked, so real timers keep working during the imports.
  vi.useFakeTimers({ now: new Date(time), toFake: ['Date'] })
  vi.resetModules()
  const { createData } = await import('.')
  const { positions } = await import('./account/personnel')
  return { ...createData(), positions, startedAt: Date.now() }
}

/**
 * Includes moments close to a boundary: five minutes into a year, and two minutes before March.
 * Without a zone they are read as local time.
 */
const times = ['2026-12-25T16:40', '2027-01-01T00:05', '2027-02-28T23:58', '2028-08-12T06:30']

test.each(times)('whoever starts the demo at %s finds accounts that add up', async time => {
  const { members, pointsBook, shop, startedAt } = await companyAt(time)
  for (const member of members.all()) {
    const points = pointsBook.records.where({ memberId: member.id })
    expect(points.reduce((sum, { score }) => sum + score, 0)).toBe(member.points)
    // Math.min of no records is Infinity, which passes; the sum above then still demands a balance
    // of 0.
    expect(Math.min(...points.map(({ availableScore }) => availableScore))).toBeGreaterThanOrEqual(0)

    const trades = shop.trades.where({ memberId: member.id })
    let coins = 0
    for (const { type, tradeAmount } of trades) {
      // Type 1 adds coins and any other type takes them away. The balance is checked after each
      // trade, in the table's order, so a purchase must follow the income that pays for it.
      coins += type === 1 ? tradeAmount : -tradeAmount
      expect(coins).toBeGreaterThanOrEqual(0)
    }
    expect(coins).toBe(shop.coinsOf(member))
    for (const { createTime } of [...points, ...trades]) expect(createTime).toBeLessThanOrEqual(startedAt)
  }
})

test.each(times)('at %s nobody has answered or won what was not open', async time => {
  const { ask, shop, surveys, startedAt } = await companyAt(time)
  for (const { surveyId, time: answeredAt = 0 } of surveys.answers.all()) {
    const { startsIn, endsIn } = surveys.table.require(surveyId)
    expect(answeredAt).toBeGreaterThanOrEqual(surveys.began + startsIn)
    // The earlier of the two limits counts: a survey that is still open has its end in the future,
    // and no answer may be later than the start of the demo.
    expect(answeredAt).toBeLessThanOrEqual(Math.min(startedAt, surveys.began + endsIn))
  }
  for (const { activityId, prizeId, lotteryTime } of shop.wins.all()) {
    const { startTime, prizes } = shop.lotteries.require(activityId)
    expect(prizes.map(({ id }) => id)).toContain(prizeId)
    expect(lotteryTime).toBeGreaterThanOrEqual(startTime)
    expect(lotteryTime).toBeLessThanOrEqual(startedAt)
  }
  for (const { questionId, createTime } of ask.answers.all())
    expect(createTime).toBeGreaterThan(ask.posts.require(questionId).createTime)
})

test('jobs fit their departments, and no lecturer is in two places at once', async () => {
  const { members, organizations, positions, training } = await companyAt(times[0]!)
  const misplaced = members
    .all()
    .filter(({ name }) => name !== 'yuanshan')
    .filter(
      ({ positionId, organizationId }) =>
        positions.find(({ id }) => id === positionId)?.organizationName !==
        organizations.require(organizationId).name,
    )
  // Comparing with an empty list, not a count, makes a failure show which members are misplaced.
  expect(misplaced).toEqual([])

  const places = training.activities.flatMap(({ startTime, activityLectures = [] }) =>
    activityLectures.map(({ lecturerName }) => `${lecturerName} ${startTime}`),
  )
  // A Set drops repeated pairs of lecturer and start time, so a smaller size means a clash.
  expect(new Set(places).size).toBe(places.length)
})
