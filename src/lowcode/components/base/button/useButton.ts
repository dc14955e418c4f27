import { computed, ref, type CSSProperties } from 'vue'
import { t } from '@/commons/texts/i18n'
import { firstOfBurst } from '@/commons/utils/calls'
import { pageData, usePage } from '../../../page/pageInterface'
import { px2rem } from '../../../page/px2rem'
import { askMember } from '../../../service/words'
import { getCompAttrI18n, staticI18n, getI18nText } from '../../../texts'
import { evaluateConditionRules } from '../../../values/conditions'
import { fillText } from '../../../values/fillText'
import { hasPermission } from '../../../values/visibility'
import type { NodeProps } from '../../nodeProps'

/** These take the whole width. */
const blockTypes = ['fashion', 'contracted', 'fashionDanger']
const alignments = { left: 'flex-start', center: 'center', right: 'flex-end' } as const

/** What the button does on phones and on the desktop alike. */
export function useButton(props: Readonly<NodeProps>) {
  const page = usePage()
  const attributes = computed(() => props.compData.compAttr)
  const isBlock = computed(() => blockTypes.includes(attributes.value.type))

  const isShown = computed(() => {
    const { authType, isShowByRule, rules } = attributes.value
    if (authType && !hasPermission(authType, '', '', page.permissionsInfo)) return false
    return !isShowByRule || evaluateConditionRules({ ...pageData(page, props.value), rules })
  })

  const customStyle = computed((): CSSProperties => {
    const { size, btnWidth, btnHeight, btnBorderRadius } = attributes.value
    if (size !== 'custom') return {}
    return {
      height: px2rem(btnHeight),
      fontSize: Number(btnHeight) >= 40 ? px2rem(14) : undefined,
      ...(!isBlock.value && { width: px2rem(btnWidth), borderRadius: px2rem(btnBorderRadius) }),
    }
  })
  const placeStyle = computed(() => ({
    justifyContent: alignments[attributes.value.btnAlign as 'left'] ?? 'flex-start',
  }))

  function isConfirmed() {
    const { required, requiredText, requiredTextI18n } = attributes.value
    if (!required) return true
    const message = fillText(requiredText, pageData(page, props.value), { i18n: requiredTextI18n })
    return askMember({
      title: '',
      message: message || t('lkh.1074028'),
      confirm: getI18nText(staticI18n.ok),
      cancel: getI18nText(staticI18n.cancel),
    })
  }

  /** Until everything is done that a tap has begun. */
  const isBusy = ref(false)
  const handleButtonClick = firstOfBurst(async () => {
    if (isBusy.value || attributes.value.editType === 'disabled') return
    isBusy.value = true
    try {
      if (!(await isConfirmed())) return
      const { value: partVariable, belongInfo } = props
      const events = { actionData: attributes.value.bindingEvents ?? [] }
      await props.trigFunc('click', events, { partVariable, belongInfo })
    } finally {
      isBusy.value = false
    }
  }, 1500)

  return {
    attributes,
    isShown,
    isBlock,
    isBusy,
    customStyle,
    placeStyle,
    text: computed(() => getCompAttrI18n(attributes.value, 'text')),
    /** The box around a button has events of its own, which a tap on the button does not mean. */
    handleButtonClick(event: Event) {
      if (attributes.value.bindingEvents) event.stopPropagation()
      handleButtonClick()
    },
  }
}
