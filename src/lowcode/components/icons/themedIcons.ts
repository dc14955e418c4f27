import type { KitIcon } from './kitIcons'

/** Few pages have these, so their list comes with the first of them. */
export const themedIcons = import.meta.glob<KitIcon>(
  '/node_modules/@ant-design/icons-svg/es/asn/*{Filled,TwoTone}.js',
  { import: 'default' },
)
