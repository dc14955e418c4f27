import { h, type FunctionalComponent } from 'vue'
import { getCompAttrI18n } from '../../../texts'
import { getTitleStyle } from '../../form/titleStyle'
import { IconType } from '../../icons/IconType'
import { nodePropNames, type NodeProps } from '../../nodeProps'
import './icon.css'

/** An icon with an optional title. Actions may change it. */
const AppIcon: FunctionalComponent<NodeProps> = ({ compData: { compAttr } }) => {
  const { uid, layoutMode, showLabel, value } = compAttr
  const isBeside = layoutMode === 'horizinal'
  return h(
    'div',
    { id: uid, class: `app-icon-content ${isBeside ? 'horizinal' : 'vertical'}${value ? '' : ' missing'}` },
    [
      showLabel && h('span', { style: getTitleStyle(compAttr) }, getCompAttrI18n(compAttr, 'label')),
      IconType({ paasIcon: value || 'icon-com-warning1' }),
    ],
  )
}
// Without declared props Vue would not pass on the attribute by which the designer finds the element.
AppIcon.props = [...nodePropNames]

export default AppIcon
