import { ref } from 'vue'
import { recordFrom } from '../device/fromJson'
import { readCopy } from '../device/keepCopy'
import { contrast, isColour, mixed, readable, readablePair } from './contrast'

/** The colours of a home configuration. Each is "#" and six hex digits. */
export interface Skin {
  title: string
  url: string
  themeColor: string
  navBg: string
  navIcon: string
  navSearch: string
  navSearchFont: string
  navFont: string
  newsBg: string
  FooterNavBg: string
  FooterNavBtnBg: string
  FooterNavBtnOnBg: string
  FooterNavFont: string
  FooterNavOnFont: string
  channelColor: string
  personalTopColor: string
}

const blue: Skin = {
  title: '科技蓝',
  url: 'images/skin/app-skin1.png',
  themeColor: '#2A70C9',
  navBg: '#2A70C9',
  navIcon: '#FFFFFF',
  navSearch: '#2564B4',
  navSearchFont: '#92B1D9',
  navFont: '#FFFFFF',
  newsBg: '#F56B6B',
  FooterNavBg: '#FFFFFF',
  FooterNavBtnBg: '#999999',
  FooterNavBtnOnBg: '#2A70C9',
  FooterNavFont: '#777777',
  FooterNavOnFont: '#2A70C9',
  channelColor: '#2A70C9',
  personalTopColor: '#2A70C9',
}
const red: Skin = {
  ...blue,
  title: '经典红',
  url: 'images/skin/app-skin5.png',
  themeColor: '#CA2532',
  navBg: '#CA2532',
  navSearch: '#D4505B',
  navSearchFont: '#FFFFFF',
  newsBg: '#FFFFFF',
  FooterNavBtnOnBg: '#CA2532',
  FooterNavFont: '#666666',
  FooterNavOnFont: '#CA2532',
  channelColor: '#666666',
  personalTopColor: '#CA2532',
}
const builtIn: Record<number, Skin> = { 1: blue, 2: red }

/** The JSON text of a built-in skin, if there is one with this number. */
export const initSkin = (number: number): string | undefined =>
  builtIn[number] && JSON.stringify(builtIn[number])

/** Replaces missing and invalid colours by those of another skin. */
function whole(skin: Partial<Skin>, otherwise = blue): Skin {
  const isGiven = (field: keyof Skin) =>
    otherwise[field].startsWith('#') ? isColour(skin[field]) : typeof skin[field] === 'string'
  const given = Object.entries(skin).filter(([field]) => field in otherwise && isGiven(field as keyof Skin))
  return { ...otherwise, ...Object.fromEntries(given) }
}

/** The skin saved on the device, else the company's built-in one. */
export const currentSkin = (companySkin = 1): Skin =>
  whole(recordFrom<Partial<Skin>>(readCopy('skinPeeler'), {}), builtIn[companySkin])

function toRgba(color: string, opacity: number) {
  const [red, green, blue] = [1, 3, 5].map(start => parseInt(color.slice(start, start + 2), 16)) as [
    number,
    number,
    number,
  ]
  return { red, green, blue, text: `rgba(${red},${green},${blue},${opacity})` }
}

export function deleteStyle() {
  document.getElementById('styles_js')?.remove()
}

export function addNewStyle(cssText: string, id = 'styles_js') {
  document.getElementById(id)?.remove()
  const style = document.createElement('style')
  style.type = 'text/css'
  style.id = id
  style.textContent = cssText
  document.head.append(style)
}

/** CSS classes named after a skin's fields, and the property that each sets. */
const fieldProperties: Partial<Record<keyof Skin, string>> = {
  navBg: 'background-color',
  navIcon: 'color',
  navSearch: 'background-color',
  navSearchFont: 'color',
  navFont: 'color',
  newsBg: 'background-color',
  FooterNavBg: 'background-color',
  FooterNavBtnBg: 'color',
  FooterNavBtnOnBg: 'color',
  FooterNavFont: 'color',
  FooterNavOnFont: 'color',
  channelColor: 'color',
  personalTopColor: 'background-color',
}

const white = '#ffffff'

/** The CSS variables of the skin. Colours that are hard to read are made lighter or darker. */
function variables(skin: Skin) {
  // Small text in this colour also stands on its tint `--accent-soft`.
  const accent = readable(skin.themeColor, shown => mixed(shown, 0.1, white))
  const [navText, navBackground] = readablePair(skin.navFont, skin.navBg)
  const [searchText, search] = readablePair(skin.navSearchFont, skin.navSearch)
  const badgeText = contrast(white, skin.newsBg) < 2 ? accent : white
  return {
    accent,
    'nav-background': navBackground,
    'nav-text': navText,
    'nav-search': search,
    'nav-search-text': searchText,
    badge: readable(skin.newsBg, badgeText),
    'badge-text': badgeText,
    'tab-bar': skin.FooterNavBg,
    'tab-icon': skin.FooterNavBtnBg,
    'tab-icon-active': skin.FooterNavBtnOnBg,
    'tab-text': readable(skin.FooterNavFont, skin.FooterNavBg),
    'tab-text-active': readable(skin.FooterNavOnFont, skin.FooterNavBg),
    'personal-top': readable(skin.personalTopColor, navText),
  }
}

const accent = ref(blue.themeColor)

/** The current accent colour, for images and charts, which cannot read CSS variables. */
export const accentColor = () => accent.value

/** Applies a skin: CSS variables for all pages, and CSS classes for configured pages. */
export function dynamicCss(given: Partial<Skin>) {
  const skin = whole(given)
  const main = skin.themeColor
  const own = variables(skin)
  accent.value = own.accent
  const soft = toRgba(main, 0.2).text
  const rules: [string, string][] = [
    ['-color', `color:${main}`],
    ['-background-color', `background-color:${main}`],
    ['-border-color', `border-color:${main}`],
    ['-border-bottom-color', `border-bottom-color:${main}`],
    ['-border-after-color::after', `border-color:${main}`],
    ['-after-color::after', `color:${main}`],
    ['-inside-after-color *::after', `color:${main}`],
    ['-before-background-color::before', `background-color:${main}`],
    ['-background-opacity-2', `background-color:${soft}`],
    ['-box-shadow', `box-shadow:0 4px 12px ${soft}`],
    ['-bgcolor-water', `background-color:${toRgba(main, 0.05).text}`],
    ['-nav-icon', `color:${skin.navIcon}`],
    ['-nav-fontSize', `color:${skin.navFont}`],
  ]
  addNewStyle(
    [
      `:root{${Object.entries(own)
        .map(([name, colour]) => `--${name}:${colour}`)
        .join(';')}}`,
      ...rules.map(([suffix, rule]) => `.themeColor${suffix}{${rule}}`),
      ...Object.entries(fieldProperties).map(
        ([field, property]) => `.${field}{${property}:${skin[field as keyof Skin]}}`,
      ),
    ].join('\n'),
  )
}
