/*
 * Checks how the client works with the phone shell around it, and that the launch address of a
 * notification ends at its course, with a sign-in that holds or after a new one. Each test calls
 * inShell before the page load that is to find the shell.
 */
import { expect, signInByHand, test } from './fixture'

test('the client reaches the phone shell, and does without one', async ({ page, open, inShell }) => {
  await open('/login')
  expect(await page.evaluate(() => window.lkhShell)).toBeUndefined()

  await inShell()
  await page.reload()
  // The client hears the shell once it has started.
  const calledOnResume = () =>
    page.evaluate(() => {
      // Every poll sends the event anew, because one sent before the client listens is lost.
      document.dispatchEvent(new Event('resume'))
      return window.demoShell.calls.map(({ name }) => name)
    })
  await expect.poll(calledOnResume).toContain('Client.androidJudgeNet')
})

test('a notification that starts the client opens its item once the home page is there', async ({
  page,
  signIn,
  inShell,
}) => {
  await signIn()
  await inShell()
  // The phone tells of it once, as soon as it is ready: here before the client has a page.
  await page.addInitScript(() => {
    localStorage.setItem('guide_seen', '1')
    document.addEventListener('deviceready', () => document.body.classList.add('phone-ready'))
  })
  // Holding this request until the mark of deviceready is on the body makes the phone's signal
  // come before the request is answered.
  await page.route(/custom-config/, async route => {
    await page.locator('.phone-ready').waitFor({ state: 'attached' })
    await route.continue()
  })
  await page.goto('/demo/launch?by=push&type=1&id=course-03')
  await expect(page).toHaveURL(/home|course-03/)
  await expect(page).toHaveURL(/course\/detail\/course-03/)
})

test('a notification waits for the sign-in where the old one has run out', async ({
  page,
  context,
  platform,
  inShell,
}) => {
  await inShell()
  await context.addCookies([{ name: 'authorization', value: 'Bearer__forgotten', url: platform.origin }])
  await page.addInitScript(() => localStorage.setItem('guide_seen', '1'))
  await page.goto('/demo/launch?by=push&type=1&id=course-03')
  await signInByHand(page)
  await expect(page).toHaveURL(/course\/detail\/course-03/)
})
