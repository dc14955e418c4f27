import type { ComponentNode } from '../../../records/nodes'
import { changeLook, lookOf, type IconInfo } from './iconInfo'

/** The functions that a page's script can call on a desktop icon. */
export const iconInterface = ({ compAttr }: ComponentNode) => ({
  click: () => document.getElementById(compAttr.uid)?.click(),
  getIconOption: () => lookOf(compAttr),
  setIconOption: (option: IconInfo) => changeLook(compAttr, option),
})
