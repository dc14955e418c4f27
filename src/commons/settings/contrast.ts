type Channels = [number, number, number]

/** "#" and six hex digits. */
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

/** The contrast ratio of two colours ("#" and six hex digits), from 1 to 21. Small text needs 4.5. */
export function contrast(one: string, other: string) {
  const [dark, light] = [brightness(one), brightness(other)].sort((first, second) => first - second) as [
    number,
    number,
  ]
  return (light + 0.05) / (dark + 0.05)
}

/** Mixes two colours: `share` (0 to 1) of the first. */
export function mixed(colour: string, share: number, rest: string) {
  const others = channelsOf(rest)
  return colourOf(
    channelsOf(colour).map((channel, channelIndex) => channel * share + others[channelIndex]! * (1 - share)),
  )
}

/** The contrast ratio that small text needs. */
export const enough = 4.5

/**
 * Makes a colour lighter or darker until it is readable on the background. A background that depends on the colour, such
 * as a tint of it, is given as a function.
 */
export function readable(colour: string, ground: string | ((shown: string) => string)) {
  const groundOf = typeof ground === 'string' ? () => ground : ground
  const step = brightness(colour) > brightness(groundOf(colour)) ? 2 : -2
  let shown = colour
  for (let change = step; contrast(shown, groundOf(shown)) < enough && Math.abs(change) < 256; change += step)
    shown = colourOf(channelsOf(colour).map(channel => Math.min(255, Math.max(0, channel + change))))
  return shown
}

/** Makes text readable on a background: changes the text's colour first, and the background only if that is not enough. */
export function readablePair(text: string, ground: string): [text: string, ground: string] {
  const shown = readable(text, ground)
  return [shown, readable(ground, shown)]
}
