import type { Operation } from './operations'

/** Assigns values; with `data`, those of a list's reply. */
export const setVal: Operation<'setVal'> = (manage, { setConfig, data }, payload) =>
  manage._setData({ assignConfig: setConfig, data, payload, layoutInfo: manage.extraData.layoutInfo })
