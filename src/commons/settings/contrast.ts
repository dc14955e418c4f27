type Channels = [number, number, number]

/** "#" and six hex digits, as every colour of a skin is written. */
export const isColour = (text: unknown) => typeof text === 'string' && /^#[\da-f]{6}$/i.test(text)

const channelsOf = (colour: string) =>
  [1, 3, 5].map(start => parseInt(colour.slice(start, start + 2), 16)) as Channels
const colourOf = (channels: number[]) =>
  `#${channels.map(channel => Math.round(channel).toString(16).padStart(2, '0')).join('')}`

function brightness(colour: string) {
  const [red, green, blue] = channelsOf(colour).map(channel => {
    const share = channel / 255
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4
  }) as Channels
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue
}

/** How well two colours ("#" and six hex digits) are told apart: 1 to 21. Small text needs 4.5. */
export function contrast(one: string, other: string) {
  const [dark, light] = [brightness(one), brightness(other)].sort((first, second) => first - second) as [
    number,
    number,
  ]
  return (light + 0.05) / (dark + 0.05)
}

/** `share` (0 to 1) of a colour, the rest of another one. */
export function mixed(colour: string, share: number, rest: string) {
  const others = channelsOf(rest)
  return colourOf(channelsOf(colour).map((channel, place) => channel * share + others[place]! * (1 - share)))
}

/** What small text needs. */
export const enough = 4.5

/**
 * The colour as it is where it can be read on its ground, else as much lighter or darker as that takes. A ground that
 * follows from the colour, such as its tint, is given as a function.
 */
export function readable(colour: string, ground: string | ((shown: string) => string)) {
  const groundOf = typeof ground === 'string' ? () => ground : ground
  const step = brightness(colour) > brightness(groundOf(colour)) ? 2 : -2
  let shown = colour
  for (let change = step; contrast(shown, groundOf(shown)) < enough && Math.abs(change) < 256; change += step)
    shown = colourOf(channelsOf(colour).map(channel => Math.min(255, Math.max(0, channel + change))))
  return shown
}

/** Text on a ground: the text changes as far as it can, and only then the ground. */
export function readablePair(text: string, ground: string): [text: string, ground: string] {
  const shown = readable(text, ground)
  return [shown, readable(ground, shown)]
}
