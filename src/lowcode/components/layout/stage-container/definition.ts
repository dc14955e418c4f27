/*
 * Describes the stage container, including the tree of data that it offers: an array of stages,
 * each with its fields, name, order and id.
 */
import { compNames } from '../../../records/nodes'
import { firstMissing, titleText, viewStates, type ComponentDefinition } from '../../definition'
import { itemFields } from '../../itemFields'

export default {
  title: '阶段容器',
  icon: 'schedule',
  group: '布局组件',
  states: viewStates,
  events: [],
  // The codes mirror the value that useStages writes, with 'item' for an element of the array.
  // Flattening childList puts the fields of all columns into one formData.
  data: ({ compAttr: { childList = [] } }) => [
    {
      code: 'code',
      label: '阶段容器',
      dataType: 'ARRAY',
      children: [
        {
          code: 'item',
          label: '阶段',
          dataType: 'OBJECT',
          children: [
            {
              code: 'formData',
              label: '阶段数据',
              dataType: 'OBJECT',
              children: itemFields(childList.flat()),
            },
            { code: 'name', label: '阶段名称', dataType: 'SHORT_TEXT' },
            { code: 'order', label: '排序', dataType: 'INTEGER' },
            { code: 'id', label: '阶段id', dataType: 'SHORT_TEXT' },
          ],
        },
      ],
    },
  ],
  texts: node => [titleText(node)],
  // Gives a message for a stage container and undefined for other components.
  drop: ({ compName }) => (compName === compNames.stage ? '不支持阶段容器嵌套' : undefined),
  check: node => firstMissing(node, []),
} satisfies ComponentDefinition
