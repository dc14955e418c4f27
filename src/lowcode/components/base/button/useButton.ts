/*
 * Gives the views of a button their visibility, text, disabled state, styles and tap handler. A
 * tap goes from `handleButtonClick` through the burst guard `run` to `runOnce`, which asks for
 * confirmation and then awaits the actions started by `props.trigFunc`. `isBusy` is set during
 * that whole time, so a view can show it and further runs are refused.
 */
import { ref, type CSSProperties } from 'vue'
import { firstOfBurst } from '@/commons/utils/calls'
import { useDesign } from '../../../page/design'
import { pageData, usePage } from '../../../page/pageInterface'
import { px2rem } from '../../../page/px2rem'
import { evaluateConditionRules } from '../../../values/conditions'
import { hasPermission } from '../../../values/visibility'
import { confirmFirst, type Confirmed } from '../../confirmFirst'
import { placeOf, type NodeProps } from '../../nodeProps'
import { useAnnouncement } from '../../useAnnouncement'
import { useEditType } from '../../useEditType'
import { blockTypes } from './blockTypes'
import { useInstanceData } from './useInstanceData'

const alignments = { left: 'flex-start', center: 'center', right: 'flex-end' } as const

/** Behaviour that the buttons of phones and desktop share. */
export function useButton(props: Readonly<NodeProps>, tellsPage = false) {
  const page = usePage()
  const { shownText } = useInstanceData(props, tellsPage)
  useAnnouncement(props)
  const isBlock = () => blockTypes.includes(props.compData.compAttr.type)

  const design = useDesign()
  // With a design present the button shows whatever its settings. Otherwise a missing permission
  // hides it before any rule is looked at, and rules count only if `isShowByRule` is set.
  function isShown() {
    if (design) return true
    const { authType, isShowByRule, rules } = props.compData.compAttr
    if (authType && !hasPermission(authType, '', '', page.permissionsInfo)) return false
    return !isShowByRule || evaluateConditionRules({ ...pageData(page, props.value), rules })
  }

  const editType = useEditType(props)
  const isDisabled = () => editType() === 'disabled'

  // Applies to size "custom" alone. A block button takes just the height from here, without width
  // or radius. A height of 40 sets the font size to `px2rem(14)`; at 39 it is undefined and the
  // stylesheet decides.
  function customStyle(): CSSProperties | undefined {
    const { size, btnWidth, btnHeight, btnBorderRadius } = props.compData.compAttr
    if (size !== 'custom') return undefined
    return {
      height: px2rem(btnHeight),
      fontSize: Number(btnHeight) >= 40 ? px2rem(14) : undefined,
      ...(!isBlock() && { width: px2rem(btnWidth), borderRadius: px2rem(btnBorderRadius) }),
    }
  }
  const placeStyle = () => ({
    justifyContent: alignments[props.compData.compAttr.btnAlign as 'left'] ?? 'flex-start',
  })

  /** True until all actions of the tap have finished. */
  const isBusy = ref(false)
  // `isBusy` is set before the first `await`, so a second call cannot slip in while the
  // confirmation is open. The `finally` block releases the button after a refusal or an error too;
  // otherwise it would stay blocked.
  async function runOnce() {
    if (isBusy.value || isDisabled()) return
    isBusy.value = true
    try {
      if (!(await confirmFirst(props.compData.compAttr as Confirmed, page, props.value))) return
      const events = { actionData: props.compData.compAttr.bindingEvents ?? [] }
      await props.trigFunc('click', events, placeOf(props))
    } finally {
      isBusy.value = false
    }
  }
  const run = firstOfBurst(runOnce, 1500, () => page.here)

  /** A tap on the button must not also trigger the click event of its box. */
  function handleButtonClick(event: Event) {
    // Without `bindingEvents` the click still bubbles to the box; `run` is called either way.
    if (props.compData.compAttr.bindingEvents) event.stopPropagation()
    run()
  }

  return { isShown, shownText, isBlock, isDisabled, isBusy, customStyle, placeStyle, handleButtonClick }
}
