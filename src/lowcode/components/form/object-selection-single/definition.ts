import type { ComponentNode } from '../../../records/nodes'
import type { ComponentDefinition, DataRow } from '../../definition'
import { firstMissing } from '../../definition'
import { chosenFieldFault, chosenTextPlaces, describeField } from '../../fieldDefinition'

/** The data depends on the page on which members choose. The panel stores its description with the field. */
const definedData = ({ compAttr }: ComponentNode) => (compAttr.definedSaaSData ?? []) as unknown as DataRow[]

/** Shared by the fields for one and for several records. */
export const describeObjects = (title: string, isSeveral: boolean): ComponentDefinition =>
  describeField({
    title,
    icon: 'file-search',
    events: ['change'],
    data: definedData,
    texts: node => [...chosenTextPlaces(node), { path: '选择按钮', events: node.compAttr.bindingInfo ?? [] }],
    check(node) {
      const { field, bindingInfo, dataFormat, showField, limitCount } = node.compAttr
      const missing = firstMissing(node, [
        ['字段绑定', field],
        ['按钮点击事件', bindingInfo?.[0]?.actions?.length],
        ['数据格式模板', dataFormat],
        ['展示字段', showField],
        ['数量限制', !isSeveral || limitCount],
      ])
      return missing ?? chosenFieldFault(node)
    },
  })

export default describeObjects('对象单选', false)
