import { watch } from 'vue'
import { usePage } from '../../../page/pageInterface'
import { getCompAttrI18n } from '../../../texts'
import type { NodeProps } from '../../nodeProps'

/** What page data can change about a button. */
interface InstanceData {
  buttonText?: string
  buttonStatus?: string
  buttonType?: string
}

const statuses = ['edit', 'disabled']
const types = ['fashion', 'fashionDanger', 'contracted', 'defaultcontracted']

/**
 * Applies what actions assign to a button. With `tellsPage` the button also writes its current state to the page's
 * data.
 */
export function useInstanceData(props: Readonly<NodeProps>, tellsPage: boolean) {
  const page = usePage()
  const { isCardList } = props
  const { uid } = props.compData.compAttr
  // All cards of a list share one configuration, so an assignment cannot change a single button.
  const assigned = (): InstanceData | undefined => (isCardList ? undefined : page.saasData[uid])
  const shownText = () => assigned()?.buttonText || getCompAttrI18n(props.compData.compAttr, 'text')

  function take(data: InstanceData = {}) {
    const { compAttr } = props.compData
    const { buttonStatus, buttonType } = data
    if (statuses.includes(buttonStatus!)) compAttr.editType = buttonStatus as 'edit'
    if (types.includes(buttonType!)) compAttr.type = buttonType
    if (!tellsPage) return
    const value = {
      ...data,
      buttonText: shownText(),
      buttonStatus: compAttr.editType ?? 'edit',
      buttonType: compAttr.type,
    }
    const isKnown = (Object.keys(value) as (keyof InstanceData)[]).every(key => data[key] === value[key])
    if (!isKnown) page.updateSaasData({ uid, value })
  }
  if (!isCardList) watch(assigned, take, { immediate: true })

  return { shownText }
}
