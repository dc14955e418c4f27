import { expect, test } from './fixture'

test('loaded as scripts into a page of the client, the engine draws a layout with its store, texts and router', async ({
  page,
  open,
  signIn,
}) => {
  await signIn()
  await open('/study/course/index')
  await page.waitForFunction(() => window.lkhHostModules)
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
