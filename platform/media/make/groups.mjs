// The seating plan of a training class.
import { execFileSync } from 'node:child_process'
import { mkdirSync, rmSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'

const groups = ['向日葵组', '灯塔组', '蒲公英组']
const tables = ['靠窗', '中间', '靠门']
/**
 * Tables and tasks are matched to groups by position, so the three lists must stay equally long.
 */
const rows = [
  ['小组', '座位', '人数', '第一天的任务'],
  ...groups.map((group, index) => [group, tables[index], 24, ['自我介绍', '绘制地图', '整理问题'][index]]),
]

/**
 * Numbers are stored as values; text stands inside its cell, which spares the workbook a table of
 * shared strings. The text is not escaped, so it must hold no & or <.
 */
const cell = value =>
  typeof value === 'number' ? `<c><v>${value}</v></c>` : `<c t="inlineStr"><is><t>${value}</t></is></c>`

const office = 'http://schemas.openxmlformats.org'
/**
 * Keys are paths inside the archive. The parts find each other through them: the root
 * relationships name the workbook, whose own relationships lead by r1 to the sheet. Renaming one
 * means changing its Target and its PartName too.
 */
const parts = {
  '[Content_Types].xml': `<Types xmlns="${office}/package/2006/content-types"><Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/><Default Extension="xml" ContentType="application/xml"/><Override PartName="/xl/workbook.xml" ContentType="application/vnd.openxmlformats-officedocument.spreadsheetml.sheet.main+xml"/><Override PartName="/xl/worksheets/sheet1.xml" ContentType="application/vnd.openxmlformats-officedocument.spreadsheetml.worksheet+xml"/></Types>`,
  '_rels/.rels': `<Relationships xmlns="${office}/package/2006/relationships"><Relationship Id="r1" Type="${office}/officeDocument/2006/relationships/officeDocument" Target="xl/workbook.xml"/></Relationships>`,
  'xl/workbook.xml': `<workbook xmlns="${office}/spreadsheetml/2006/main" xmlns:r="${office}/officeDocument/2006/relationships"><sheets><sheet name="分组" sheetId="1" r:id="r1"/></sheets></workbook>`,
  'xl/_rels/workbook.xml.rels': `<Relationships xmlns="${office}/package/2006/relationships"><Relationship Id="r1" Type="${office}/officeDocument/2006/relationships/worksheet" Target="worksheets/sheet1.xml"/></Relationships>`,
  'xl/worksheets/sheet1.xml': `<worksheet xmlns="${office}/spreadsheetml/2006/main"><sheetData>${rows.map(row => `<row>${row.map(cell).join('')}</row>`).join('')}</sheetData></worksheet>`,
}

/** Writes the spreadsheet; `folder` is a place for its parts. */
export function writeSheet(target, folder) {
  // zip would add to an archive that is already there, so the old one goes first.
  rmSync(target, { force: true })
  for (const [name, xml] of Object.entries(parts)) {
    const file = join(folder, name)
    mkdirSync(dirname(file), { recursive: true })
    writeFileSync(file, `<?xml version="1.0" encoding="UTF-8" standalone="yes"?>${xml}`)
  }
  // Runs inside the folder so that the names in the archive start at its root. A relative target
  // would therefore be resolved against that folder as well.
  execFileSync('zip', ['-q', '-X', target, ...Object.keys(parts)], { cwd: folder })
}
