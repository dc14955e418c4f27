const blocks =
  'address,article,aside,blockquote,caption,dd,details,div,dl,dt,figcaption,figure,footer,form,h1,h2,h3,h4,h5,h6,header,hr,li,main,nav,ol,p,pre,section,summary,table,tbody,td,tfoot,th,thead,tr,ul'
/** Elements that are lines already. */
const lines = 'p,h1,h2,h3,h4'

const isBlock = (node: Node): node is Element =>
  node instanceof Element && (node.matches(blocks) || Boolean(node.querySelector(blocks)))

/** Created in the parsed document, where images don't load and scripts don't run. */
function lineOf({ ownerDocument }: Element, nodes: (Node | string)[]) {
  const line = ownerDocument.createElement('p')
  line.append(...nodes)
  return line
}

/** One line for a table row, with a gap between the cells. */
function rowOf(row: Element, keepsTables: boolean) {
  const cells = [...row.children].map((cell, index) => {
    const words = linesIn(cell, keepsTables).flatMap((line, place) => [place ? ' ' : '', ...line.childNodes])
    // Non-breaking, as a browser would show two normal spaces as one.
    return index ? [' \u00a0', ...words] : words
  })
  return lineOf(row, cells.flat())
}

function linesOf(block: Element, keepsTables: boolean): Element[] {
  if (block.matches('tr')) return [rowOf(block, keepsTables)]
  if (block.matches('table') && keepsTables) {
    for (const cell of block.querySelectorAll('td, th'))
      if (cell.querySelector(blocks)) cell.replaceChildren(...linesIn(cell, true))
    return [block]
  }
  if (block.querySelector(blocks)) return linesIn(block, keepsTables)
  if (block.matches('pre')) block.innerHTML = block.innerHTML.replace(/\r?\n/g, '<br>')
  return [block.matches(lines) ? block : lineOf(block, [...block.childNodes])]
}

function linesIn(parent: Element, keepsTables: boolean): Element[] {
  const found: Element[] = []
  let loose: Node[] = []
  const close = () => {
    if (loose.some(node => node instanceof Element || node.textContent!.trim()))
      found.push(lineOf(parent, loose))
    loose = []
  }
  // A copy, as nodes that become part of a line leave this list.
  const nodes = [...parent.childNodes]
  for (const node of nodes) {
    if (node instanceof Comment) continue
    if (isBlock(node)) {
      close()
      found.push(...linesOf(node, keepsTables))
    } else loose.push(node)
  }
  close()
  return found
}

/**
 * Converts pasted HTML for editors that only have lines: each block becomes a line, and each table row, unless tables are
 * kept. The result is not sanitised yet.
 */
export function pastedLines(html: string, keepsTables = false): string {
  const { body } = new DOMParser().parseFromString(html, 'text/html')
  for (const unseen of body.querySelectorAll('style, script, link, meta, title, colgroup')) unseen.remove()
  if (!body.querySelector(blocks)) return body.innerHTML
  return linesIn(body, keepsTables)
    .map(line => line.outerHTML)
    .join('')
}
