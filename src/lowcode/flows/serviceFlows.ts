/*
 * Loads service flows and arranges their variables for the designer. A loader reads the saved
 * flow, or starts a new one if the reply has no data, sets flowVars as its kind of flow needs, and
 * ends in a shared step that builds the design. System variables are recognised by a globalId on
 * the first entry of a list, a mark that is set here when they are fetched. A failed read of the
 * flow rejects, while an error code for system variables or message parameters just leaves an
 * empty list.
 */
import { flowAPI } from '@/api/designing'
import { pathWith } from '@/commons/http/pathWith'
import { copyOf } from '@/commons/utils/copyOf'
import { pageProfile, type Profile } from '../profile'
import { readFrom } from '../service/typedCalls'
import { say } from '../service/words'
import { genUniqueId } from '../values/baseUtils'
import type { Flow, FlowDesign, FlowNode, FlowVariable, FlowWish } from './records'

/**
 * Code 0 without data gives undefined, which the loaders take as a new flow. They write into what
 * they get, so they are handed the result of copyOf and not the reply's own data.
 */
async function readFlow({ id, version }: FlowWish, profile: Profile): Promise<Flow | undefined> {
  const reply = await readFrom(flowAPI.ofService, { serviceId: id, version }, { profile, keepsNull: true })
  if (reply.code !== 0) throw new Error('请求错误！')
  return reply.data ? copyOf(reply.data) : undefined
}

const newFlow = ({ id: serviceId, code, version }: FlowWish): Flow => ({
  flowVars: {},
  config: { serviceId, code, version },
})

/**
 * The node comes first, then its child chain, then its branches: A with child B and branches C and
 * D gives A, B, C, D.
 */
const nodesOf = (node?: FlowNode): FlowNode[] =>
  node ? [node, ...nodesOf(node.child), ...(node.conditionNode ?? []).flatMap(nodesOf)] : []

function designOf(
  { node, config, flowVars }: Flow,
  { defaultDesignData }: FlowWish,
  isSaved: boolean,
): Partial<FlowDesign> {
  // The designer binds to the key, so it has to be there.
  for (const step of nodesOf(node))
    if (step.nodeType === 'autoTask' && !('masterObject' in step)) step.masterObject = undefined
  // The variable lists become neighbours of config in globalData. A flow without a tree gets the
  // default one, and defaultIndex is 1 for a new flow.
  return {
    designData: node ?? defaultDesignData,
    globalData: { config, ...flowVars },
    userData: { jumpGlobalTab: true },
    navData: { defaultIndex: isSaved ? 0 : 1 },
  }
}

const systemVariable = ({ code, label, attrVals, rules }: FlowVariable): FlowVariable => ({
  key: genUniqueId(),
  code,
  label,
  attrVals,
  rules,
  globalId: 'globalId',
  counter: 1,
  disabled: true,
  defaultValue: '',
  description: '',
  dataType: 'SHORT_TEXT',
  required: '1',
})

/** What every flow knows of the system. */
export async function loadSystemFlowVariables(profile = pageProfile): Promise<FlowVariable[]> {
  const reply = await readFrom(flowAPI.systemVariables, { refType: 3, bound: 1 }, { profile })
  return reply.code === 0 ? (reply.data?.system ?? []).map(systemVariable) : []
}

/**
 * Tests the first entry alone and drops the second along with it, as withSystem puts two in front:
 * [s1, s2, a] becomes [a], while [a, b] stays as it is.
 */
const withoutSystem = ([first, ...others]: FlowVariable[]) =>
  first?.globalId ? others.slice(1) : first ? [first, ...others] : []

/** The two variables that the page centre's library puts in front of a flow's own. */
const withSystem = (own: FlowVariable[], system: FlowVariable[]) =>
  own[0]?.globalId ? own : [...system.slice(0, 2), ...own]

/** A service flow with the system's variables: apart from its own, or among them where the profile has it so. */
export async function loadServiceFlow(wish: FlowWish, profile = pageProfile): Promise<Partial<FlowDesign>> {
  const [saved, systemVars] = await Promise.all([readFlow(wish, profile), loadSystemFlowVariables(profile)])
  const flow = saved ?? newFlow(wish)
  const { inputVars = [], ...others } = flow.flowVars ?? {}
  flow.flowVars =
    profile === pageProfile
      ? { ...others, ...(saved && { inputVars: withoutSystem(inputVars) }), systemVars }
      : { ...others, inputVars: withSystem(inputVars, systemVars) }
  return designOf(flow, wish, Boolean(saved))
}
export const loadFlowWithSystemVars = loadServiceFlow

export async function loadPlainServiceFlow(wish: FlowWish, profile = pageProfile) {
  const saved = await readFlow(wish, profile)
  return designOf(saved ?? newFlow(wish), wish, Boolean(saved))
}

/** Nobody changes the parameters of a message from within a flow. */
const locked = (row: FlowVariable): FlowVariable => ({
  ...row,
  disabled: true,
  ctrlSelf: { 'actionBtn-edit': false },
  attrVals: typeof row.attrVals === 'string' ? row.attrVals : JSON.stringify(row.attrVals ?? {}),
  ...(row.children && { children: row.children.map(locked) }),
})

async function messageParameters(messageId: string, profile: Profile): Promise<FlowVariable[]> {
  const reply = await readFrom(pathWith(flowAPI.message, { id: messageId }), {}, { profile })
  // Missing or empty params count as an empty list, since JSON.parse fails on an empty string.
  if (reply.code === 0) return (JSON.parse(reply.data?.params || '[]') as FlowVariable[]).map(locked)
  say(reply.message ?? '', { type: 'error' })
  return []
}

/** A flow that a message starts: its input is what the message brings. */
export async function loadMessageFlow(
  { messageId, ...wish }: FlowWish & { messageId: string },
  profile = pageProfile,
): Promise<Partial<FlowDesign>> {
  const [saved, inputVars] = await Promise.all([
    readFlow(wish, profile),
    messageParameters(messageId, profile),
  ])
  const flow = { ...newFlow(wish), ...saved }
  // The message's parameters replace any inputVars saved with the flow. Of the saved lists, just
  // middleVars is kept.
  flow.flowVars = { inputVars, middleVars: saved?.flowVars?.middleVars ?? [] }
  return designOf(flow, wish, Boolean(saved))
}
