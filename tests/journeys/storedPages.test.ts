import { page as pageOf } from '../../platform/data/lowcode/build'
import type { ComponentNode } from '../../src/lowcode/records/nodes'
import { expect, expectToast, test } from './fixture'

/** A component as older builders stored it: with hardly a key. */
const old = (type: string, compName: string, uid: string, compAttr: object = {}, more: object = {}) =>
  ({ type, compName, client: 1, ...more, compAttr: { uid, label: uid, ...compAttr } }) as ComponentNode
const words = (uid: string, value = uid, more: object = {}) =>
  old('base', 'text-content', uid, { value, ...more })
const button = (uid: string, ...actions: object[]) =>
  old('base', 'button', uid, { text: uid, bindingEvents: [{ eventType: 'click', actions }] })
const tip = (content: string) => ({ type: 'warningTip', params: { type: 'success', content, duration: 2 } })

test('a broken component leaves a gap; all others stand, and the form can be sent', async ({
  page,
  open,
  signIn,
  platform: { data },
}) => {
  const told: string[] = []
  page.on('console', message => void (message.type() === 'error' && told.push(message.text())))
  data.pages.insert(
    pageOf('odd', '旧表单', [
      words('上面'),
      words('样式不对', '样式不对', { styleConfig: { position: { relativePosition: 5 } } }),
      old('layout', 'steps-container', '步骤不对', { tabOptions: { 1: '一' } }),
      old('form', 'input', '检查不对', { rules: { REQUIRED: true } }),
      old('form', 'input', '姓名', { required: 1 }),
      button('提交', { type: 'setSystemAction', subType: 'validate' }, tip('已提交')),
      words('下面'),
    ]),
  )
  await signIn()
  await open('/paasrend/odd')
  await expect(page.getByText('上面')).toBeVisible()
  await expect(page.getByText('下面')).toBeVisible()
  await expect(page.getByText('样式不对')).toHaveCount(0)
  await page.getByRole('textbox', { name: '姓名' }).fill('林晓')
  await page.getByRole('button', { name: '提交' }).click()
  await expectToast(page, '已提交')
  for (const uid of ['样式不对', '步骤不对', '检查不对']) expect(told.join()).toContain(uid)
})
