/*
 * Checks when the main pages read anew and when they are kept. Pushed from the home, a path has to
 * send its question again; reached by the way back, it has to be the very same element as before.
 * One test takes the paths in turn within one session, so each round ends at the home.
 */
import { askBarAPI } from '../../src/api/askBar'
import { courseAPI } from '../../src/api/courseStudy'
import { dashboardAPI } from '../../src/api/dashboard'
import { imall } from '../../src/api/integral-mall'
import { knowledgeMapApi } from '../../src/api/knowledgeMap'
import { communityAPI } from '../../src/api/knowledgeOperation'
import { liveAPI } from '../../src/api/live'
import { expect, test } from './fixture'

/** Main pages, each with a question that it asks when it is new. */
const pages = {
  '/knowledge-map': knowledgeMapApi.getCourseDetails,
  '/knowledge-operation': communityAPI.recommended,
  '/ask': askBarAPI.allDynamicUrl,
  '/activity/gensee': liveAPI.list,
  '/profile/myCollection/1': courseAPI.systemCollectUrl,
  '/integral-mall/index': imall.category,
  '/dashList': dashboardAPI.dashboard,
}

test('opened again from the home the main pages read anew; the way back finds them as they were', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/home')
  await expect(page.getByText('猜你喜欢')).toBeVisible()
  const go = (path: string) => page.evaluate(to => window.lkhVue.$router.push(to), path)
  for (const [path, question] of Object.entries(pages))
    await test.step(path, async () => {
      const opened = async () => {
        // Waits from before the navigation, lest a quick request be missed. The question is cut at
        // its first parameter: `/a/:id` is sought as `/a`.
        const asked = page.waitForRequest(request => request.url().includes(question.split('/:')[0]!))
        await go(path)
        await asked
      }
      await opened()
      await go('/home')
      await opened()
      const left = page.locator('#left')
      // The id is set by hand, so a page that was built anew would lack it.
      await page.locator('.app-main > .content-box').evaluate(shown => (shown.id = 'left'))
      await go('/notice')
      await expect(left).toHaveCount(0)
      await page.goBack()
      await expect(left).toBeVisible()
      await left.evaluate(shown => shown.removeAttribute('id'))
      await go('/home')
    })
})
