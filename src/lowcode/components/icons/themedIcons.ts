import type { KitIcon } from './kitIcons'

/** Loaded on demand, because few pages use these icons. */
export const themedIcons = import.meta.glob<KitIcon>(
  '/node_modules/@ant-design/icons-svg/es/asn/*{Filled,TwoTone}.js',
  { import: 'default' },
)
