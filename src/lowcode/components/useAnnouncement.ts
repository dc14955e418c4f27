import { onMounted } from 'vue'
import { rootVm } from '@/commons/rootView'
import type { NodeProps } from './nodeProps'

/** Outside libraries wait for some components before they act on them. */
export const useAnnouncement = ({ compData }: Readonly<NodeProps>) =>
  onMounted(() => rootVm.$emit(`componentMounted-${compData.compAttr.uid}`, compData))
