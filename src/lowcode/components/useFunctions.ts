import { shallowRef } from 'vue'
import { pageData, usePage } from '../page/pageInterface'
import type { FunctionKeys, ListedFunction } from '../records/functions'
import { getI18nText } from '../texts'
import { evaluateConditionRules } from '../values/conditions'
import { hasPermission } from '../values/visibility'
import { confirmFirst } from './confirmFirst'
import { placeOf, type NodeProps } from './nodeProps'
import type { ExtraData } from '../actions/EventManage'

type Row = Record<string, any>

/** Context for the actions beside the row, and callbacks of a run. */
interface Course extends ExtraData {
  /** Called when the confirmation dialog closes, whatever the answer. */
  answered?: () => void
  /** The component's own work, which runs before the actions. */
  work?: () => unknown
}

/** The buttons that a component offers for itself or for its rows. While one runs, the others are disabled. */
export function useFunctions(props: Readonly<NodeProps>, keys: FunctionKeys) {
  const page = usePage()
  const running = shallowRef<{ one: ListedFunction; row?: Row }>()

  /** Checks the member's permissions, independent of the row. */
  const isAllowed = ({ authType }: ListedFunction) =>
    !authType || hasPermission(authType, '', '', page.permissionsInfo)

  return {
    running,
    nameOf: (one: ListedFunction) => getI18nText(one[keys.nameI18n], one[keys.name]),
    isAllowed,
    /** Checks permissions and the conditions for this row. */
    isOffered: (one: ListedFunction, row?: Row, eventVariable?: Row) =>
      isAllowed(one) &&
      (!one.isShowByRule ||
        evaluateConditionRules({ ...pageData(page, row), eventVariable, rules: one.rules })),
    /** Asks for confirmation if configured, then runs the actions. Resolves when all have finished. */
    async run(one: ListedFunction, row?: Row, { answered, work, ...place }: Course = {}) {
      if (running.value) return
      running.value = { one, row }
      try {
        const asked = {
          required: one[keys.asks],
          requiredText: one[keys.question],
          requiredTextI18n: one[`${keys.question}I18n`],
        }
        const isWanted = await confirmFirst(asked, page, row)
        answered?.()
        if (!isWanted) return
        await work?.()
        const { eventType = 'click' } = keys.event ?? {}
        await props.trigFunc(
          eventType,
          { actionData: one[keys.events] ?? [] },
          { ...placeOf(props), ...(row && { partVariable: row }), ...place },
        )
      } finally {
        running.value = undefined
      }
    },
  }
}
