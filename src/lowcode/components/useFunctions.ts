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

/** What the actions hear beside the row, and what else a run does. */
interface Course extends ExtraData {
  /** The question is over, whatever the answer. */
  answered?: () => void
  /** The component's own part, before the actions. */
  work?: () => unknown
}

/** The functions that a component offers for itself or for its rows. While one is at work, the others wait. */
export function useFunctions(props: Readonly<NodeProps>, keys: FunctionKeys) {
  const page = usePage()
  const running = shallowRef<{ one: ListedFunction; row?: Row }>()

  /** By the member's rights, on whichever row. */
  const isAllowed = ({ authType }: ListedFunction) =>
    !authType || hasPermission(authType, '', '', page.permissionsInfo)

  return {
    running,
    nameOf: (one: ListedFunction) => getI18nText(one[keys.nameI18n], one[keys.name]),
    isAllowed,
    /** To the member who is signed in, for this row. */
    isOffered: (one: ListedFunction, row?: Row, eventVariable?: Row) =>
      isAllowed(one) &&
      (!one.isShowByRule ||
        evaluateConditionRules({ ...pageData(page, row), eventVariable, rules: one.rules })),
    /** Asks where that is configured, and runs the actions. Settles with all of it. */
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
