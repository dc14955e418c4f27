import { goodsTypes, orderStates } from '../../../src/api/payments'
import { courses } from '../study/courses'
import type { PayOrder } from '.'

const day = 24 * 3600 * 1000

/** What a member bought earlier: one order in each state, the newest last. */
export const earlierOrders = (now: number): PayOrder[] =>
  Object.values(orderStates)
    .reverse()
    .map((status, index, { length }) => {
      const { id: goodsId, name: goodsName, coverPath } = courses[index + 9]!
      const createTime = now - (length - 1 - index) * 9 * day
      return {
        id: `2026-${status}`,
        memberId: 'member-03',
        goodsId,
        goodsName,
        goodsType: goodsTypes.course,
        goodsNum: 1,
        pcUrl: coverPath,
        unitType: index % 2 ? 2 : 1,
        amount: 990 + index * 250,
        status,
        createTime,
        ...(status > orderStates.paying && status < orderStates.expired && { payTime: createTime + 60_000 }),
        ...(status === orderStates.examining && {
          refund: { reason: '部门已经统一购买了这门课程。', proofPicsUrl: '' },
        }),
      }
    })
