import { watch } from 'vue'
import { usePage } from '../../../page/pageInterface'
import { getCompAttrI18n } from '../../../texts'
import type { NodeProps } from '../../nodeProps'

/** What the page changes a button by: its record among the page's data. */
interface InstanceData {
  buttonText?: string
  buttonStatus?: string
  buttonType?: string
}

const statuses = ['edit', 'disabled']
const types = ['fashion', 'fashionDanger', 'contracted', 'defaultcontracted']

/** Follows what the page assigns to a button. With `tellsPage` the page can also read there how the button stands. */
export function useInstanceData(props: Readonly<NodeProps>, tellsPage: boolean) {
  const page = usePage()
  const { isCardList } = props
  const { uid } = props.compData.compAttr
  // The buttons of a list's cards share one configuration.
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
