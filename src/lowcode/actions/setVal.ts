import { listsKnown } from '../page/asking'
import type { Operation } from './operations'

/** Assigns values. If `data` is given, such as the response of a list, the sources are read from it. */
export default (async (manage, { setConfig, data }) => {
  await listsKnown(manage, setConfig)
  manage._setData({ assignConfig: setConfig, data, layoutInfo: manage.extraData.layoutInfo })
}) satisfies Operation<'setVal'>
