import { useDesign } from '../page/design'
import { usePage } from '../page/pageInterface'
import type { NodeProps } from './nodeProps'

/** The value of a component: in the record of its card or stage, or in the page's data. Without one it is undefined. */
export function useStoredValue(props: Readonly<NodeProps>) {
  const page = usePage()
  const { uid } = props.compData.compAttr
  /** On the designer's canvas nothing has a value, unless components are tried there. */
  const isDesigned = useDesign()?.isLive === false
  return {
    isDesigned,
    stored: (): any => (props.write ? props.value?.[uid] : page.saasData[uid]),
    write(value: unknown) {
      if (isDesigned) return
      if (props.write) props.write(uid, value)
      else page.updateSaasData({ uid, value })
    },
  }
}
