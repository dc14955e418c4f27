import { isSame } from '@/commons/utils/copyOf'
import { lookUp } from '../page/claims'
import { valueAt } from '../page/places'
import { formulaApi } from '../service/formulaApi'
import { isInDesigner } from '../service/pageAddress'
import { readDate } from '../values/dates'
import { isEmpty } from '../values/paths'
import type { Operation } from './operations'

const asNumber = (value: unknown) => (isEmpty(value) ? Number.NaN : Number(value))
/** As the formula service reads dates: in UTC, without the mark for it. */
const asDate = (value: unknown) => (isEmpty(value) ? '' : readDate(value).toISOString().slice(0, -1))
/** A time of day is the one that the clock shows. */
const asTime = (value: unknown) => (isEmpty(value) ? '' : readDate(value).format('YYYY-MM-DDTHH:mm:ss.SSS'))

const converted: Record<string, (value: unknown) => unknown> = {
  INTEGER: asNumber,
  DECIMAL: asNumber,
  STATISTICS: asNumber,
  DATE: asDate,
  TIME: asTime,
}

/** Has the server compute a formula, and keeps the value. */
export default (async (manage, { params: { target, calculate } }) => {
  if (!target?.length || !calculate) return
  const { page, doer } = manage
  const currentCompUid = String(target[1])
  const row = { code: target, currentCompUid }
  const place = manage.placeOf(row)
  const parts = calculate.refrenceVars ?? []

  function compute() {
    const paraMap: Record<string, unknown> = {}
    for (const { code, dataName, dataType } of parts) {
      // The first one that has a value counts.
      if (paraMap[dataName]) continue
      const value = manage._getObjVal(code) ?? ''
      paraMap[dataName] = converted[dataType ?? '']?.(value) ?? value
    }
    return formulaApi.executeFormula({ formula: calculate.formula, paraMap }, isInDesigner())
  }

  /** What is added to a total counts, whoever has added to it meanwhile. */
  const goesOn = parts.some(({ code }) => String(code) === String(target))
  async function write(): Promise<void> {
    const before = place && valueAt(page, place)
    const { code, data } = await compute()
    // A stage may stand elsewhere by now, or nowhere.
    const now = manage.placeOf(row)
    if (code !== 0 || !now) return
    if (goesOn && !isSame(valueAt(page, now), before)) return write()
    manage.write(now, data, row, goesOn)
  }
  if (place) await lookUp(page, [place], write, doer)
}) satisfies Operation<'setCalculate'>
