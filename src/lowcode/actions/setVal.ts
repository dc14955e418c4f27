import { listsKnown } from '../page/asking'
import type { Operation } from './operations'

/** Assigns values; with `data`, those of a list's reply. */
export default (async (manage, { setConfig, data }) => {
  await listsKnown(manage, setConfig)
  manage._setData({ assignConfig: setConfig, data, layoutInfo: manage.extraData.layoutInfo })
}) satisfies Operation<'setVal'>
