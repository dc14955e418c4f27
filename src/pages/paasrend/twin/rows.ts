/*
 * Builds the same page of component nodes on every call, with 200 form fields and 40 layout rows,
 * so that its cost can be measured. The uids tie the halves together: the tags in the rows name
 * data-0 to data-39, which configuredFields has to provide, so fieldCount must not fall below
 * rowCount.
 */
import { compNames, type CompAttr, type ComponentNode } from '@/lowcode/records/nodes'
import type { StyleConfig } from '@/lowcode/records/styles'

/** 40 rows of a layout, two texts, an icon and a button: 200 components. */
export const rowCount = 40

const width = (value: number): StyleConfig => ({ size: { width: { type: '1', unit: 'box-count', value } } })

/**
 * The caller's attributes are spread last, so they can replace the operator.
 */
const node = (type: ComponentNode['type'], compName: string, compAttr: CompAttr): ComponentNode => ({
  type,
  compName,
  client: 1,
  compAttr: { operator: 'show', ...compAttr },
})

/**
 * A text holds this markup as its value and names its field by uid in data-params.
 */
const tag = (uid: string) =>
  `<input class="ant-tag ant-tag-blue" type="button" value="value" data-params="2,${uid}">`

/** As many fields as there are components in the rows. */
export const fieldCount = 200

/**
 * Fields 40 to 199 are named by no row; they bring the number up to that of the 40 × 5 components.
 */
export const configuredFields = (): ComponentNode[] =>
  Array.from({ length: fieldCount }, (_, row) =>
    node('form', compNames.textInput, {
      uid: `data-${row}`,
      label: `Field ${row}`,
      required: 1,
      rules: [{ type: 'MAX_LENGTH', value: '20', message: 'too long' }],
      showTextCount: false,
      styleConfig: { ...width(12), padding: { top: 0, bottom: 0, left: 16, right: 16 } },
    }),
  )

/** The rows as the designer stores them. */
export const configuredRows = (): ComponentNode[] =>
  Array.from({ length: rowCount }, (_, row) =>
    node('layout', compNames.columnLayout, {
      uid: `row-${row}`,
      typeVal: '1',
      styleConfig: { ...width(12), padding: { top: 8, bottom: 8, left: 16, right: 16 } },
      childList: [
        [
          node('base', compNames.text, { uid: `name-${row}`, value: `Row ${row}`, styleConfig: width(4) }),
          node('base', compNames.text, {
            uid: `value-${row}`,
            value: tag(`data-${row}`),
            styleConfig: width(3),
          }),
          node('base', 'app-icon', { uid: `icon-${row}`, value: 'star', styleConfig: width(1) }),
          node('base', 'button', {
            uid: `button-${row}`,
            text: 'Open',
            type: 'defaultcontracted',
            size: 'small',
            bindingEvents: [],
            styleConfig: width(4),
          }),
        ],
      ],
    }),
  )
