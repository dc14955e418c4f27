/*
 * Builds the designer's choice of icons as three tabs, one for each theme, whose groups split
 * their names from shared strings. The first group of each tab starts with "null", so an icon can
 * be removed from any tab.
 */
import type { IconInfo } from '../iconInfo'

interface IconGroup {
  title: string
  theme: IconInfo['theme']
  /** Names of icons in the UI library; "null" means no icon. */
  icons: readonly string[]
}

/**
 * Splits at single spaces, so a double or trailing space would add an empty name.
 */
const names = (text: string) => text.split(' ')

/**
 * Used by the outlined and filled tabs, but not by the two-tone one.
 */
const arrows = 'step-backward step-forward fast-backward fast-forward'
/**
 * This list and `things` appear in all three tabs, so a name added here must exist in all three
 * themes.
 */
const signs =
  'check-circle close-circle question-circle info-circle exclamation-circle plus-circle minus-circle warning'
const things =
  'home bell book calendar camera cloud file folder gift heart like message mail phone picture rocket setting shop smile star tag trophy'

export const iconTabs: readonly { label: string; groups: readonly IconGroup[] }[] = [
  {
    label: '线框',
    groups: [
      {
        title: '方向',
        theme: 'outlined',
        icons: names(
          `null ${arrows} left right up down arrow-left arrow-right arrow-up arrow-down menu more`,
        ),
      },
      { title: '提示', theme: 'outlined', icons: names(`${signs} check close plus minus`) },
      {
        title: '通用',
        theme: 'outlined',
        icons: names(`${things} user team search edit delete copy download upload link bar-chart`),
      },
    ],
  },
  {
    label: '实底',
    groups: [
      { title: '方向', theme: 'filled', icons: names(`null ${arrows}`) },
      { title: '提示', theme: 'filled', icons: names(signs) },
      { title: '通用', theme: 'filled', icons: names(things) },
    ],
  },
  {
    label: '双色',
    groups: [
      { title: '提示', theme: 'twoTone', icons: names(`null ${signs}`) },
      { title: '通用', theme: 'twoTone', icons: names(things) },
    ],
  },
]
