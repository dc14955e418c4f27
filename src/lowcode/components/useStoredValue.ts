import { useDesign } from '../page/design'
import { usePage } from '../page/pageInterface'
import { claimantOf, claimNow, lookUp, type Place } from '../page/claims'
import { valuePlace } from '../page/places'
import { stageForm } from '../records/references'
import type { NodeProps } from './nodeProps'

/** Where the page's data hold the value of a component: in a card or stage within that of the container. */
function placeOf({ compData, write, belongInfo, layoutInfo }: Readonly<NodeProps>): Place {
  const { uid } = compData.compAttr
  if (!write) return valuePlace(uid)
  let list = belongInfo
  while (list?.fatherBelongInfo) list = list.fatherBelongInfo
  if (list) return valuePlace(list.uid, 'data')
  const { parentUid = '', stageIndex = 0 } = layoutInfo ?? {}
  return valuePlace(parentUid, 'code', stageIndex, stageForm, uid)
}

/** The value of a component: in the record of its card or stage, or in the page's data. Without one it is undefined. */
export function useStoredValue(props: Readonly<NodeProps>) {
  const page = usePage()
  const { uid } = props.compData.compAttr
  /** On the designer's canvas nothing has a value, unless components are tried there. */
  const isDesigned = useDesign()?.isLive === false
  function write(value: unknown) {
    if (isDesigned) return
    if (props.write) props.write(uid, value)
    else page.updateSaasData({ uid, value })
  }
  /** Who has brought about what it holds. */
  const doer = () => ({ ...claimantOf(page, placeOf(props)), own: [], isFollowing: true })
  return {
    isDesigned,
    stored: (): any => (props.write ? props.value?.[uid] : page.saasData[uid]),
    /** Starts or completes the value, which stays whose it is. */
    write,
    /** Writes what the member does. */
    enter(value: unknown) {
      if (!isDesigned) claimNow(page, placeOf(props))
      write(value)
    },
    doer,
    /** Asks for what completes the value. Whoever goes on with it meanwhile needs the answer, too. */
    lookUp: <T>(ask: () => Promise<T>) =>
      lookUp(page, valuePlace(uid), ask, { isMember: true, number: Infinity, own: [] }),
  }
}
