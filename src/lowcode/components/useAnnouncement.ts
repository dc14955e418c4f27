import { onMounted } from 'vue'
import { rootVm } from '@/commons/rootView'
import type { NodeProps } from './nodeProps'

/** Some outside libraries wait for this event before they use a component. */
export const useAnnouncement = ({ compData }: Readonly<NodeProps>) =>
  onMounted(() => rootVm.$emit(`componentMounted-${compData.compAttr.uid}`, compData))
