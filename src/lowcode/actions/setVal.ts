import type { Operation } from './operations'

/** Assigns values; with `data`, those of a list's reply. */
export const setVal: Operation<'setVal'> = (manage, { setConfig, data }) =>
  manage._setData({ assignConfig: setConfig, data, layoutInfo: manage.extraData.layoutInfo })
