/*
 * Types into the ledger's search as a person would: a title has to keep its blanks, and a state
 * has to be found by its beginning.
 */
import { pageIds } from '../../platform/data/lowcode/pageIds'
import { expect, test } from './fixture'
import { atDesk } from './support/screens'

test.use(atDesk)

test('a search takes words with blanks, and an option by its first letters', async ({
  page,
  open,
  signIn,
}) => {
  await signIn('wangyutong')
  await open(`/paasrend/${pageIds.ledger}?screen=desktop`)
  const search = page.getByRole('search')
  const title = search.getByLabel('书名')
  // Key by key, because trimming at each stroke would make `NewYork` of it. Only leaving the field
  // takes off the last blank.
  await title.pressSequentially('New York ')
  await expect(title).toHaveValue('New York ')
  await title.blur()
  await expect(title).toHaveValue('New York')

  const state = search.getByRole('combobox', { name: '状态' })
  await state.click()
  await state.pressSequentially('已')
  await expect(page.getByRole('option').filter({ visible: true })).toHaveCount(1)
  await state.press('Enter')
  await expect(search.locator('.el-select')).toContainText('已')
})
