import { h, type FunctionalComponent } from 'vue'
import RichText from '@/components/RichText.vue'
import { useDesign } from '../../../page/design'
import { pageData, usePage } from '../../../page/pageInterface'
import { getI18nText } from '../../../texts'
import { fillText } from '../../../values/fillText'
import { tagsToPlain } from '../../../values/tags'
import { IconType } from '../../icons/IconType'
import { nodePropNames, type NodeProps } from '../../nodeProps'
import './text.css'

/**
 * A text that may contain page values and an icon. Without `newLine` it stays on one line; `clamp` limits the number of
 * lines. It is stateless for speed, because most of a page is text.
 */
const TextContent: FunctionalComponent<NodeProps> = ({ compData, value }) => {
  const { valueI18n, value: plain, paasIcon, newLine, clamp } = compData.compAttr
  const content = getI18nText(valueI18n, plain)
  // Administrators may write HTML.
  const asMarkup = content.includes('<') && /<\w/.test(tagsToPlain(content))
  const showsNames = Boolean(useDesign())
  const text = fillText(content, pageData(usePage(), value), { i18n: valueI18n, asMarkup, showsNames })
  if (asMarkup) return h(RichText, { html: text })
  if (!newLine && !paasIcon) return h('div', { class: 'text-line' }, text)
  return h('div', { class: 'text-content' }, [
    paasIcon && IconType({ paasIcon }),
    h(
      'span',
      newLine ? clamp && { class: 'clamped', style: { '--lines': clamp } } : { class: 'text-line' },
      text,
    ),
  ])
}
// Without declared props Vue would not pass on the attribute by which the designer finds the element.
TextContent.props = [...nodePropNames]

export default TextContent
