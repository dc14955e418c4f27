import { iconInterface } from '../components/base/paas-icon/iconInterface'
import { forChoice } from '../page/choices'
import { pageItself, type Place } from '../page/claims'
import type { VarChange } from '../page/pageModule'
import { valueAt, valuePlace } from '../page/places'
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
  /** The fields before the script changes them. In the background it works on a copy. */
  const before = saasData === page.saasData ? saasData : { ...saasData }
  const icons = [...nodesByUid(pageInfor).values()].filter(({ compName }) => compName === 'paas-icon')
  const refs = Object.fromEntries(icons.map(node => [node.compAttr.uid, iconInterface(node)]))
  const find = new Function(
    `${pageActions}\nreturn typeof ${call.actionFunc} === 'function' ? ${call.actionFunc} : undefined`,
  )
  const run = find() as ((params: unknown, page: object) => unknown) | undefined
  let isOver = false
  /** A script can go on after its function has ended, such as with a timer. Then it belongs to the page itself. */
  function write(place: Place, value: unknown) {
    if (!isOver) manage.write(place, value)
    else if (value !== valueAt(page, place))
      (manage.doer.by === 'page' ? manage.with({ doer: pageItself(page) }) : manage).write(place, value)
  }
  function setSaasData(data: Record<string, unknown>) {
    for (const uid of Object.keys({ ...before, ...data }))
      if (data[uid] !== before[uid]) write(valuePlace(uid), data[uid])
  }
  await run?.(JSON.parse(call.params || '{}'), {
    get saasData() {
      return isOver ? page.saasData : saasData
    },
    get varMap() {
      return isOver ? page.varMap : varMap
    },
    refs,
    setSaasData,
    setVarMap: ({ list, id, value }: VarChange) => write([list, id], value),
  })
  // What it has written straight into the copy.
  if (saasData !== page.saasData) setSaasData(saasData)
  isOver = true
}) satisfies Operation<'setCustomCode'>
