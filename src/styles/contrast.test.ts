/*
 * Checks that texts stand out enough from their grounds in each skin. `dynamicCss` writes a skin's
 * variables into the page; the test joins them with the tokens, resolves both colours of each pair
 * to hex values and compares their contrast with `enough`.
 */
import { readFileSync } from 'node:fs'
import { expect, it } from 'vitest'
import { contrast, enough, mixed } from '@/commons/settings/contrast'
import { dynamicCss, initSkin } from '@/commons/settings/skins'

/**
 * The path is relative to the working directory, so the tests must be started from the project's
 * root.
 */
const tokens = readFileSync('src/styles/tokens.css', 'utf8')

/** Company skins as an administrator may choose them, beside those that the client brings along. */
const pale = {
  themeColor: '#FFC107',
  navBg: '#FF8800',
  personalTopColor: '#7FD3FF',
  FooterNavOnFont: '#FFC107',
}
/**
 * `flatMap` drops numbers for which `initSkin` returns nothing; the others arrive as JSON text.
 */
const skins = [...[1, 2, 3, 4].flatMap(number => initSkin(number) ?? []).map(text => JSON.parse(text)), pale]

const grounds = ['surface', 'ground']
/** Text on its grounds. A new colour for texts, or a place for them, belongs here. */
const pairs: [text: string, grounds: string[]][] = [
  ['text', grounds],
  ['text-soft', grounds],
  ['text-faint', [...grounds, 'accent-soft']],
  ['accent', [...grounds, 'accent-soft', 'accent-faint']],
  ['success', [...grounds, 'success-soft']],
  ['warning', [...grounds, 'warning-soft']],
  ['danger', [...grounds, 'danger-soft']],
  ['accent-text', ['accent', 'success', 'danger']],
  ['accent-light', ['stage']],
  ['nav-text', ['nav-background', 'personal-top']],
  ['nav-search-text', ['nav-search']],
  ['tab-text', ['tab-bar']],
  ['tab-text-active', ['tab-bar']],
  ['badge-text', ['badge']],
]

it.each(skins)('small text can be read in the skin $themeColor', skin => {
  dynamicCss(skin)
  // The skin's styles come last, because a later entry in the map replaces an earlier one of the
  // same name.
  const css = tokens + document.getElementById('styles_js')!.textContent
  const variables = new Map(
    [...css.matchAll(/--([\w-]+):\s*([^;}]+)/g)].map(([, name, value]) => [name, value]),
  )
  // Follows mixes down to a plain colour: a share of 12% calls `mixed` with 0.12 and white. Short
  // values are doubled, so #abc becomes #aabbcc.
  function colour(name: string): string {
    const value = variables.get(name)!
    const [, base, share] = value.match(/^color-mix\(in srgb, var\(--([\w-]+)\) (\d+)%, #fff\)$/) ?? []
    if (base) return mixed(colour(base), Number(share) / 100, '#ffffff')
    return value.length === 4 ? value.replace(/[^#]/g, '$&$&') : value
  }
  // The negated comparison also reports a contrast of `NaN`, which `<` would let pass.
  const unreadable = pairs.flatMap(([text, places]) =>
    places
      .map(place => ({ text, place, contrast: contrast(colour(text), colour(place)) }))
      .filter(pair => !(pair.contrast >= enough)),
  )
  expect(unreadable).toEqual([])
})
