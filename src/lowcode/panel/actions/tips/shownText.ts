import type { I18nText } from '../../../records/i18nText'
import { dataObjectKinds } from '../../../records/references'
import { fillTags, plainToTags } from '../../../values/tags'

/** Shows references in a text by their names, such as "【变量对象/数量】". */
export const shownText = (text = '', i18n?: I18nText) =>
  fillTags(plainToTags(i18n?.zhCn || text), ([kind], title) => {
    const label = dataObjectKinds.find(({ value }) => value === kind)?.label
    return label ? `【${label}/${title}】` : '【】'
  })
