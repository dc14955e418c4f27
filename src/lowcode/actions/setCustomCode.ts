import { iconInterface } from '../components/base/paas-icon/iconInterface'
import { forChoice } from '../page/choices'
import { pageActs, type Place } from '../page/claims'
import { keepLast } from '../page/drafts'
import type { VarChange } from '../page/pageModule'
import { isWithin, valueAt, valuePlace } from '../page/places'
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
  let manage = forChoice(asking, asking.doer.choice?.made.map(({ place }) => place) ?? [])
  const { page, doer } = manage
  const { pageActions, pageInfor } = page
  const icons = [...nodesByUid(pageInfor).values()].filter(({ compName }) => compName === 'paas-icon')
  const refs = Object.fromEntries(icons.map(node => [node.compAttr.uid, iconInterface(node)]))
  const find = new Function(
    `${pageActions}\nreturn typeof ${call.actionFunc} === 'function' ? ${call.actionFunc} : undefined`,
  )
  const run = find() as ((params: unknown, page: object) => unknown) | undefined
  /** Such as a sign that it is loading. */
  const first = new Set<unknown>()
  function write(place: Place, value: unknown) {
    if (manage.doer === doer) {
      first.add(value)
      return manage.write(place, value)
    }
    const isNew = value !== valueAt(page, place)
    // The page neither goes back to an earlier value nor shows the first one.
    keepLast(doer, one => (isNew || one.lacks || first.has(one.value)) && isWithin(one.place, place))
    if (isNew) manage.write(place, value)
  }
  const { saasData, VarMap: varMap } = manage.context()
  // In the background it works on a copy of the fields, which it may also change in place.
  const before = doer.again ? { ...saasData } : saasData
  const given = {
    saasData: doer.again ? { ...saasData } : saasData,
    varMap,
    refs,
    setSaasData(data: Record<string, unknown>) {
      for (const uid of Object.keys({ ...before, ...data })) {
        if (data[uid] === before[uid]) continue
        if (manage.doer.again) given.saasData[uid] = before[uid] = data[uid]
        write(valuePlace(uid), data[uid])
      }
    },
    setVarMap({ list, id, value }: VarChange) {
      write([list, id], value)
      if (manage.doer.again) given.varMap = manage.context().VarMap
    },
  }
  await run?.(JSON.parse(call.params || '{}'), given)
  if (!doer.again) return
  given.setSaasData(given.saasData)
  // It can go on after its function has ended, such as with a timer. Then it belongs to the page itself.
  manage = manage.with({ doer: pageActs() })
  Object.assign(given, { saasData: page.saasData, varMap: page.varMap })
}) satisfies Operation<'setCustomCode'>
