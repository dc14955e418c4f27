/*
 * Mounts second Vue apps into a page of the running client, once from engine scripts added by hand
 * and once from a library that the client itself has loaded. Both borrow Vue, the store, the
 * router and the texts from the client's window, so the client must have started first. Each app
 * is drawn in a fixed section above the client, and a tap in it must move the address of the whole
 * page, which shows that the router is really shared.
 */
import { pageIds } from '../../platform/data/lowcode/pageIds'
import { expect, test } from './fixture'

test('loaded as scripts into a page of the client, the engine draws a layout with its store, texts and router', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/study/course/index')
  // The modules are taken from the window further down, so nothing goes on until the client has
  // put them there.
  await page.waitForFunction(() => window.lkhHostModules)
  // Each script is awaited before the next one is added, so they run in the order of this list.
  for (const name of ['chunk-vendors', 'chunk-common', 'engineApp', 'engineAppBranch'])
    await page.addScriptTag({ url: `/app/wechat/static/engine/js/${name}.js` })
  await page.evaluate(async () => {
    const { Vue, lkhVue, lkhHostModules, engineApp, engineAppBranch } = window as any
    const { body } = await lkhVue.$http.get('api/v1/canvas/page/canvas-workshop')
    const place = document.body.appendChild(document.createElement('section'))
    place.id = 'engine'
    place.style.cssText = 'position:fixed;inset:0;z-index:3000;overflow:auto;background:#fff'
    const view = {
      template: '',
      // A component can be resolved by name only while rendering, and only if it is registered
      // with this app. The plugins used below therefore have to come before the mount. The layout
      // arrives as JSON text and is parsed here.
      render: () => Vue.h(Vue.resolveComponent('CubeView'), { cubeLayout: JSON.parse(body.layout) }),
    }
    const app = Vue.createApp(view)
    app.use(lkhVue.$store).use(lkhVue.$router).use(lkhHostModules['commons/texts/i18n'].catalogue)
    app.use(engineApp.default).use(engineAppBranch.default)
    app.mount(place)
  })
  const engine = page.locator('#engine')
  await expect(engine.getByRole('heading', { name: '本周必做' })).toBeVisible()
  await expect(engine.getByText(/学分/).first()).toBeVisible()
  await engine.getByText('三位同事获评年度金牌讲师').click()
  await expect(page).toHaveURL(/newDetails/)
})

test('personal pages load the panels of the role centres as a library', async ({ page, open, signIn }) => {
  await signIn('chensiyuan')
  await open(`/paasrend/${pageIds.desk}?useType=personal`)
  await expect(page.getByText('我的书架')).toBeVisible()
  await page.evaluate(() => {
    // No script is added in this test: `engineAppCenter` has to be on the window by the time the
    // configured page has shown its text.
    const { Vue, lkhVue, lkhHostModules, engineAppCenter } = window as any
    const place = document.body.appendChild(document.createElement('section'))
    place.id = 'panel'
    place.style.cssText = 'position:fixed;inset:0;z-index:3000;overflow:auto;background:#fff'
    const params = { label: '团队排行', statistics: 'studyTime' }
    const app = Vue.createApp({ render: () => Vue.h(Vue.resolveComponent('AppTeamRankPanel'), { params }) })
    app.use(lkhVue.$store).use(lkhVue.$router).use(lkhHostModules['commons/texts/i18n'].catalogue)
    app.use(engineAppCenter.default).mount(place)
  })
  await page.locator('#panel .list-row').first().click()
  await expect(page).toHaveURL(/center\/director\/member\/member-/)
})
