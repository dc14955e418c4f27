import type { ActionConfig, ActionEntry, ActionOf, ActionType } from '../records/actions'
import type { EventManage, Run } from './EventManage'

/** Does what an action is configured to do, before those that stand `behind` it. False stops the run. */
export type Operation<T extends ActionType> = (
  manage: EventManage,
  action: ActionOf<T>,
  run: Run,
  behind: readonly ActionEntry[],
) => unknown

/** `<type>.ts` exports as its default what pages do. Hover styles and page events have none: they are read by others. */
const files = import.meta.glob<Operation<any>>(
  ['./*.ts', '!./*.test.ts', '!./EventManage.ts', '!./operations.ts'],
  {
    eager: true,
    import: 'default',
  },
)

export const operationFor = ({ type }: Pick<ActionConfig, 'type'>): Operation<any> | undefined =>
  files[`./${type}.ts`]
