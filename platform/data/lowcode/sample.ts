import type { ComponentNode } from '../../../src/lowcode/records/nodes'
import { button, columns, tip, words } from './build'

/** A sheet of every layout, button and icon. */
export const everyComponent: ComponentNode[] = [
  columns('two', [[words('a', '左栏')], [words('b', '右栏')]], { padding: [16] }),
  ...['fashion', 'contracted', 'defaultcontracted', 'fashionDanger'].map(type =>
    button(`button-${type}`, '按钮', [tip('完成')], { padding: [8, 16] }, { type }),
  ),
]
