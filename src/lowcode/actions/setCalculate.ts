import { isSame } from '@/commons/utils/copyOf'
import { forChoice } from '../page/choices'
import { lookUp } from '../page/claims'
import { partOf, placesOfReferences, valueAt } from '../page/places'
import { formulaApi } from '../service/formulaApi'
import { isInDesigner } from '../service/pageAddress'
import { readDate } from '../values/dates'
import { isEmpty } from '../values/paths'
import { isSum, sourcesOf } from '../values/written'
import type { Operation } from './operations'

const asNumber = (value: unknown) => (isEmpty(value) ? Number.NaN : Number(value))
/** The formula service expects UTC without the "Z". */
const asDate = (value: unknown) => (isEmpty(value) ? '' : readDate(value).toISOString().slice(0, -1))
/** A time of day is sent in local time. */
const asTime = (value: unknown) => (isEmpty(value) ? '' : readDate(value).format('YYYY-MM-DDTHH:mm:ss.SSS'))

const converted: Record<string, (value: unknown) => unknown> = {
  INTEGER: asNumber,
  DECIMAL: asNumber,
  STATISTICS: asNumber,
  DATE: asDate,
  TIME: asTime,
}

/** Lets the server compute a formula and writes the result. */
export default (async (asking, { params: { target, calculate } }) => {
  if (!target?.length || !calculate) return
  const currentCompUid = String(target[1])
  const parts = calculate.refrenceVars ?? []
  const row = {
    code: target,
    currentCompUid,
    children: parts.map(({ code }) => ({ code, rightValue: code })),
  }
  const manage = forChoice(asking, placesOfReferences(asking.page, sourcesOf([row])))
  const { page, doer } = manage
  const place = manage.placeOf(row)

  function compute() {
    const paraMap: Record<string, unknown> = {}
    for (const { code, dataName, dataType } of parts) {
      // Several references can have the same name: the first one with a value counts.
      if (paraMap[dataName]) continue
      const value = manage._getObjVal(code) ?? ''
      paraMap[dataName] = converted[dataType ?? '']?.(value) ?? value
    }
    return formulaApi.executeFormula({ formula: calculate.formula, paraMap }, isInDesigner())
  }

  /** If the total has changed meanwhile, compute again. */
  const goesOn = isSum({ target, calculate })
  async function write(): Promise<void> {
    const before = place && valueAt(page, place)
    const { code, data } = await compute()
    // The stage may have moved or been removed during the request.
    const now = manage.placeOf(row)
    if (code !== 0 || !now) return
    if (goesOn && !isSame(valueAt(page, now), before)) return write()
    manage.write(now, data, row, goesOn)
  }
  if (place) await lookUp(page, [goesOn ? partOf(place) : place], write, doer)
}) satisfies Operation<'setCalculate'>
