import { loadProcdefById, loadProcessDefinition } from './processDefinitions'
import type { FlowDesign, FlowWish } from './records'
import { loadMessageFlow, loadPlainServiceFlow, loadServiceFlow } from './serviceFlows'

type Load = (wish: any) => Promise<Partial<FlowDesign>>

/** How each type of flow is read. */
const loaders: Readonly<Record<string, Load>> = {
  process: loadProcdefById,
  processEvents: loadProcessDefinition,
  service: loadServiceFlow,
  plainService: loadPlainServiceFlow,
  message: loadMessageFlow,
}

/** Whatever a flow designer is opened with; an unknown type begins with nothing. */
export async function loadFlowDesignData({
  flowType = '',
  ...wish
}: FlowWish & { flowType?: string; messageId?: string }): Promise<FlowDesign> {
  const loaded = Object.hasOwn(loaders, flowType) ? await loaders[flowType]!(wish) : {}
  return { globalData: {}, designData: {}, apiInitData: {}, userData: {}, navData: {}, ...loaded }
}
