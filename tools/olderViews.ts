import { createHash } from 'node:crypto'
import { resolve } from 'node:path'
import postcss, { type AtRule, type Declaration, type Root, type Rule } from 'postcss'
import type { Plugin } from 'vite'
import type { PlainStyles } from '../src/app/olderViews.ts'

const colour = String.raw`(?:var\((--[\w-]+)\)|(#\w+|transparent))`
const mixed = new RegExp(String.raw`color-mix\(in srgb, ?${colour} (\d+)%, ?${colour}\)`, 'g')
/** Grey, on light and on dark grounds. */
const faded = /color-mix\(in srgb, ?currentcolor (\d\d)%, ?transparent\)/gi
const holding = /:has\(((?:[^()]|\((?:[^()]|\([^()]*\))*\))*)\)/g

/** What goes before the client's styles where a web view leaves out some of them. */
export function plainStylesOf(sources: string[]): PlainStyles {
  const plain: PlainStyles = { text: '', mixes: [], shapes: [], holders: [] }
  function placeIn<T>(list: T[], entry: T) {
    const known = list.findIndex(other => String(other) === String(entry))
    return known < 0 ? list.push(entry) - 1 : known
  }

  function plainLine({ prop, value }: Declaration) {
    const grey = value.replace(faded, 'rgba(128,128,128,.$1)')
    const replaced = grey.replace(mixed, (_, name, sign, percent, otherName, otherSign) => {
      const place = placeIn(plain.mixes, [name ?? sign, Number(percent), otherName ?? otherSign])
      return `var(--mix-${place})`
    })
    // Variables take whatever is written, so that the later one would win.
    return replaced !== value && `${prop}:${replaced}${prop.startsWith('--') ? '!important' : ''}`
  }

  /** Nothing where any element may be the holder: that is too much to look through. */
  function plainSelector(selector: string) {
    let isBounded = true
    const replaced = selector.replaceAll(':where(', ':-webkit-any(').replace(holding, (_, held, start) => {
      // The element itself, without what else is asked of it.
      const [holder] = /[^\s>+~,()]*(?=(:not\()?$)/.exec(selector.slice(0, start))!
      isBounded &&= !!holder
      const parts = held.split(/,(?![^(]*\))/).map((part: string) => `:scope ${part}`)
      return holder && `[has-${placeIn(plain.holders, [holder, String(parts)])}]`
    })
    return isBounded ? replaced : []
  }

  function read(rule: Rule) {
    const around = rule.parent as AtRule | Root
    if (around.type === 'atrule' && /keyframes|container/.test(around.name)) return
    const lines = rule.nodes.filter(line => line.type === 'decl')
    const shape = lines.find(({ prop }) => prop === 'aspect-ratio')
    if (shape && !lines.some(({ prop }) => prop === 'height')) {
      const [width, height = 1] = shape.value.split('/').map(Number)
      plain.shapes.push([rule.selector, width! / height])
    }
    const move = lines.find(({ prop }) => /^(translate|scale|rotate)$/.test(prop))
    // Where both are known, both would count.
    if (move)
      plain.text += `@supports not (translate:0){${rule.selector}{transform:${move.prop}(${move.value.split(/\s+/)})}}`
    const isUnknown = /:(has|where)\(/.test(rule.selector)
    const text = lines.flatMap(line => plainLine(line) || (isUnknown ? String(line) : [])).join(';')
    // What is mixed of variables is only found to be wrong when it is drawn: the plain one has to weigh more.
    const isLate = lines.some(line => /^\w.*var\(/s.test(`${line.prop}:${line.value}`) && plainLine(line))
    const selectors = text ? rule.selectors.flatMap(plainSelector) : []
    const selector = selectors.map(one => (isLate ? `html ${one}` : one)).join()
    if (!selector) return
    const whole = `${selector}{${text}}`
    plain.text += around.type === 'atrule' ? `@${around.name} ${around.params}{${whole}}` : whole
  }

  for (const source of sources) postcss.parse(source).walkRules(read)
  return plain
}

/**
 * What web views of earlier years lack comes in a file of its own, which they alone load, ahead of the client. The README
 * names the oldest ones.
 */
export function olderViews(): Plugin {
  let base = '/'
  let reference = ''
  let address = ''
  return {
    name: 'older-views',
    apply: 'build',
    configResolved: config => void (base = config.base),
    buildStart() {
      reference = this.emitFile({ type: 'chunk', id: resolve('src/app/olderViews.ts'), name: 'older' })
    },
    generateBundle: {
      order: 'pre',
      handler(_, bundle) {
        const file = bundle[this.getFileName(reference)]
        if (file?.type !== 'chunk') return
        const styles = Object.values(bundle).flatMap(({ fileName, ...other }) =>
          other.type === 'asset' && fileName.endsWith('.css') ? [String(other.source)] : [],
        )
        file.code = `const plainStyles=${JSON.stringify(plainStylesOf(styles))};${file.code}`
        // Browsers keep it by its address, which changes with the styles.
        const mark = createHash('sha256').update(file.code).digest('hex').slice(0, 8)
        address = `${base}${file.fileName}?${mark}`
      },
    },
    transformIndexHtml: {
      order: 'post',
      handler(html) {
        const ask = `self.structuredClone&&CSS.supports('color:color-mix(in srgb,red,red)')||document.write('<script type=module src=${address}><\\/script>')`
        return html.replace('<style>', style => `<script>${ask}</script>\n    ${style}`)
      },
    },
  }
}
