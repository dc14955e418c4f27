import { computed, ref, shallowRef } from 'vue'
import { statusOfFailure, type StatusWord } from '@/components/statusWords'
import type { ActionOf } from '../records/actions'
import { compNames } from '../records/nodes'
import type { Assignment } from '../records/params'
import { attributeMark, dataKinds, type ValueRef } from '../records/references'
import { nodesByUid } from '../values/nodes'
import type { PageInterface } from './pageInterface'

const writtenInLists: readonly string[] = [compNames.formTable, compNames.stage]

/**
 * The records that a page reads into its fields as it opens. Nobody writes before they are there: a late one would
 * replace what was typed, and a form whose record is missing would be saved as an empty one.
 */
export function useFirstReads(page: PageInterface) {
  const underWay = ref(0)
  const failure = shallowRef<unknown>()

  function isField([kind, uid, part]: ValueRef) {
    const node = nodesByUid(page.pageInfor).get(String(uid))
    return (
      Number(kind) === dataKinds.component &&
      !String(part).startsWith(attributeMark) &&
      (node?.type === 'form' || writtenInLists.includes(node?.compName ?? ''))
    )
  }
  const fillsFields = (rows: readonly Assignment[]): boolean =>
    rows.some(row =>
      'paramMaps' in row ? fillsFields(row.paramMaps) : Array.isArray(row.code) && isField(row.code),
    )

  return {
    /** What stands in place of the page's components. */
    status: computed((): StatusWord | undefined => {
      if (failure.value !== undefined) return statusOfFailure(failure.value)
      return underWay.value ? 'loading' : undefined
    }),
    hasFailed: computed(() => failure.value !== undefined),
    forget: () => (failure.value = undefined),
    async follow({ outputParams, returnActions }: ActionOf<'setInterface'>, answer: Promise<unknown>) {
      const following = (returnActions?.success ?? []).flatMap(action =>
        'setConfig' in action ? action.setConfig : [],
      )
      if (!fillsFields([outputParams ?? [], following].flat())) return
      underWay.value++
      try {
        await answer
      } catch (error) {
        // The company has its own way to go on.
        if (!returnActions?.fail?.length) failure.value = error ?? {}
      } finally {
        underWay.value--
      }
    },
  }
}
