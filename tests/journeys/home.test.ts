import { expect, test, toastOf } from './fixture'

test('a member sees the company’s home, and everything on it leads somewhere', async ({
  page,
  open,
  signIn,
}) => {
  const asked: string[] = []
  page.on('request', request => asked.push(new URL(request.url()).pathname))
  await signIn()
  await open('/home')

  await expect(page.getByText('猜你喜欢')).toBeVisible()
  await expect(page.locator('.carousel').first().locator('.swiper-pagination-bullet')).toHaveCount(8)
  const steps = ['find-all-security', 'home/front/setting', 'home-config/front']
  const started = asked.slice(asked.findIndex(url => url.endsWith(steps[0]!)))
  const order = steps.map(step => started.findIndex(url => url.endsWith(step)))
  expect(order[0]! < order[1]! && order[1]! < order[2]!).toBe(true)
  const settings = await page.evaluate(() =>
    JSON.parse(localStorage.getItem('localStorage_cache_user_data')!),
  )
  expect(settings.currentUser.fullName).toBe('林晓舟')

  await page.getByRole('button', { name: '发现' }).click()
  await expect(page).toHaveURL(/#\/home\/discovery/)
  await expect(page.getByRole('button', { name: '首页' })).toBeVisible()
  await page.getByRole('button', { name: '首页' }).click()

  await page.getByRole('button', { name: '关注', exact: true }).first().click()
  await expect(toastOf(page)).toBeVisible()
  await expect(page.getByRole('button', { name: '已关注' })).toHaveCount(1)
})

test('what cannot be read ends in a retry', async ({ page, open, signIn, platform }) => {
  await signIn()
  const { Refusal } = await import('../../platform/core/exchange')
  platform.data.failNext('api/v1/system/rule-config/find-all-security', new Refusal(3, 'down', 500))
  await open('/home')
  await page.getByRole('button', { name: '重新加载' }).click()
  await expect(page.getByText('猜你喜欢')).toBeVisible()
})

test('a visitor sees the home and is asked to sign in for more', async ({ page, open }) => {
  await open('/home')
  await expect(page.getByText('猜你喜欢')).toBeVisible()
  await page.getByRole('button', { name: '课程', exact: true }).last().click()
  await expect(page).toHaveURL(/#\/login/)
})
