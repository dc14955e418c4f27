import { getCurrentInstance, onUnmounted, shallowRef, useId, watch } from 'vue'
import type { Callbacks } from '../../actions/EventManage'
import type { Validation } from '../../page/pageModule'
import { useRelease } from '../../page/useRelease'
import { useDesign } from '../../page/design'
import { nextAct } from '../../page/claims'
import { pageData, usePage } from '../../page/pageInterface'
import { getCompAttrI18n } from '../../texts'
import { evaluateConditionRules } from '../../values/conditions'
import { isEmpty } from '../../values/paths'
import { placeOf, type NodeProps } from '../nodeProps'
import { followChange, newsOf } from '../newsOf'
import { useEditType } from '../useEditType'
import { useStoredValue } from '../useStoredValue'
import { optionsOf, settingsOf } from './settings'
import { typedValue, type FieldValue } from './typedValue'

const isYes = (required: unknown) => [1, '1', true, 'true'].includes(required as number)

/** The position of an element, or of its nearest visible parent. */
function laidOut(element: HTMLElement | null) {
  let box = element
  while (box && !box.getClientRects().length) box = box.parentElement
  return box?.getBoundingClientRect()
}

/**
 * The base of all fields on configured pages: value, edit state, validation and events. It returns functions, not
 * values. Call them while rendering, so that a change re-renders only the components that use it.
 */
export function useField(props: Readonly<NodeProps>, kind: FieldValue = typedValue) {
  const page = usePage()
  const { uid } = props.compData.compAttr
  const instance = getCurrentInstance()!
  const editType = useEditType(props)
  const release = useRelease()
  const design = useDesign()
  const { isDesigned, stored, write, enter, doer, lookUp } = useStoredValue(props)

  const attributes = () => props.compData.compAttr
  const value = (): any => {
    const present = stored()
    return isDesigned || present === undefined ? kind.start(attributes()) : present
  }

  /** Raises an event. `eventParams` are passed to its actions. */
  const tell = (eventType: string, eventParams?: object, by = nextAct(), calls?: Callbacks) =>
    props.trigFunc(
      eventType,
      props.compData.actionModel,
      { ...placeOf(props), ...(eventParams && { eventParams }), doer: by },
      calls,
    )

  function isRequired() {
    const { required: ofNode, conditions } = attributes()
    const required = settingsOf(attributes()).required ?? ofNode
    return Number(required) === 2
      ? evaluateConditionRules({ ...pageData(page, props.value), rules: conditions })
      : isYes(required)
  }

  const fault = shallowRef<string>()
  function check() {
    fault.value = editType() === 'edit' ? kind.faultOf(value(), attributes(), isRequired()) : undefined
    return fault.value
  }

  const isSame = (one: unknown, other: unknown) =>
    kind.comparable(one, attributes()) === kind.comparable(other, attributes())
  const isNews = newsOf(page, props)
  let entered: unknown
  function follow(now: unknown) {
    if (now !== entered) kind.replaced?.()
    if (now === undefined) {
      const start = kind.start(attributes())
      // The default is written to the page's data, so that it is also sent if the member changes nothing.
      if (!isEmpty(start)) return write(start)
    }
    const comparable = kind.comparable(now, attributes())
    if (!isNews(comparable)) return
    const by = doer()
    // What follows from a value of the page is read anew, as the value itself.
    void tell('change', undefined, by, by.by === 'member' ? followChange(page, props, comparable) : {})
    if (fault.value !== undefined) check()
  }
  if (!isDesigned) watch(stored, follow, { immediate: true })
  // In the designer's live preview a changed default replaces the old one, unless something was entered.
  if (design?.isLive)
    watch(
      () => kind.start(attributes()),
      (next, before) => isSame(stored(), before) && write(next),
    )

  async function validator(): Promise<Validation> {
    if (isDesigned || props.isStepShown?.() === false) return { success: true, message: '' }
    const message = check()
    if (message === undefined) return { success: true, message: '' }
    const element = instance.vnode.el as HTMLElement
    const { top = 0 } = laidOut(element) ?? {}
    return {
      success: false,
      message,
      element,
      top,
      type: element.getClientRects().length ? 'default' : 'modal',
    }
  }
  const validation = { uid, validator }
  page.addSaasValidators(validation)
  onUnmounted(() => page.removeSaasValidators(validation))

  return {
    /** The id of the input, for its label. */
    id: useId(),
    attributes,
    isDesigned,
    value,
    write(next: unknown) {
      entered = next
      enter(next)
    },
    /** Adds loaded or computed data to the value. This does not count as input of the member. */
    complete(next: unknown) {
      entered = next
      write(next)
    },
    lookUp,
    doer,
    editType,
    isRequired,
    label: () => getCompAttrI18n(attributes(), 'label'),
    options: () => optionsOf(attributes(), page.dynamicCompAttr[uid]),
    /** The error message of the last check. Undefined if the field is valid or was not checked yet. */
    fault: () => fault.value,
    check,
    tell,
    focus: () => void tell('focus'),
    /** Called on blur. */
    async leave() {
      const leaving = { ...nextAct(), isFollowing: true }
      await release()
      check()
      void tell('blur', undefined, leaving)
    },
  }
}
export type Field = ReturnType<typeof useField>
