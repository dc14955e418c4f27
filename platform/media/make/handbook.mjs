// The safety handbook: one text, set as printed pages and as an e-book.
import { at, palettes } from './kit.mjs'
import { motifs } from './motifs.mjs'

/**
 * Shared by the printed pages and the e-book, as are the foreword and the chapters below: a change
 * of text reaches both.
 */
const title = '安全工作手册'
const foreword = [
  '安全不是墙上的标语，而是每天进门、开机、搬运、收工时的几个小动作。',
  '这本手册写给柏岭科技的每一位同事：车间、仓库、门店和办公室。它很薄，一刻钟就能读完；它也很实用，请把它放在随手能翻到的地方。',
  '发现写得不对、不够的地方，请告诉班组长。好的建议会写进下一版。',
]

// A chapter is a list of printed pages; a page is a list of [heading, ...paragraphs]; an array among them is a list of points.
const chapters = [
  {
    name: '开工之前',
    motif: 'clock',
    colour: 'blue',
    lead: '多数事故在开工前就埋下了。留出十分钟，把人、机器和场地都看一遍。',
    pages: [
      [
        [
          '看自己',
          '睡好了吗？吃过药吗？头晕、犯困或情绪激动时，不要操作设备，也不要登高。直接告诉班组长，调换岗位不影响考勤。',
        ],
        [
          '看场地',
          [
            '地面没有油、水和散落的零件。',
            '通道、出口和消防器材前没有堆放物。',
            '照明够亮，通风正常，没有异味。',
          ],
        ],
        [
          '看机器',
          [
            '防护罩在原位，螺丝没有松动。',
            '急停按钮按得下去，也能复位。',
            '上一班的交接记录已经读过并签字。',
          ],
        ],
        ['说清楚', '班前会只讲三件事：今天做什么，哪里最危险，出了问题找谁。有一条没听明白，就先别开工。'],
      ],
    ],
  },
  {
    name: '穿戴防护',
    motif: 'safety',
    colour: 'green',
    lead: '防护用品是最后一道防线。它只有在戴对、戴好、一直戴着的时候才有用。',
    pages: [
      [
        [
          '从头到脚',
          [
            '安全帽：帽箍调到不晃动，下颌带扣紧。',
            '护目镜：切割、打磨、配液时必须佩戴。',
            '耳塞：说话要靠喊的地方，就该戴上。',
            '手套：搬运要戴；靠近旋转部件时不能戴。',
            '安全鞋：鞋带系好，鞋底磨平就更换。',
          ],
        ],
        ['长发与饰品', '长发盘进帽子里，摘下戒指、项链和挂绳。袖口和衣角收紧，不让机器有抓住你的机会。'],
        ['坏了就换', '安全帽受过一次重击，即使看不出裂纹也要报废。凭旧换新，仓库随时可领，不收费用。'],
        ['互相看一眼', '进车间前两人一组，互相检查一遍。自己看不见的后脑和背后，同事看得见。'],
      ],
    ],
  },
  {
    name: '现场作业',
    motif: 'robot',
    colour: 'violet',
    lead: '按步骤做，看上去慢，其实最快。下面是现场最常见的几类作业。',
    pages: [
      [
        ['操作设备', '一人操作，一人指挥，口令只听一个人的。设备运行时，手和工具都不越过黄线。'],
        [
          '清理与检修',
          [
            '停机，切断电源和气源。',
            '挂牌上锁，钥匙由检修人自己保管。',
            '试着启动一次，确认机器真的停了。',
            '检修完成，清点工具和人数，再开锁送电。',
          ],
        ],
        [
          '搬运重物',
          '蹲下去，背挺直，让腿用力。超过二十公斤的箱子两个人抬，或者用推车。看不见前方路面时，请同事带路。',
        ],
      ],
      [
        ['叉车与行人', '叉车先行，行人走绿色通道。路口停一停，和司机对上目光再通过。货叉下面永远不站人。'],
        [
          '登高',
          [
            '梯子放平，有人扶稳，最上面两级不站人。',
            '两米以上系安全带，高挂低用。',
            '工具装进工具袋，不抛不扔。',
          ],
        ],
        [
          '用电',
          '湿手不碰开关，插线板不串联。闻到焦味、看到火花，先断电，再报修。没有电工证，不打开配电箱。',
        ],
        ['化学品', '每个容器都要有标签。没有标签的，一律当作危险品处理：不闻、不尝、不倒，通知安全员。'],
        ['在办公室', '抽屉用完就关上，电线贴墙走。每坐一小时，起来活动五分钟；眼睛和腰也需要保护。'],
      ],
    ],
  },
  {
    name: '应急处置',
    motif: 'megaphone',
    colour: 'coral',
    lead: '先保护自己，再帮助别人。记住四个字：停、喊、报、撤。',
    pages: [
      [
        [
          '停、喊、报、撤',
          [
            '停：按下急停，切断危险来源。',
            '喊：大声提醒周围的人离开。',
            '报：告诉班组长地点、情况和人数。',
            '撤：沿绿色标志走到集合点，等待点名。',
          ],
        ],
        [
          '着火了',
          '火苗还小、身后有出口，才使用灭火器：拔销，对准火焰根部，压下手柄，左右扫射。十秒内压不住，马上撤离并关上身后的门。',
        ],
        [
          '有人受伤',
          [
            '出血：干净纱布直接按压，不要反复掀开看。',
            '烫伤：流动凉水冲二十分钟，不涂牙膏和酱油。',
            '触电：先断电，再碰人。',
            '昏倒：呼叫无反应、没有呼吸，立即开始心肺复苏。',
          ],
        ],
      ],
      [
        ['紧急电话', ['火警 119', '急救 120', '报警 110', '厂区值班室：内线 8000']],
        ['打电话时说什么', '我在哪里；发生了什么；有几个人受伤；我叫什么。说完不要先挂，等对方确认。'],
        [
          '事后',
          '保护现场，如实记录。报告险情的人不会受罚，隐瞒才会。每一次“差一点”，都是一堂免费的安全课。',
        ],
        ['我的承诺', '我不伤害自己，不伤害别人，不被别人伤害，也提醒身边的人不受伤害。'],
      ],
    ],
  },
]

