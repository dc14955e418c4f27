const blocks =
  'address,article,aside,blockquote,caption,dd,details,div,dl,dt,figcaption,figure,footer,form,h1,h2,h3,h4,h5,h6,header,hr,li,main,nav,ol,p,pre,section,summary,table,tbody,td,tfoot,th,thead,tr,ul'
/** These are lines already. */
const lines = 'p,h1,h2,h3,h4'

const isBlock = (node: Node): node is Element =>
  node instanceof Element && (node.matches(blocks) || Boolean(node.querySelector(blocks)))

/** Of the parsed document, as its parent is: in the page's own one a picture would load, and run what is written on it. */
function lineOf({ ownerDocument }: Element, nodes: (Node | string)[]) {
  const line = ownerDocument.createElement('p')
  line.append(...nodes)
  return line
}

/** A row is one line, its cells apart. */
function rowOf(row: Element, keepsTables: boolean) {
  const cells = [...row.children].map((cell, index) => {
    const words = linesIn(cell, keepsTables).flatMap((line, place) => [place ? ' ' : '', ...line.childNodes])
    // The second blank stays, as a browser would draw two as one.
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
  // Lines take their nodes along.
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
 * Copied markup for editors that know lines alone: whatever its writer set as a block is a line, and so is a row of a table,
 * unless tables stay what they are. It is still to be sanitised.
 */
export function pastedLines(html: string, keepsTables = false): string {
  const { body } = new DOMParser().parseFromString(html, 'text/html')
  for (const unseen of body.querySelectorAll('style, script, link, meta, title, colgroup')) unseen.remove()
  if (!body.querySelector(blocks)) return body.innerHTML
  return linesIn(body, keepsTables)
    .map(line => line.outerHTML)
    .join('')
}
