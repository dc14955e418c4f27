import { computed, ref } from 'vue'
import { useDesign } from '../../../page/design'
import { modelOf } from '../../../page/actionModel'
import { usePage } from '../../../page/pageInterface'
import type { ActionEvent } from '../../../records/actions'
import type { I18nText } from '../../../records/i18nText'
import { confirmFirst, type Confirmed } from '../../confirmFirst'
import { placeOf, type NodeProps } from '../../nodeProps'

export interface StepFunction extends Confirmed {
  /** "up-step" and "down-step" go to the previous and next step. All others only run their actions. */
  key: string
  name?: string
  nameI18n?: I18nText | string
  events?: ActionEvent[]
  type?: string
  size?: string
  btnIcon?: string
  iconPosition?: 'left' | 'right'
}
export interface Step {
  key: string
  label?: string
  labelI18n?: I18nText
  functions?: StepFunction[]
}

/** If no button has a type, the one for the next step is highlighted. */
export const isMainButton = ({ key, type }: StepFunction) => (type ? type === 'primary' : key === 'down-step')

export const sizeOf = ({ size }: StepFunction) => (size === 'small' || size === 'large' ? size : undefined)

/** Navigation between the steps of a form. Actions can prevent a change of step. Only one change runs at a time. */
export function useSteps(props: Readonly<NodeProps>) {
  const page = usePage()
  const design = useDesign()
  const attributes = () => props.compData.compAttr
  const steps = computed((): Step[] => attributes().tabOptions ?? [])
  /** Index from 0, or -1 if the current key does not exist. */
  const current = computed(() => steps.value.findIndex(({ key }) => key === attributes().currentTabKey))

  /** Numbers of the previous and the current step, from 1. Actions can read them. */
  let lastMove = { step1: current.value + 1, step2: current.value + 1 }
  const running = ref<string>()

  /** Runs the actions of an event. Returns false if they were stopped, which prevents the change of step. */
  async function completes(eventType: string, actionData: ActionEvent[] = [], eventParams = lastMove) {
    const hasActions = actionData.some(event => event.eventType === eventType && event.actions?.length)
    if (page.isPreview || !hasActions) return true
    let isDone = false
    await props.trigFunc(
      eventType,
      { actionData },
      { ...placeOf(props), eventParams },
      { executeActionsFinished: () => (isDone = true) },
    )
    return isDone
  }

  async function oneAtATime(key: string, work: () => Promise<void>) {
    if (running.value !== undefined) return
    running.value = key
    try {
      await work()
    } finally {
      running.value = undefined
    }
  }

  const ownEvents = () => modelOf(props.compData.actionModel).actionData

  return {
    steps,
    current,
    running,
    functions: computed(() =>
      (steps.value[current.value]?.functions ?? []).filter(
        ({ key }) => key !== 'up-step' || current.value > 0,
      ),
    ),
    /** Called on a tap on a step's name. */
    onClickTab: (index: number) =>
      oneAtATime('', async () => {
        if (design || attributes().clickTabs === false || index === current.value) return
        const move = { step1: current.value + 1, step2: index + 1 }
        if (!(await completes('beforeStepChange', ownEvents(), move))) return
        lastMove = move
        attributes().currentTabKey = steps.value[index]!.key
        await completes('afterStepChange', ownEvents())
      }),
    handleFunctionActions: (button: StepFunction) =>
      oneAtATime(button.key, async () => {
        if (!(await confirmFirst(button, page, props.value))) return
        const shift = { 'up-step': -1, 'down-step': 1 }[button.key] ?? 0
        const target = steps.value[current.value + shift]
        if (!(await completes('click', button.events)) || !shift || !target) return
        attributes().currentTabKey = target.key
        lastMove = { step1: lastMove.step2, step2: current.value + 1 }
      }),
  }
}
