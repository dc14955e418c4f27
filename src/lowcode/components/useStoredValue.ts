import { useDesign } from '../page/design'
import { usePage } from '../page/pageInterface'
import { claimantOf, claimNow, lookUp, nextAct, ownAt, type Doer, type Place } from '../page/claims'
import { cardPlace, valuePlace } from '../page/places'
import { stageForm } from '../records/references'
import type { NodeProps } from './nodeProps'

/** The path of a component's value in the page's data. In a card or stage it lies within the container's value. */
function placeOf({ compData, write, belongInfo, layoutInfo }: Readonly<NodeProps>): Place {
  const { uid } = compData.compAttr
  if (!write) return valuePlace(uid)
  if (belongInfo) return cardPlace(belongInfo, uid)
  const { parentUid = '', stageIndex = 0 } = layoutInfo ?? {}
  return valuePlace(parentUid, 'code', stageIndex, stageForm, uid)
}

/**
 * The value of a component, from the record of its card or stage or from the page's data. Undefined if there is none.
 */
export function useStoredValue(props: Readonly<NodeProps>) {
  const page = usePage()
  const { uid } = props.compData.compAttr
  /** Components on the designer's canvas have no value, except in its live preview. */
  const isDesigned = useDesign()?.isLive === false
  function write(value: unknown) {
    if (isDesigned) return
    if (props.write) props.write(uid, value)
    else page.updateSaasData({ uid, value })
  }
  /** The action or user input that caused the current value. */
  const doer = (): Doer => {
    const by = claimantOf(page, placeOf(props))
    // What a colleague has changed opens no dialog in front of the member.
    const isSilent = by.isSeenAgain && !ownAt(page, placeOf(props)).length
    return { ...by, own: [], isFollowing: true, isSilent }
  }
  return {
    isDesigned,
    stored: (): any => (props.write ? props.value?.[uid] : page.saasData[uid]),
    /** Writes a default or a completed value. It still counts as written by whoever wrote the value before. */
    write,
    /** Writes the member's input. */
    enter(value: unknown) {
      if (!isDesigned) claimNow(page, placeOf(props))
      write(value)
    },
    doer,
    /** Runs a request that completes the value, such as the name for an id. Actions that send the value wait for it. */
    lookUp: <T>(ask: () => Promise<T>) =>
      lookUp(page, [valuePlace(uid), placeOf(props)], ask, { ...nextAct(), number: Infinity }),
  }
}
