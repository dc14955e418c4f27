import { expect, test } from './fixture'

test('the client reaches the phone shell, and does without one', async ({ page, open, inShell }) => {
  await open('/login')
  expect(await page.evaluate(() => window.lkhShell)).toBeUndefined()

  await inShell()
  await page.reload()
  // The client hears the shell once it has started.
  const calledOnResume = () =>
    page.evaluate(() => {
      document.dispatchEvent(new Event('resume'))
      return window.demoShell.calls.map(({ name }) => name)
    })
  await expect.poll(calledOnResume).toContain('Client.androidJudgeNet')
})
