import { Button } from 'vant/es/button'
import 'vant/es/button/style'
import { defineComponent, h } from 'vue'
import { IconType } from '../../icons/IconType'
import { nodePropNames, type NodeProps } from '../../nodeProps'
import './appButton.css'
import { useButton } from './useButton'

const typeMatch = { fashion: 'primary', fashionDanger: 'danger' } as const
const sizeMatch = { small: 'small', large: 'large' } as const

/** The phone's button. It uses a render function for speed, because pages have many buttons. */
export default defineComponent(
  (props: NodeProps) => {
    const button = useButton(props)
    return () => {
      if (!button.isShown()) return undefined
      const { compAttr } = props.compData
      const { uid, type, size, paasIcon, iconPosition } = compAttr
      const isBlock = button.isBlock()
      const text = button.shownText()
      const kitButton = h(
        Button,
        {
          type: typeMatch[type as 'fashion'] ?? 'default',
          size: sizeMatch[size as 'small'] ?? 'normal',
          block: isBlock,
          plain: type === 'contracted',
          disabled: button.isDisabled(),
          loading: button.isBusy.value,
          loadingText: text,
          class: type === 'defaultcontracted' ? 'default-contracted' : undefined,
          iconPosition: iconPosition === 'right' ? 'right' : 'left',
          style: button.customStyle(),
          onClick: button.handleButtonClick,
        },
        { default: () => text, ...(paasIcon && { icon: () => IconType({ paasIcon }) }) },
      )
      return h('div', { id: uid, class: 'app-button-content app-button-ui', style: button.placeStyle() }, [
        kitButton,
      ])
    }
  },
  { name: 'AppButton', props: nodePropNames as never },
)
