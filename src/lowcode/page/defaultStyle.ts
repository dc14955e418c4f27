/*
 * Supplies the styles that a component starts with and adds them to stored nodes. `completeStyle`
 * changes a node in place: an empty style is replaced by the full defaults, then input fields also
 * get their choice of looks. The profile decides whether buttons on phones keep a font.
 */
import { pageProfile } from '../profile'
import { compNames, type ComponentNode } from '../records/nodes'
import type { StyleConfig } from '../records/styles'

/** Style groups that a component doesn't use. */
const missing: Record<string, readonly (keyof StyleConfig)[]> = {
  button: ['font'],
  [compNames.picture]: ['font'],
}

/** Form controls with this font keep the kit's own. */
export const usualFont = { fontSize: 14, color: '#333333' }

const everySide = <T>(value: T) => ({ top: value, left: value, right: value, bottom: value })

/** The default style of a new component. */
export function getDefaultStyleConfig(
  { type, compName, client, compAttr }: ComponentNode,
  { stylesButtonFonts } = pageProfile,
): StyleConfig {
  // These start 100px wide at position 0, 0. Others get 12 of "box-count", which `config2style`
  // turns into 12 / 12 = 100%.
  const isPlaced = compName === compNames.positioned || compName === compNames.floating
  const style: StyleConfig = {
    direction: 'inherit',
    size: {
      width: { type: '1', ...(isPlaced ? { value: 100, unit: 'px' } : { value: 12, unit: 'box-count' }) },
      height: { type: '1', value: compAttr.initialHeight ?? '', unit: 'px' },
      minHeight: { value: '', unit: 'px' },
      maxHeight: { value: '', unit: 'px' },
      overflow: { value: 'auto' },
    },
    background: { type: 'color', colorValue: '#FFFFFF', backgroundImageType: 'scale-down' },
    opacity: { opacityValue: 100 },
    font: {
      fontFamily: 'Microsoft YaHei',
      ...usualFont,
      textAlign: 'left',
      verticalAlign: 'middle',
    },
    margin: everySide(0),
    padding: everySide(0),
    border: { color: '#333333', style: 'solid', width: 1, show: everySide(false) },
    radius: { size: 4, position: everySide(false) },
    shadow: { color: '#333333', direction: 'rightdown', long: 0 },
    ...(isPlaced && { position: { x: 0, y: 0, relativePosition: 'left top' } }),
  }
  // On phones, all texts can have their own font.
  const keepsFont = client === 1 && (type !== 'button' || stylesButtonFonts)
  // A picture with client 1 keeps its font, a button there only with `stylesButtonFonts`. On other
  // clients both lose it.
  for (const group of missing[compName] ?? []) if (group !== 'font' || !keepsFont) delete style[group]
  return style
}

/**
 * Compared with the stored `categoryLabel`, so it must match exactly and can't be translated.
 */
const inputs = '录入组件'
const switches = {
  value: 4,
  options: [
    { label: '勾选样式', value: 3 },
    { label: '开关样式', value: 4 },
  ],
}
const fields = {
  value: 1,
  options: [
    { label: '管理端样式', value: 1 },
    { label: '学员端样式', value: 2 },
  ],
}

/** The available styles of a form field, and the current one. */
export function fieldLook({ compName, compAttr }: ComponentNode) {
  const { value, options } = compName === compNames.switch ? switches : fields
  // A stored choice wins over the default. The options are one shared array for all nodes, so they
  // must not be changed through a node.
  return { value: compAttr.styleConfig?.styleSwitch?.value ?? value, options }
}

/** Adds missing defaults to the stored style of a component. */
export function completeStyle(node: ComponentNode, profile = pageProfile) {
  const { compAttr, categoryLabel } = node
  if (!compAttr.styleConfig) return
  // A style with even one key stays as it is. This has to come before the look is added, as an
  // object with `styleSwitch` no longer counts as empty and would miss its defaults.
  if (!Object.keys(compAttr.styleConfig).length) compAttr.styleConfig = getDefaultStyleConfig(node, profile)
  if (categoryLabel === inputs) compAttr.styleConfig.styleSwitch ??= fieldLook(node)
}
