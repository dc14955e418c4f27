import { iconInterface } from '../components/base/paas-icon/iconInterface'
import { forChoice } from '../page/choices'
import { pageItself, type Place } from '../page/claims'
import type { VarChange } from '../page/pageModule'
import { valuePlace } from '../page/places'
import { nodesByUid } from '../values/nodes'
import type { Operation } from './operations'

/**
 * Runs a function of the page's own script. It is safe to run: only administrators of the company can write it, and
 * it is loaded from the platform with the page.
 */
export default (async (asking, { event }) => {
  const call = event?.actionData?.[0]?.actions?.[0]
  if (!call?.actionFunc || !/^[\w$]+$/.test(call.actionFunc)) return
  // It can read everything.
  const manage = forChoice(asking, asking.doer.choice?.made.map(({ place }) => place) ?? [])
  const { page } = manage
  const { pageActions, pageInfor } = page
  const { saasData, VarMap: varMap } = manage.context()
  const icons = [...nodesByUid(pageInfor).values()].filter(({ compName }) => compName === 'paas-icon')
  const refs = Object.fromEntries(icons.map(node => [node.compAttr.uid, iconInterface(node)]))
  const find = new Function(
    `${pageActions}\nreturn typeof ${call.actionFunc} === 'function' ? ${call.actionFunc} : undefined`,
  )
  const run = find() as ((params: unknown, page: object) => unknown) | undefined
  let isOver = false
  // A script can go on after its function has ended, such as with a timer. Then it writes for the page itself.
  const write = (place: Place, value: unknown) =>
    (isOver && manage.doer.by === 'page' ? manage.with({ doer: pageItself(page) }) : manage).write(
      place,
      value,
    )
  await run?.(JSON.parse(call.params || '{}'), {
    saasData,
    varMap,
    refs,
    setSaasData(data: Record<string, unknown>) {
      for (const uid of Object.keys({ ...page.saasData, ...data }))
        if (data[uid] !== page.saasData[uid]) write(valuePlace(uid), data[uid])
    },
    setVarMap: ({ list, id, value }: VarChange) => write([list, id], value),
  })
  isOver = true
}) satisfies Operation<'setCustomCode'>
