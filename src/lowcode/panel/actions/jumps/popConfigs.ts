/*
 * Supplies the starting settings for a popup and the option lists for choosing them. The defaults
 * 'default', 1, 'right' and 'big' each equal the first entry of a list here, so renaming one of
 * those values means changing both places.
 */
import type { PopConfig } from '../../../records/actions'

/**
 * Builds a new object on each call, so popups edited separately share no state.
 */
export const newPopConfig = (): PopConfig => ({
  wholeStyle: 'default',
  titleWay: 1,
  title: '',
  style: 'right',
  size: 'big',
})

/** Styles of popup pages. */
export const wholeStyles = [
  { value: 'default', label: '常规' },
  { value: 'simple', label: '简约' },
  { value: 'simple2', label: '简约2' },
]
export const titleWays = [
  { value: 1, label: '不设置' },
  { value: 2, label: '固定赋值' },
  { value: 3, label: '动态赋值' },
]
export const popStyles = [
  { value: 'right', label: '右侧抽屉' },
  { value: 'left', label: '左侧抽屉' },
  { value: 'bottom', label: '下方抽屉' },
  { value: 'center', label: '居中显示' },
  { value: 'all', label: '全屏弹窗' },
]
export const popSizes = [
  { value: 'big', label: '大' },
  { value: 'middle', label: '中' },
  { value: 'small', label: '小' },
  { value: 'custom', label: '自定义' },
]
export const sizeWays = [
  { value: 'rate', label: '按比例' },
  { value: 'fixed', label: '固定值' },
]
