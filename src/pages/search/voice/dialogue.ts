import type { DialogueChoice, DialogueReply, DialogueRequest } from '@/api/voice'
import { fromJson } from '@/commons/device/fromJson'
import { memberId } from '@/commons/member/signedIn'
import { rootVm } from '@/commons/rootView'

/** What the dialogue service makes of a sentence. */
export type Understood =
  | { kind: 'say'; text: string }
  | { kind: 'collection' }
  | { kind: 'tasks' }
  /** `named`: the word that the typed search goes on with. */
  | { kind: 'search'; category: string; word: string; named?: string }
  | { kind: 'choose'; question: string; session: string; choices: DialogueChoice[] }
  | { kind: 'nothing' }

/** Function codes that stand for another category of results. Any other code is a category itself. */
const categories: Record<string, string> = {
  3: '6',
  4: '7',
  5: '3',
  6: '8',
  7: '4',
  17: '4',
  12: '5',
  18: '12',
  19: '10',
}

export function understand({ result }: DialogueReply, skills: Record<string, string>): Understood {
  const response = result.response_list[0]
  const action = response?.action_list[0]
  if (!response || !action) return { kind: 'nothing' }
  const { intent, slots = [] } = response.schema
  const { type, say, custom_reply, refine_detail } = action
  if ((type === 'satisfy' && intent === 'ASK_WHO') || skills[response.origin] === 'built')
    return { kind: 'say', text: say }
  if (type === 'clarify')
    return {
      kind: 'choose',
      question: say,
      session: result.session_id,
      choices: refine_detail?.option_list ?? [],
    }
  if (type !== 'event') return { kind: 'nothing' }
  const func = String(fromJson<{ func?: unknown }>(custom_reply, {}).func ?? '')
  if (func === '13') return { kind: 'collection' }
  if (func === '14') return { kind: 'tasks' }
  return {
    kind: 'search',
    category: categories[func] ?? func,
    word: slots.at(-1)?.normalized_word ?? '',
    named: slots.find(({ name }) => name === 'user_resource_item')?.normalized_word,
  }
}

/** Asks the dialogue service, with what it has to know first. `session` goes on with a question of its own. */
export async function askDialogue(sentence: string, session: string): Promise<Understood> {
  const { state, dispatch } = rootVm.$store
  const known = state.search.botCategoryData
  const skills = Object.keys(known).length ? known : await dispatch('getBotCategory')
  const held = state.search.unitConfigData
  const { serviceId, version, botId } = held?.serviceId ? held : await dispatch('unitConfig')
  const request: DialogueRequest = {
    log_id: Date.now(),
    version,
    service_id: serviceId,
    session_id: session,
    request: {
      query: sentence,
      user_id: memberId(),
      hyper_params: { ...Object(botId && typeof botId === 'object' ? botId : {}), bernard_level: 0 },
    },
    dialog_state: { contexts: { SYS_REMEMBERED_SKILLS: [botId] } },
  }
  return understand(await dispatch('unitService', request), skills)
}
