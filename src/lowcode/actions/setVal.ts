import type { Operation } from './operations'

/** Assigns values; with `data`, those of a list's reply. */
export default ((manage, { setConfig, data }) =>
  manage._setData({
    assignConfig: setConfig,
    data,
    layoutInfo: manage.extraData.layoutInfo,
  })) satisfies Operation<'setVal'>
