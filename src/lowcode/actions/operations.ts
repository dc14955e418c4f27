import type { ActionConfig, ActionEntry, ActionOf, ActionType } from '../records/actions'
import type { EventManage, Run } from './EventManage'

/** Runs one action. `behind`: the actions that come after it. Returns false to stop the run. */
export type Operation<T extends ActionType> = (
  manage: EventManage,
  action: ActionOf<T>,
  run: Run,
  behind: readonly ActionEntry[],
) => unknown

/** Each `<type>.ts` exports its action as default. Hover styles and page events have no file: `page/` reads them. */
const files = import.meta.glob<Operation<any>>(
  ['./*.ts', '!./*.test.ts', '!./EventManage.ts', '!./operations.ts'],
  {
    eager: true,
    import: 'default',
  },
)

export const operationFor = ({ type }: Pick<ActionConfig, 'type'>): Operation<any> | undefined =>
  files[`./${type}.ts`]
