import { useDesign } from '../page/design'
import { usePage } from '../page/pageInterface'
import { claimantOf, claimNow, lookUp, nextAct, type Doer, type Place } from '../page/claims'
import { cardPlace, valuePlace } from '../page/places'
import { stageForm } from '../records/references'
import type { NodeProps } from './nodeProps'

/** Where the page's data hold the value of a component: in a card or stage within that of the container. */
function placeOf({ compData, write, belongInfo, layoutInfo }: Readonly<NodeProps>): Place {
  const { uid } = compData.compAttr
  if (!write) return valuePlace(uid)
  if (belongInfo) return cardPlace(belongInfo, uid)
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
  const doer = (): Doer => ({ ...claimantOf(page, placeOf(props)), own: [], isFollowing: true })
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
    /** Asks for what completes the value. Whoever goes on with it meanwhile, or with its list, needs the answer, too. */
    lookUp: <T>(ask: () => Promise<T>) =>
      lookUp(page, [valuePlace(uid), placeOf(props)], ask, { ...nextAct(), number: Infinity }),
  }
}
