/** What the mall's goods look like: flat shapes on a square of 100, drawn in the goods' ink, `i`, and its light, `l`. */
const shapes: Record<string, (i: string, l: string) => string> = {
  // The lid ends at 29 and the body starts at 30, which leaves a thin line of ground between them.
  flask: (i, l) =>
    `<rect x="37" y="30" width="26" height="54" rx="7" fill="${i}"/><rect x="40" y="16" width="20" height="13" rx="3" fill="${l}"/><rect x="37" y="46" width="26" height="5" fill="${l}"/>`,
  // The handle comes first, so that the body, which reaches to 64, covers its ends at 62.
  mug: (i, l) =>
    `<path d="M62 42h8a12 12 0 0 1 0 24h-8" fill="none" stroke="${i}" stroke-width="6"/><rect x="26" y="34" width="38" height="42" rx="7" fill="${i}"/><rect x="33" y="46" width="24" height="5" rx="2" fill="${l}"/>`,
  // The band is a half circle of radius 26 from x 24 to 76, and the cups are drawn over its two
  // ends.
  headphones: (i, l) =>
    `<path d="M24 60V52a26 26 0 0 1 52 0v8" fill="none" stroke="${i}" stroke-width="6"/><rect x="18" y="56" width="14" height="24" rx="7" fill="${l}"/><rect x="68" y="56" width="14" height="24" rx="7" fill="${l}"/>`,
  charger: (i, l) =>
    `<rect x="30" y="20" width="40" height="62" rx="9" fill="${i}"/><path d="M52 34 40 54h9l-3 14 14-20h-9z" fill="${l}"/>`,
  // The corner radius is half the width, which makes both ends fully round.
  mouse: (i, l) =>
    `<rect x="32" y="20" width="36" height="60" rx="18" fill="${i}"/><rect x="47" y="30" width="6" height="14" rx="3" fill="${l}"/>`,
  notebook: (i, l) =>
    `<rect x="28" y="18" width="46" height="64" rx="5" fill="${i}"/><rect x="28" y="18" width="9" height="64" rx="4" fill="${l}"/><rect x="45" y="32" width="20" height="12" rx="2" fill="${l}"/>`,
  // Drawn upright and then turned by 40 degrees about the centre, so the parts keep plain
  // coordinates.
  pen: (i, l) =>
    `<g transform="rotate(40 50 50)"><rect x="44" y="16" width="12" height="52" rx="3" fill="${i}"/><path d="M44 68h12l-6 16z" fill="${l}"/><rect x="44" y="26" width="12" height="4" fill="${l}"/></g>`,
  backpack: (i, l) =>
    `<path d="M40 26v-4a10 10 0 0 1 20 0v4" fill="none" stroke="${i}" stroke-width="5"/><rect x="26" y="26" width="48" height="56" rx="14" fill="${i}"/><rect x="34" y="54" width="32" height="20" rx="5" fill="${l}"/>`,
  shirt: (i, l) =>
    `<path d="M38 20 18 34l8 14 8-5v39h32V43l8 5 8-14-20-14a12 9 0 0 1-24 0z" fill="${i}"/><circle cx="57" cy="48" r="4" fill="${l}"/>`,
  lamp: (i, l) =>
    `<path d="M34 20h32l10 28H24z" fill="${l}"/><rect x="47" y="48" width="6" height="28" fill="${i}"/><rect x="34" y="76" width="32" height="6" rx="3" fill="${i}"/>`,
  // Two mirrored pages meet at x 50, and the spine is drawn over the seam.
  book: (i, l) =>
    `<path d="M50 30c-8-7-20-8-30-6v46c10-2 22-1 30 6 8-7 20-8 30-6V24c-10-2-22-1-30 6z" fill="${i}"/><path d="M50 30v46" stroke="${l}" stroke-width="3"/>`,
  coin: (i, l) =>
    `<circle cx="50" cy="50" r="30" fill="${i}"/><circle cx="50" cy="50" r="22" fill="none" stroke="${l}" stroke-width="3"/><rect x="45" y="38" width="10" height="24" rx="3" fill="${l}"/>`,
  // The stripe starts at 40, below the rounded corners, so its square ends lie flush with the
  // card's edges.
  card: (i, l) =>
    `<rect x="18" y="30" width="64" height="42" rx="7" fill="${i}"/><rect x="18" y="40" width="64" height="8" fill="${l}"/><rect x="26" y="58" width="22" height="5" rx="2" fill="${l}"/>`,
}
export type GoodsShape = keyof typeof shapes

/** [ground, ink, light] */
const colours: [string, string, string][] = [
  ['#e8f0fb', '#3b6fb5', '#a9c7ee'],
  ['#fdeeea', '#c7604a', '#f3b9ab'],
  ['#e9f5ee', '#3f8a63', '#a6d8bc'],
  ['#fdf5e3', '#b98528', '#f0d38c'],
  ['#f1ecfa', '#7358b0', '#c9b8ec'],
]

/**
 * The colour wraps round: 7 picks the third set, just as 2 does. It has to be a whole number from
 * 0 up, and shape a key of shapes, otherwise the lookup finds nothing and the call throws.
 */
export function pictureOfGoods(shape: GoodsShape, colour: number) {
  const [ground, ink, light] = colours[colour % colours.length]!
  // Later elements cover earlier ones, hence ground, shadow, goods. Without xmlns a browser would
  // not draw the SVG as an image of its own.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100"><rect width="100" height="100" fill="${ground}"/><ellipse cx="50" cy="86" rx="26" ry="3" fill="${ink}" opacity=".15"/>${shapes[shape]!(ink, light)}</svg>`
}
