/*
 * Pairs field components with the gesture that fills them and the value that should then travel,
 * once for the desktop and once for phones. The keys are the `compName`s of `storedRecords.ts`,
 * whose options and columns the expected values depend on. A gesture gets the page beside the
 * field because dialogs, options and key presses lie outside the field.
 */
import { expect, type Locator, type Page } from '@playwright/test'
import { tick } from './kit'

/** What a member does to a field, and what then travels. */
type Entry = readonly [fill: (field: Locator, page: Page) => Promise<unknown>, sent: unknown]

/**
 * Number fields may have the role `spinbutton` instead of `textbox`; `or` finds whichever the
 * client shows.
 */
const write = (text: string) => (field: Locator) =>
  field.getByRole('textbox').or(field.getByRole('spinbutton')).fill(text)
const tap = (field: Locator) => field.getByText('一', { exact: true }).click()
/**
 * Accepts the value at which the picker opens, so the entries for phones expect a shape and no
 * fixed date.
 */
const confirm = async (field: Locator, page: Page) => {
  await field.getByText(/^选择/).click()
  await page.getByRole('button', { name: '确定', exact: true }).click()
}
/**
 * One text for each input, in order: two texts fill the start and the end of a period. Enter
 * commits each before the next is filled.
 */
const type =
  (...texts: string[]) =>
  async (field: Locator, page: Page) => {
    for (const [index, text] of texts.entries()) {
      await field.getByRole('combobox').nth(index).fill(text)
      await page.keyboard.press('Enter')
    }
  }
const attach = async (field: Locator) => {
  await field.locator('input[type=file]').setInputFiles('public/covers/job.png')
  // Waits until the field lists the file, so that the next step does not run ahead of it.
  await expect(field.getByRole('button', { name: /^job\.png/ })).toBeVisible()
}
const open = (field: Locator) => field.getByText(/选择/).last().click()
const pickFirst = async (field: Locator, page: Page) => {
  await open(field)
  const dialog = page.getByRole('dialog')
  const first = dialog.getByRole('radio').first()
  await tick(first)
  // On phones the tap is all.
  const ok = dialog.getByRole('button', { name: '确定' })
  // Wide windows keep the dialog open until the choice is confirmed, so the radio must be checked
  // before the button is pressed.
  if (page.viewportSize()!.width > 1000) {
    await expect(first).toBeChecked()
    await ok.click()
  }
  await expect(dialog).toHaveCount(0)
}
/**
 * The dialog shows the page `bookShelf`, whose button returns the one book that `book` describes.
 */
const take = async (field: Locator, page: Page) => {
  await open(field)
  await page.getByRole('dialog').getByRole('button', { name: '就这本' }).click()
  await expect(page.getByRole('dialog')).toHaveCount(0)
}
/**
 * The path is given out at upload, so any string will do.
 */
const file = { filename: 'job.png', path: expect.any(String) }
const book = { id: 'b1', name: '西游记' }
const record = { detail: { id: expect.any(String) } }

/**
 * Choices travel as the option's key in the form of a string: '一' has the key 1 and sends '1'. For
 * `rate`, `nth(3)` counts from 0 and is thus the fourth star, which sends 4.
 */
const onBoth: Record<string, Entry> = {
  input: [write('New York'), 'New York'],
  textarea: [write('林晓'), '林晓'],
  number: [write('3'), 3],
  radio: [tap, '1'],
  select: [
    async (field, page) => {
      await field.getByRole('combobox').or(field.getByRole('button')).first().click()
      await page.getByRole('option', { name: '一' }).click()
    },
    '1',
  ],
  checkbox: [tap, '1'],
  switch: [field => field.locator('.van-switch, .el-switch').click(), 'true'],
  rate: [field => field.getByRole('button').or(field.getByRole('radio')).nth(3).click(), 4],
  'upload-file': [attach, { detail: [file], ids: expect.any(String) }],
  'uploadimg-comp': [attach, { detail: file }],
  'personnel-component': [pickFirst, record],
  'apartment-component': [pickFirst, record],
  'object-selection-single': [take, { detail: book }],
  'object-selection-multiple': [take, { detail: [book], ids: 'b1' }],
  'rich-text': [
    field => field.locator('[contenteditable]').fill('林晓'),
    { detail: { text: '林晓', html: '<p>林晓</p>' } },
  ],
}

/** Every field by its component: on the desktop, and on phones. */
export const fieldEntries: readonly Record<string, Entry>[] = [
  {
    ...onBoth,
    datetime: [type('2030-01-02'), '2030-01-02'],
    timeselect: [type('10:30'), expect.any(Number)],
    'date-period': [type('2030-01-02', '2030-01-03'), { startTime: '2030-01-02', EndTime: '2030-01-03' }],
    'form-table': [
      async field => {
        // The table starts without rows, so one has to be added before there is a textbox to fill.
        await field.getByRole('button', { name: /新增|添加/ }).click()
        await field.getByRole('textbox').fill('林晓')
      },
      { columns: [{ 'column-1': '林晓' }] },
    ],
  },
  {
    ...onBoth,
    datetime: [confirm, expect.stringMatching(/^\d{4}-\d\d-\d\d$/)],
    timeselect: [confirm, expect.any(Number)],
  },
]
