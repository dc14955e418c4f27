import { expect, test } from './fixture'

test('a visitor is sent to the sign-in and a member is not', async ({ page, open, signIn }) => {
  await open('/knowledge')
  await expect(page).toHaveURL(/#\/login\?redirect=\/knowledge/)
  await signIn()
  await open('/knowledge')
  await expect(page).toHaveURL(/#\/knowledge$/)
})
