import { h, type FunctionalComponent } from 'vue'
import { getCompAttrI18n } from '../../../texts'
import { getTitleStyle } from '../../form/titleStyle'
import { IconType } from '../../icons/IconType'
import { nodePropNames, type NodeProps } from '../../nodeProps'
import '../app-icon/icon.css'
import { lookOf } from './iconInfo'

/** The desktop's icon. A value set by an event overrides the stored icon. */
const PaasIcon: FunctionalComponent<NodeProps> = ({ compData: { compAttr } }) => {
  const { uid, layoutMode, showLabel, value } = compAttr
  const { type, theme, ...style } = lookOf(compAttr)
  const icon = value || (type === 'null' ? '' : type)
  return h(
    'div',
    {
      id: uid,
      class: ['app-icon-content', layoutMode === 'horizinal' ? 'horizinal' : 'vertical', { missing: !icon }],
    },
    [
      showLabel && h('span', { style: getTitleStyle(compAttr) }, getCompAttrI18n(compAttr, 'label')),
      h('span', { style }, [
        IconType({ paasIcon: icon || 'icon-com-warning1', theme: value ? undefined : theme }),
      ]),
    ],
  )
}
// Without declared props Vue would not pass on the attribute by which the designer finds the element.
PaasIcon.props = [...nodePropNames]

export default PaasIcon
