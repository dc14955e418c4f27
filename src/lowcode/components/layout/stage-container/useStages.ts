import { computed, onUnmounted, shallowRef, watch } from 'vue'
import { claimNow, moveItems } from '../../../page/claims'
import { usePage } from '../../../page/pageInterface'
import { valuePlace } from '../../../page/places'
import { getHashQueryParam } from '../../../service/pageAddress'
import { getI18nText } from '../../../texts'
import { toChineseNumeral } from '../../../values/numerals'
import { withValueAt } from '../../../values/paths'
import type { NodeProps } from '../../nodeProps'
import { useStoredValue } from '../../useStoredValue'
import { stageTexts } from './texts'

export interface Stage {
  /** Stored stages may have no name. Members then see an error. */
  name?: string
  /** Index of the stage, from 0. */
  order: number
  id: string
  /** The values of the stage's fields, by uid. */
  formData: Record<string, any>
}
/** Data of a stage that are not stored. */
interface Head {
  key: string
  number: number
}

function nameOf(number: number) {
  const pattern = getI18nText(stageTexts.stageName)
  return pattern.includes('阶段') ? `阶段${toChineseNumeral(number)}` : pattern.replace('{1}', String(number))
}

let lastKey = 0
const headOf = (number: number): Head => ({ key: String(++lastKey), number })

/** The stages of a container. They are its value, so actions can change them too. There is always at least one. */
export function useStages(props: Readonly<NodeProps>) {
  const page = usePage()
  const { uid } = props.compData.compAttr
  const { stored, write, isDesigned } = useStoredValue(props)
  const first = (): Stage => ({ name: nameOf(1), order: 0, id: '', formData: {} })
  const onCanvas = [first()]
  const stages = computed((): Stage[] => (stored()?.code?.length ? stored().code : onCanvas))
  const heads = shallowRef<readonly Head[]>([])

  watch(
    () => stored()?.code?.length,
    (length: number | undefined) => {
      if (!length && !isDesigned) return write({ ...stored(), code: [first()] })
      if (heads.value.length !== stages.value.length)
        heads.value = stages.value.map((_, index) => headOf(index + 1))
    },
    { immediate: true, flush: 'sync' },
  )

  /** Moves stages together with their `heads`. Responses that are still pending are written to the new position. */
  function arrange(next: readonly Stage[], nextHeads: readonly Head[]) {
    const place = valuePlace(uid, 'code')
    moveItems(page, place, index => nextHeads.indexOf(heads.value[index]!))
    claimNow(page, [...place, 'order'])
    heads.value = nextHeads
    write({ ...stored(), code: next.map((stage, order) => ({ ...stage, order })) })
  }
  function swap<T>(list: readonly T[], index: number, other: number): T[] {
    const copy = [...list]
    ;[copy[index], copy[other]] = [copy[other]!, copy[index]!]
    return copy
  }

  /**
   * Copies only the objects on the path to the value, so that the fields of other stages are not re-rendered.
   * `formData` is created if it is missing.
   */
  const change = (index: number, path: string[], value: unknown) =>
    write(withValueAt(stored(), ['code', index, ...path], value, true))

  /** Without a token the page was opened by an external link and is read-only, so names are not checked. */
  const validator = () => ({
    success: !getHashQueryParam('token') || stages.value.every(({ name }) => name?.trim()),
    message: '',
  })
  if (!isDesigned) {
    page.addSaasValidators(validator)
    onUnmounted(() => page.removeSaasValidators(validator))
  }

  return {
    stages,
    heads,
    addStage() {
      const number = Math.max(0, ...heads.value.map(head => head.number)) + 1
      arrange(
        [...stages.value, { name: nameOf(number), order: 0, id: '', formData: {} }],
        [...heads.value, headOf(number)],
      )
    },
    move: (index: number, other: number) =>
      arrange(swap(stages.value, index, other), swap(heads.value, index, other)),
    remove: (index: number) =>
      arrange(
        stages.value.filter((_, place) => place !== index),
        heads.value.filter((_, place) => place !== index),
      ),
    change,
    rename(index: number, name: string) {
      claimNow(page, valuePlace(uid, 'code', index, 'name'))
      change(index, ['name'], name)
    },
  }
}
