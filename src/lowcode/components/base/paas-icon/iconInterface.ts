import type { ComponentNode } from '../../../records/nodes'
import { changeLook, lookOf, type IconInfo } from './iconInfo'

/** What a page's own script can do with an icon of the desktop. */
export const iconInterface = ({ compAttr }: ComponentNode) => ({
  click: () => document.getElementById(compAttr.uid)?.click(),
  getIconOption: () => lookOf(compAttr),
  setIconOption: (option: IconInfo) => changeLook(compAttr, option),
})
