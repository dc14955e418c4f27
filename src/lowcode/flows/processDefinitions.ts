/*
 * Fetches a process definition and turns it into the parts that a flow designer starts from. Both
 * loaders go the same way: the reply is checked, the definition is completed in place, and its
 * parsed content supplies the tree, or else the wish's default does. The copy for apiInitData is
 * made last, so that it holds the completed values. The loaders differ in their address, in how
 * they tell a saved definition from a new one, and in whether they work out event listeners.
 */
import { flowAPI } from '@/api/designing'
import { pathWith } from '@/commons/http/pathWith'
import { copyOf } from '@/commons/utils/copyOf'
import { baseOf } from '../service/pageAddress'
import { readFrom } from '../service/typedCalls'
import { say } from '../service/words'
import { pageProfile, type Profile } from '../profile'
import { processObjectVariable, type Definition, type FlowDesign, type FlowWish } from './records'

/**
 * An empty string would make JSON.parse throw, so the callers test for a value first.
 */
const parsed = <T>(value: string | T): T => (typeof value === 'string' ? JSON.parse(value) : value)

/** The title of a new instance: who began it, and what it is. */
const owner = {
  pathCode: '_process._owner',
  code: '_owner',
  dataType: 'SHORT_TEXT',
  codeVal: '${var1}',
  name: '流程对象-发起人',
  javaType: 'java.lang.String',
}
/**
 * For the name 'Leave' the title is '${var1}Leave', as the placeholder is literal text. The two
 * lists made with JSON.stringify stay text, while instVariable is already an array, which complete
 * passes on as it is.
 */
const newDefinition = ({ name = '' }: Definition) => ({
  instAuthrization: JSON.stringify(['back', 'void', 'delete']),
  instTitle: `${owner.codeVal}${name}`,
  instTitleVariable: JSON.stringify([owner]),
  instVariable: [processObjectVariable],
})

async function read(path: typeof flowAPI.definition, options: { profile: Profile; baseURL?: string }) {
  const reply = await readFrom(path, undefined, { ...options, keepsNull: true })
  // Code 0 without data counts as a failure too, so the callers can rely on getting a definition.
  if (reply.code === 0 && reply.data) return reply.data
  say(reply.message ?? '', { type: 'error' })
  throw new Error('请求错误！')
}

const withBlank = (time?: string) => time?.replaceAll('T', ' ')

/**
 * Changes the definition it is given and returns the parsed content, or undefined if there is
 * none. The defaults of a new definition overwrite fields of the same name.
 */
function complete(definition: Definition, isSaved: boolean) {
  if (isSaved) {
    const { createTime, updateTime } = definition
    Object.assign(definition, { createTime: withBlank(createTime), updateTime: withBlank(updateTime) })
  } else Object.assign(definition, newDefinition(definition))
  if (definition.instVariable) definition.instVariable = parsed(definition.instVariable)
  return definition.content ? parsed(definition.content) : undefined
}

/** A process definition as members' pages know it. */
export async function loadProcdefById(
  { id, defaultDesignData }: FlowWish,
  profile = pageProfile,
): Promise<Partial<FlowDesign>> {
  const path = pathWith(flowAPI.definitionForMembers, { id })
  const definition = await read(path, { profile, baseURL: baseOf(profile) })
  const { processRevisionId, procdefRevisionId } = definition
  // Compared by identity: another profile object with equal settings takes the other branch, which
  // goes by procdefRevisionId and leaves userData out.
  const isOfPages = profile === pageProfile
  const content = complete(definition, Boolean(isOfPages ? processRevisionId : procdefRevisionId))
  return {
    designData: content?.node ?? defaultDesignData,
    globalData: definition,
    ...(isOfPages && { userData: content?.config ?? {} }),
    apiInitData: copyOf(definition),
  }
}

/** When a process may run something else, by the number that its listeners have for it. */
export const processEventKinds: readonly { key: number; name: string }[] = [
  { key: 3, name: '流程结束后' },
  { key: 4, name: '流程作废后' },
  { key: 6, name: '流程删除后' },
]

/**
 * keyValue may be a number or text, so it is compared after Number(). data is JSON text that holds
 * a list of resources.
 */
interface Listener {
  event: { keyValue: number | string; data: string }[]
}
interface Resource {
  inboundVars: unknown
  outboundVars: unknown
  resourceId: string
  resourceUrl: string
  resourceName: string
  code: string
}

/** What runs after each kind of event. */
const eventParamsOf = (listeners: readonly Listener[]) =>
  processEventKinds.map(({ key, name }) => ({
    name,
    key,
    arrData: listeners
      .flatMap(({ event }) => event)
      .filter(({ keyValue }) => Number(keyValue) === key)
      .flatMap(({ keyValue, data }) =>
        (JSON.parse(data) as Resource[]).map(resource => ({
          inputParams: resource.inboundVars,
          returnParams: resource.outboundVars,
          id: resource.resourceId,
          resourceUrl: resource.resourceUrl,
          name: resource.resourceName,
          code: resource.code,
          keyValue,
        })),
      ),
  }))

/** A process definition with what its events run, as its designer edits it. */
export async function loadProcessDefinition(
  { id, defaultDesignData }: FlowWish,
  profile = pageProfile,
): Promise<Partial<FlowDesign>> {
  const definition = await read(pathWith(flowAPI.definition, { id }), { profile })
  const content = complete(definition, Boolean(definition.procdefRevisionId))
  const listeners: Listener[] = content?.config?.eventListeners ?? []
  // Has to come before copyOf below, or apiInitData would lack the events. One listener is enough
  // to get an entry for each of the kinds 3, 4 and 6, with an empty arrData where nothing runs.
  if (listeners.length) definition.eventParams = eventParamsOf(listeners)
  return {
    designData: content?.node ?? defaultDesignData,
    globalData: definition,
    apiInitData: copyOf(definition),
  }
}
