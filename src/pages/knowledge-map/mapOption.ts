/*
 * Turns a map graph into the options of an ECharts graph series, and draws the portrait for its
 * middle. Positions come from `placesOf`, while this code chooses shapes, labels and colours by a
 * node's kind, category, level and place on the path. The result of `drawPortrait` is meant to be
 * passed to `mapOption` as the symbol of the central node.
 */
import type { EChartsCoreOption } from 'echarts/core'
import type { MapGraph, PlacedNode } from './mapGraph'
import { inCircle, isStudy } from './mapNodes'
import { firstSize, middleOf, placesOf, studyHeight, studyWidth } from './mapPlaces'

/** By category: of nodes and their words, and behind the names of courses. */
const colors = [
  ['rgba(226, 117, 20, 1)', 'rgba(223, 140, 47, 0.1)'],
  ['rgba(21, 185, 214, 1)', 'rgba(40, 220, 222, 0.1)'],
  ['rgba(21, 153, 67, 1)', 'rgba(57, 204, 108, 0.1)'],
  ['rgba(230, 52, 73, 1)', 'rgba(230, 84, 101, 0.1)'],
  ['rgba(136, 133, 233, 1)', 'rgba(136, 133, 233, 0.1)'],
  ['rgba(210, 85, 56, 1)', 'rgba(246, 130, 103, 0.1)'],
] as const
/**
 * A category without a pair of its own takes the first pair.
 */
const colorsOf = ({ category }: Pick<PlacedNode, 'category'>) => colors[category] ?? colors[0]

/** A course is a dot with its name, and how far it is below that. */
function studyStyle(node: PlacedNode, isOnPath: boolean, isLeft: boolean) {
  const [color, light] = colorsOf(node)
  // The dot sits on the side facing the member. Together with the offset of half a width, this
  // puts the inner edge of the label at the node's point, where its links end.
  const name = isLeft ? `{name|${node.showName}} {dot|}` : `{dot|} {name|${node.showName}}`
  return {
    symbol: 'rect',
    symbolSize: [studyWidth, studyHeight],
    symbolOffset: [isLeft ? '-50%' : '50%', 0],
    itemStyle: { color: 'transparent' },
    label: {
      position: isLeft ? 'insideRight' : 'insideLeft',
      distance: 0,
      formatter: node.state ? `${name}\n{state|${node.state}}` : name,
      rich: {
        name: {
          color: isOnPath ? '#fff' : color,
          backgroundColor: isOnPath ? color : light,
          fontSize: 12,
          padding: [4, 8],
          borderRadius: 10,
        },
        state: { color, fontSize: 11, padding: [2, 16] },
        dot: { width: 5, height: 5, backgroundColor: color, borderRadius: 2.5 },
      },
    },
  }
}

/** Its longest word fits into the circle. */
function circleLabel({ showName, originalName }: PlacedNode, size: number, state: string) {
  const isChinese = /\p{Script=Han}/u.test(originalName)
  // A Chinese name with a state keeps to one line, since the state takes the second.
  const name = isChinese && state ? showName : inCircle(originalName)
  // Names without Chinese characters shrink to fit: in a circle of 55, a longest word of 9 letters
  // gives 1.5 * 55 / 9, about 9.2, while 7 letters would give 11.8 and are held at 11.
  const longest = Math.max(...name.split('\n').map(({ length }) => length))
  return {
    fontSize: isChinese ? 12 : Math.min(11, (1.5 * size) / longest),
    formatter: state ? `${name}\n${state}` : name,
  }
}

function circleStyle(node: PlacedNode, isOnPath: boolean) {
  const [color, light] = colorsOf(node)
  const isFirst = node.level === 1
  const size = isFirst ? firstSize : isOnPath ? 65 : 55
  // Spread last into the item style, so on the path the white border replaces the light one of a
  // first node.
  const ring = isOnPath ? { borderColor: '#fff', borderWidth: 3, shadowBlur: 16, shadowColor: color } : {}
  return {
    symbol: 'circle',
    symbolSize: size,
    itemStyle: { color, ...(isFirst && { borderWidth: 5, borderColor: light }), ...ring },
    label: { color: '#fff', ...circleLabel(node, size, (isFirst && node.state) || '') },
  }
}

