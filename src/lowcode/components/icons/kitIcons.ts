/*
 * Loads library icons one at a time and shares each through a cached ref. kitIcon returns the ref
 * at once, still empty, and load fills it later, which re-renders whatever read it.
 */
import { shallowRef, type ShallowRef } from 'vue'

interface Drawing {
  attrs: Record<string, string>
  children?: { tag: string; attrs: Record<string, string> }[]
}
export interface KitIcon {
  /** Two-tone icons are functions of their colours. */
  icon: Drawing | ((first: string, second: string) => Drawing)
}
export type KitTheme = 'outlined' | 'filled' | 'twoTone'

const folder = '/node_modules/@ant-design/icons-svg/es/asn/'
/**
 * Maps each path to a function that loads the file. The glob needs a literal, so its path repeats
 * folder and the two must stay equal.
 */
const outlined = import.meta.glob<KitIcon>('/node_modules/@ant-design/icons-svg/es/asn/*Outlined.js', {
  import: 'default',
})
const icons = new Map<string, ShallowRef<KitIcon | undefined>>()

/**
 * "step-backward" becomes "StepBackward", to which load adds the ending. A name that already ends
 * in "-outlined" loses that part, so the ending is not doubled.
 */
const pascalCase = (name: string) =>
  name.replace(/(?:^|-)(\w)/g, (_, letter: string) => letter.toUpperCase()).replace('Outlined', '')

const endings = { outlined: 'Outlined', filled: 'Filled', twoTone: 'TwoTone' }

async function load(name: string, theme: KitTheme) {
  const files = theme === 'outlined' ? outlined : (await import('./themedIcons')).themedIcons
  // An unknown name finds no loader and gives undefined, so its ref stays empty.
  return files[`${folder}${pascalCase(name)}${endings[theme]}.js`]?.()
}

/** A library icon by its stored name, such as "step-backward". Each icon is loaded when it is first used. */
export function kitIcon(name: string, theme: KitTheme = 'outlined'): ShallowRef<KitIcon | undefined> {
  const key = `${name} ${theme}`
  let icon = icons.get(key)
  if (!icon) {
    // The ref enters the map before loading starts, so calls in the meantime share it and start no
    // second load.
    icons.set(key, (icon = shallowRef()))
    const target = icon
    load(name, theme).then(
      loaded => (target.value = loaded),
      error => console.log('icon:', error),
    )
  }
  return icon
}