/**
 * Read by the chapter's index, one character each. A fifth chapter needs a fifth numeral here, or
 * its heading would read "undefined".
 */
const numbers = '一二三四'
/**
 * Sets one heading with what follows it: a string becomes a paragraph, an array a list with one
 * item per point. The text goes in as markup without escaping, and the e-book needs it to be
 * well-formed XML, so a bare & or < must not appear in it.
 */
const block = ([heading, ...parts]) =>
  `<h2>${heading}</h2>` +
  parts
    .map(part =>
      Array.isArray(part) ? `<ul>${part.map(point => `<li>${point}</li>`).join('')}</ul>` : `<p>${part}</p>`,
    )
    .join('')
/**
 * Looks up the motif by name, calls it with the palette of that colour, and places the result with
 * at. The namespace lets the same string serve both inside the printed page and as an SVG file of
 * its own in the e-book.
 */
const drawing = (motif, colour, width, height, scale, x, y) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${at(x, y, motifs[motif](palettes[colour]), scale)}</svg>`

/** A5 pages for the printer. */
export function printed() {
  // The cover and the page with the contents are 1 and 2. The count is raised before it is used,
  // so the first chapter begins on page 3.
  let number = 2
  // Wraps content in one sheet of paper and hands the palette's colours to the style sheet as
  // custom properties, so a chapter is coloured by its palette alone. The last argument is written
  // into the tag as it stands, such as a class.
  const page = (content, p, more = '') =>
    `<section style="--a:${p.a2};--sky:${p.sky[0]};--deep:${p.sky[1]};--y:${p.y}" ${more}>${content}</section>`
  // Filled while the body is being built, because only then are the page numbers known. The body
  // must therefore be finished before the contents page joins this list, though that page comes
  // earlier in the document.
  const contents = []
  const body = chapters
    .map(({ name, motif, colour, lead, pages }, i) =>
      pages
        .map((blocks, part) => {
          // Counts across all chapters. With 1, 1, 2 and 2 pages they begin on pages 3, 4, 5 and
          // 7, and the last page is 8.
          number++
          // Only a chapter's first page, where part is 0, gets a line in the contents.
          if (!part) contents.push(`<li><span>第${numbers[i]}章　${name}</span><i></i><b>${number}</b></li>`)
          // The first page opens with the chapter's banner, picture and lead; a following page has
          // just the name as a running head, which leaves more room for text.
          const head = part
            ? `<div class="running">${name}</div>`
            : `<header><div><small>第${numbers[i]}章</small><h1>${name}</h1></div>${drawing(motif, colour, 480, 290, 1, 0, 10)}</header><p class="lead">${lead}</p>`
          // The last chapter's second page also gets the team picture, fixed above the footer
          // rather than flowing after the text. The index 3 ties it to the fourth chapter, so
          // moving or adding chapters means looking at this condition again.
          return page(
            `${head}<main class="${part ? 'more' : ''}">${blocks.map(one => `<article>${block(one)}</article>`).join('')}</main>${part && i === 3 ? `<div class="art">${drawing('team', colour, 480, 290, 1, 0, 10)}</div>` : ''}<footer>${title}<b>${number}</b></footer>`,
            palettes[colour],
          )
        })
        .join(''),
    )
    .join('')
  // Each section is exactly one A5 sheet with its overflow hidden: text that is too long does not
  // run on to a new page but is cut off. That is why chapters are divided into pages by hand, and
  // why longer text has to be checked in print. Cover and contents are put before the body here,
  // although the body was made first.
  return (
    `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><title>${title}</title><style>
    @page { size: 148mm 210mm; margin: 0 }
    body { margin: 0; text-wrap: pretty; font: 11pt/1.62 "Noto Sans CJK SC"; color: #2c3550 }
    section { position: relative; box-sizing: border-box; width: 148mm; height: 210mm; overflow: hidden; break-after: page }
    header { height: 46mm; background: linear-gradient(120deg, var(--sky), var(--deep)); display: flex; align-items: center; justify-content: space-between; padding: 0 8mm 0 14mm }
    header svg { height: 42mm } small { font-size: 10pt; color: var(--a) } h1 { margin: 1mm 0 0; font-size: 23pt; line-height: 1.2; color: var(--a) }
    .lead { margin: 6mm 14mm 0; padding-inline-start: 4mm; border-inline-start: 1mm solid var(--y); font-size: 11.5pt; color: #56607c }
    .running { margin: 11mm 14mm 0; padding-bottom: 2mm; border-bottom: .3mm solid var(--deep); color: var(--a); font-size: 9pt }
    main { margin: 4mm 14mm 0 } main.more { margin-top: 6mm } article { margin-bottom: 3.6mm } .more article { margin-bottom: 5.5mm } .art { position: absolute; inset: auto 0 16mm; text-align: center } .art svg { height: 52mm; border-radius: 4mm; background: linear-gradient(var(--sky), var(--deep)) }
    h2 { margin: 0 0 .8mm; font-size: 13pt; line-height: 1.4; color: var(--a) } p { margin: 0; text-align: justify } ul { margin: 0; padding: 0; list-style: none }
    li { padding-inline-start: 5mm; position: relative } main li::before { content: ""; position: absolute; inset-inline-start: 0; top: 2.3mm; width: 2mm; height: 2mm; border-radius: 50%; background: var(--y) }
    footer { position: absolute; inset: auto 14mm 8mm; display: flex; justify-content: space-between; font-size: 8pt; color: #8a93ab }
    .cover { background: linear-gradient(160deg, #e6effe, #a9c8fb); text-align: center; color: #1f3560 } .cover h1 { margin-top: 30mm; font-size: 34pt; color: inherit; letter-spacing: 1mm } .cover p { text-align: center; font-size: 12pt } .cover svg { width: 138mm; margin-top: 14mm } .cover footer { justify-content: center; color: #1f3560; font-size: 11pt; bottom: 14mm }
    .open { padding: 22mm 16mm } .open h2 { font-size: 17pt; margin-bottom: 4mm } .open p { margin-bottom: 3mm; font-size: 11.5pt } .open ol { list-style: none; padding: 0; margin: 0 } .open li { display: flex; align-items: baseline; padding: 2.4mm 0; font-size: 12.5pt } .open i { flex: 1; margin: 0 3mm; border-bottom: .3mm dotted #9aa6c2 } .open h2 + ol { margin-top: -1mm } .open p:last-of-type { margin-bottom: 14mm }
    </style>` +
    page(
      `<h1>${title}</h1><p>每一步，都有准备</p>${drawing('safety', 'blue', 480, 290, 1, 0, 10)}<footer>柏岭科技 · 安全与培训部</footer>`,
      palettes.blue,
      'class="cover"',
    ) +
    page(
      `<h2>写在前面</h2>${foreword.map(text => `<p>${text}</p>`).join('')}<h2>目录</h2><ol>${contents.join('')}</ol><footer>${title}<b>2</b></footer>`,
      palettes.blue,
      'class="open"',
    ) +
    body
  )
}

/** The e-book's files by their names in the archive. */
export function book() {
  // Wraps content as a complete XHTML document. The style sheet is named without a folder, so
  // these documents have to lie beside it in book/.
  const xhtml = (name, content) =>
    `<?xml version="1.0" encoding="UTF-8"?>\n<!DOCTYPE html>\n<html xmlns="http://www.w3.org/1999/xhtml" xmlns:epub="http://www.idpf.org/2007/ops" lang="zh-CN" xml:lang="zh-CN"><head><title>${name}</title><link rel="stylesheet" href="style.css"/></head><body>${content}</body></html>`
  // The order of reading. Each id serves as file name, manifest entry and link target at once. The
  // texts and pictures below are matched to it by position, so all three lists must keep the
  // foreword first and then the chapters in the same order.
  const items = [
    ['foreword', '写在前面'],
    ...chapters.map(({ name }, i) => [`chapter-${i + 1}`, `第${numbers[i]}章　${name}`]),
  ]
  // An e-book has no fixed pages, so the division made for print is flattened away: the third
  // chapter's pages of 3 and 5 blocks become one run of 8.
  const texts = [
    foreword.map(text => `<p>${text}</p>`).join(''),
    ...chapters.map(({ lead, pages }) => `<p class="lead">${lead}</p>` + pages.flat().map(block).join('')),
  ]
  // The foreword takes the motif and colour of the printed cover, and its picture is the one the
  // manifest marks as the cover image.
  const pictures = [['safety', 'blue'], ...chapters.map(({ motif, colour }) => [motif, colour])]
  // The container file leads a reader to content.opf, which lists the files and their order. The
  // contents are written twice, as nav.xhtml for EPUB 3 and as toc.ncx for older readers. Both
  // leave out the foreword with slice(1), while the spine keeps it as the first document. The
  // identifier in toc.ncx must stay the same as the one in content.opf.
  const files = {
    'META-INF/container.xml':
      '<?xml version="1.0"?>\n<container version="1.0" xmlns="urn:oasis:names:tc:opendocument:xmlns:container"><rootfiles><rootfile full-path="book/content.opf" media-type="application/oebps-package+xml"/></rootfiles></container>',
    'book/style.css':
      'body{line-height:1.7}h1{font-size:1.5em;color:#2a5cc0}h2{font-size:1.15em;color:#2a5cc0;margin:1.4em 0 .3em}p{margin:.5em 0}.lead{color:#56607c;border-inline-start:4px solid #ffb84d;padding-inline-start:.8em}img{display:block;width:100%;max-width:480px;margin:0 auto}',
    'book/nav.xhtml': xhtml(
      '目录',
      `<nav epub:type="toc" id="toc"><h1>目录</h1><ol>${items
        .slice(1)
        .map(([id, name]) => `<li><a href="${id}.xhtml">${name}</a></li>`)
        .join('')}</ol></nav>`,
    ),
    'book/toc.ncx': `<?xml version="1.0" encoding="UTF-8"?>\n<ncx xmlns="http://www.daisy.org/z3986/2005/ncx/" version="2005-1"><head><meta name="dtb:uid" content="urn:uuid:6f1c3a52-7d0e-4b58-9a41-2c7e5d90b3aa"/></head><docTitle><text>${title}</text></docTitle><navMap>${items
      .slice(1)
      .map(
        ([id, name], i) =>
          `<navPoint id="${id}" playOrder="${i + 1}"><navLabel><text>${name}</text></navLabel><content src="${id}.xhtml"/></navPoint>`,
      )
      .join('')}</navMap></ncx>`,
    'book/content.opf': `<?xml version="1.0" encoding="UTF-8"?>\n<package xmlns="http://www.idpf.org/2007/opf" version="3.0" unique-identifier="id" xml:lang="zh-CN"><metadata xmlns:dc="http://purl.org/dc/elements/1.1/"><dc:identifier id="id">urn:uuid:6f1c3a52-7d0e-4b58-9a41-2c7e5d90b3aa</dc:identifier><dc:title>${title}</dc:title><dc:language>zh-CN</dc:language><dc:creator>柏岭科技</dc:creator><meta property="dcterms:modified">2026-01-05T00:00:00Z</meta></metadata><manifest><item id="nav" href="nav.xhtml" media-type="application/xhtml+xml" properties="nav"/><item id="ncx" href="toc.ncx" media-type="application/x-dtbncx+xml"/><item id="style" href="style.css" media-type="text/css"/>${items.map(([id], i) => `<item id="${id}" href="${id}.xhtml" media-type="application/xhtml+xml"/><item id="${id}-picture" href="${id}.svg" media-type="image/svg+xml"${i ? '' : ' properties="cover-image"'}/>`).join('')}</manifest><spine toc="ncx">${items.map(([id]) => `<itemref idref="${id}"/>`).join('')}</spine></package>`,
  }
  // Adds a document and a picture for each item under the names that the manifest already uses.
  // The first document carries the handbook's title as its heading instead of the foreword's name,
  // so it doubles as a title page.
  items.forEach(([id, name], i) => {
    files[`book/${id}.xhtml`] = xhtml(
      name,
      `<img src="${id}.svg" alt=""/><h1>${i ? name : title}</h1>${texts[i]}`,
    )
    // Spreads motif and colour into the first two arguments; the size and position are the same as
    // in the printed banners.
    files[`book/${id}.svg`] = drawing(...pictures[i], 480, 290, 1, 0, 10)
  })
  return files
}