/** Charts stretch what they draw to their window. Two corners that nobody sees keep a pixel a pixel. */
const corner = 10_000
/**
 * They span 20,000 units each way, the same as the width and height of the series, so one unit is
 * one pixel. A node placed beyond them would widen the span and shrink the whole map.
 */
const corners = [-corner, corner].map(place => ({
  id: `corner ${place}`,
  x: place,
  y: place,
  symbolSize: 0,
  label: { show: false },
}))

/**
 * How the map is drawn. `portrait` is the picture of the member in its middle. A window of this height shows the newest
 * branch; without one it stays with the member.
 */
export function mapOption(graph: MapGraph, portrait: string, height = Infinity): EChartsCoreOption {
  const { center, nodes, links, path } = graph
  const places = placesOf(graph)
  // Compares by name, which is also the id in the chart. `hang` draws no name twice, so ids stay
  // unique and the chart can move a node from its old place to its new one.
  const isOnPath = (name: string) => path.some(node => node.name === name)
  const byName = new Map(nodes.map(node => [node.name, node]))
  return {
    animationDurationUpdate: 500,
    animationEasingUpdate: 'quinticInOut',
    series: [
      {
        type: 'graph',
        layout: 'none',
        width: 2 * corner,
        height: 2 * corner,
        center: middleOf(places, height),
        roam: 'move',
        nodeScaleRatio: 0,
        cursor: 'pointer',
        emphasis: { disabled: true },
        label: { show: true, position: 'inside', fontWeight: 'normal', fontSize: 12 },
        data: [
          ...corners,
          { id: center, name: center, x: 0, y: 0, symbol: portrait, symbolSize: 80, label: { show: false } },
          ...nodes.map(node => ({
            id: node.name,
            name: node.name,
            x: places.get(node.name)![0],
            y: places.get(node.name)![1],
            ...(isStudy(node) ? studyStyle : circleStyle)(
              node,
              isOnPath(node.name),
              places.get(node.name)![0] < 0,
            ),
          })),
        ],
        links: links.map(({ source, target }) => {
          // The member is missing from `byName`, which does no harm here: `hang` never links back
          // to the center.
          const node = byName.get(target)!
          const [color] = colorsOf(node)
          const lineStyle = isOnPath(target)
            ? { width: 2.8, shadowBlur: 20, shadowColor: color }
            : { width: isStudy(node) ? 0.9 : 1.4 }
          // A link takes the colour of its target, and is drawn thicker when that target is on the
          // path. With c1 open under 'content', the links to 'content' and c1 stand out, and one
          // to c2 stays thin.
          return { source, target, lineStyle: { color, opacity: 1, ...lineStyle } }
        }),
      },
    ],
  }
}

const pictureSize = 292

/** The member's portrait in a ring, as a picture for the middle of the map. */
export async function drawPortrait(address: string): Promise<string> {
  const portrait = new Image()
  // Has to be set before the address: a picture from another origin loaded without it taints the
  // canvas, and `toDataURL` would throw.
  portrait.crossOrigin = 'anonymous'
  portrait.src = address
  // Waits until the picture can be drawn; if it cannot be loaded or decoded, the whole function
  // rejects.
  await portrait.decode()
  const canvas = document.createElement('canvas')
  canvas.width = canvas.height = pictureSize
  const pen = canvas.getContext('2d')!
  const middle = pictureSize / 2
  // Begins a new path each time; otherwise the clip below would still include the larger discs.
  const disc = (part: number) => {
    pen.beginPath()
    pen.arc(middle, middle, middle * part, 0, 2 * Math.PI)
  }
  for (const [part, color] of [
    [1, 'rgba(28, 35, 49, 1)'],
    [0.815, '#fff'],
  ] as const) {
    disc(part)
    pen.fillStyle = color
    pen.fill()
  }
  // With a middle of 146, the radii are 146 for the dark disc, about 119 for the white one and
  // about 110 for the portrait, which leaves a white ring of some 9 pixels. The clip comes after
  // the fills, as it confines all later drawing.
  disc(0.753)
  pen.clip()
  pen.drawImage(portrait, 0, 0, pictureSize, pictureSize)
  return `image://${canvas.toDataURL()}`
}
