import { iconInterface } from '../components/base/paas-icon/iconInterface'
import { forChoice } from '../page/choices'
import { isOutdated, type Place } from '../page/claims'
import { running } from '../page/drafts'
import { showLate } from '../page/lateWrites'
import type { VarChange } from '../page/pageModule'
import { isEvent, scripts } from '../page/products'
import { put, valueAt, valuePlace } from '../page/places'
import { nodesByUid } from '../values/nodes'
import { isEmpty, isSameValue } from '../values/paths'
import type { Operation } from './operations'

/**
 * Runs a function of the page's own script. It is safe to run: only administrators of the company can write it, and
 * it is loaded from the platform with the page.
 */
export default (async (asking, { event }) => {
  const call = event?.actionData?.[0]?.actions?.[0]
  if (!call?.actionFunc || !/^[\w$]+$/.test(call.actionFunc)) return
  // It can read everything.
  const chosen = forChoice(asking, asking.doer.choice?.made.map(({ place }) => place) ?? [])
  const { source } = chosen.doer
  // What it has written stays until it writes something else: that may be late, or its request may fail.
  const doer = { ...chosen.doer, source: source && !isEvent(source) ? scripts : source }
  const manage = chosen.with({ doer })
  const { page } = manage
  const { pageActions, pageInfor } = page
  const icons = [...nodesByUid(pageInfor).values()].filter(({ compName }) => compName === 'paas-icon')
  const refs = Object.fromEntries(icons.map(node => [node.compAttr.uid, iconInterface(node)]))
  const find = new Function(
    `${pageActions}\nreturn typeof ${call.actionFunc} === 'function' ? ${call.actionFunc} : undefined`,
  )
  const run = find() as ((params: unknown, page: object) => unknown) | undefined
  let hasEnded = false
  /** It can go on after its function has ended, such as with a timer, and even after its opening. */
  const isLate = () =>
    hasEnded && (doer.again ? running.get(page)?.again !== doer.again : isOutdated(page, doer))
  function write(place: Place, value: unknown) {
    const now = valueAt(page, place)
    // It has changed rows in place, and only copies them to have them drawn.
    if (value !== now && !isEmpty(value) && isSameValue(value, now)) put(page, place, value)
    if (!isLate()) manage.write(place, value)
    else if (value !== now) showLate(page, doer, place, value)
  }

  const isCopy = Boolean(doer.again) || manage.context().saasData !== page.saasData
  // In the background it works on a copy of the fields, which it may also change in place.
  const copy = () => (isCopy ? { ...manage.context().saasData } : page.saasData)
  const before = copy()
  let fields = copy()
  const given = {
    get saasData() {
      if (isLate()) return page.saasData
      if (hasEnded && isCopy) {
        given.setSaasData(fields)
        Object.assign(fields, Object.assign(before, copy()))
      }
      return fields
    },
    set saasData(now) {
      fields = now
    },
    get varMap() {
      return isLate() ? page.varMap : manage.context().VarMap
    },
    refs,
    setSaasData(data: Record<string, unknown>) {
      // In the background, what it leaves out is up to others.
      for (const uid of Object.keys(doer.again ? data : { ...before, ...data })) {
        if (isCopy) fields[uid] = data[uid]
        if (data[uid] === before[uid]) continue
        if (isCopy) before[uid] = data[uid]
        write(valuePlace(uid), data[uid])
      }
    },
    setVarMap: ({ list, id, value }: VarChange) => write([list, id], value),
  }
  await run?.(JSON.parse(call.params || '{}'), given)
  if (isCopy) given.setSaasData(fields)
  hasEnded = true
}) satisfies Operation<'setCustomCode'>
