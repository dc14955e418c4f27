import type { Page } from '@playwright/test'
import { api, component, to, variable } from '../../../platform/data/lowcode/build'
import type { ActionEntry } from '../../../src/lowcode/records/actions'
import type { ComponentNode } from '../../../src/lowcode/records/nodes'
import type { ParamRow } from '../../../src/lowcode/records/params'
import type { ValueRef } from '../../../src/lowcode/records/references'

/** Small configured pages, and a service of the company's own whose answers come when a journey lets them. */

export const words = (uid: string, value = uid, ...actions: object[]) =>
  ({
    type: 'base',
    compName: 'text-content',
    client: 1,
    compAttr: { uid, label: uid, value },
    actionModel: { actionData: [{ eventType: 'click', actions }] },
  }) as ComponentNode
export const button = (uid: string, ...actions: object[]) =>
  ({
    type: 'base',
    compName: 'button',
    client: 1,
    compAttr: { uid, label: uid, text: uid, bindingEvents: [{ eventType: 'click', actions }] },
  }) as ComponentNode
/** A field; the actions follow its changes. */
export const input = (uid: string, ...actions: object[]) =>
  ({
    type: 'form',
    compName: 'input',
    client: 1,
    compAttr: { uid, label: uid },
    ...(actions.length && { actionModel: { actionData: [{ eventType: 'change', actions }] } }),
  }) as ComponentNode
export const system = (subType: string, params?: object) => ({ type: 'setSystemAction', subType, params })
export const openPage = (id: string) => system('jumpPage', { jumpWay: 3, targetPage: { id, type: 1 } })
/** Opens a page over this one. */
export const popUp = (id: string, more: object = {}) =>
  system('jumpPage', { jumpWay: 1, targetPage: { id, type: 1, ...more } })
export const tip = (content: string) => ({
  type: 'warningTip',
  params: { type: 'success', content, duration: 5 },
})
export const within = (uid: string, pageInfo: object) =>
  ({
    type: 'base',
    compName: 'dynamic-page',
    client: 1,
    compAttr: { uid, label: '', pageInfo },
  }) as ComponentNode

/** Components on tabs; the first tab is open. */
export const tabs = (parts: Record<string, ComponentNode[]>) =>
  ({
    type: 'layout',
    compName: 'tabs',
    client: 1,
    compAttr: {
      uid: 'tabs',
      label: 'tabs',
      defaultTabKey: Object.keys(parts)[0],
      tabOptions: Object.keys(parts).map(label => ({ key: label, label })),
      childList: [
        Object.entries(parts).flatMap(([tabKey, nodes]) =>
          nodes.map(node => ({ ...node, compAttr: { ...node.compAttr, tabKey } })),
        ),
      ],
    },
  }) as unknown as ComponentNode

type Method = 'get' | 'post'
/** An interface of the company's own service. */
export const own = (method: Method, name: string) => ({ ...api(method, 'book/list'), reqUri: `own/${name}` })
export const call = (method: Method, name: string, more: object = {}) => ({
  type: 'setInterface' as const,
  interfaceInfo: own(method, name),
  ...more,
})
/** Where an interface takes its parameters from. */
export const asks = (method: Method, ...rows: ParamRow[]) => ({
  inputParams: { [method === 'get' ? 'query' : 'body']: rows },
})
/** Writes a field of the response to the variable of the same name. */
export const takes = (code: string) => to([variable, code], ['data', code])
/** Writes it to a field. */
export const toField = (name: string, code: string) => to([component, name], ['data', code])
export const sends = (...body: ParamRow[]) => ({ inputParams: { body } })
export const records = (name: string) => ({
  interfaceInfo: own('get', name),
  dataKeys: ['data'],
  isOpenPaging: false,
})

/** Calculates a value from numbers, which the formula names. */
export const calculates = (target: ValueRef, formula: string, parts: Record<string, ValueRef>) =>
  ({
    type: 'setCalculate',
    params: {
      target,
      calculate: {
        formula,
        refrenceVars: Object.entries(parts).map(([dataName, code]) => ({
          dataName,
          code,
          dataType: 'INTEGER',
        })),
      },
    },
  }) as ActionEntry
/** Shows, hides or reloads a component. */
export const view = (target: string, value: string): ActionEntry => ({ type: 'setView', target, value })

/** Answers for that service; a number is the status of a failure, a code that of a refusal. One that is held comes when the journey lets it. */
export async function serve(page: Page, answer: (name: string) => unknown) {
  const sent: string[] = []
  const held = new Map<string, Promise<void>>()
  await page.route('**/saas/own/**', async route => {
    const request = route.request()
    const { pathname, searchParams } = new URL(request.url())
    const name = pathname.split('/own/')[1]! + (searchParams.get('id') ?? searchParams.get('current') ?? '')
    sent.push(request.method() === 'POST' ? `${name} ${request.postData()}` : name)
    await held.get(name)
    const json = answer(name)
    if (!json || typeof json === 'number') await route.fulfill({ status: Number(json) || 500, json: {} })
    else await route.fulfill({ json: 'code' in (json as object) ? json : { code: 0, data: json } })
  })
  return {
    sent,
    hold(name: string) {
      let release = () => {}
      held.set(name, new Promise(resolve => (release = resolve)))
      return () => {
        held.delete(name)
        release()
      }
    },
  }
}

/** Pulls the page down, as a finger does. */
export async function pullDown(page: Page) {
  const session = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...heights: number[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: heights.map(y => ({ x: 195, y })) })
  await touch('touchStart', 400)
  for (let y = 420; y <= 700; y += 20) await touch('touchMove', y)
  await touch('touchEnd')
}

/** The last POST to an interface of that service. */
export const lastOf = ({ sent }: { sent: readonly string[] }, name: string) =>
  sent.filter(one => one.startsWith(`${name} {`)).at(-1) ?? ''
