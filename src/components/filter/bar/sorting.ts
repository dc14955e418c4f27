/**
 * Keeps an order, its direction and a limit to members, and turns them into request parameters;
 * the usual sorting gives '0', 2 and ''.
 */
export interface Sorting {
  /** The place in `orders`. */
  orderBy: number
  isAscending: boolean
  isForMembers: boolean
}

export const usualSorting = (): Sorting => ({ orderBy: 0, isAscending: false, isForMembers: false })

export const sortingParams = ({ orderBy, isAscending, isForMembers }: Sorting) => ({
  orderBy: String(orderBy),
  order: isAscending ? 1 : 2,
  payTypes: isForMembers ? '3' : '',
})
