/** What the member said, as the dialogue service of the voice search takes it. */
export interface DialogueRequest {
  /** The time, in milliseconds. */
  log_id: number
  version: string
  service_id: string
  /** That of the question that is being answered, else empty. */
  session_id: string
  request: { query: string; user_id: string; hyper_params: Record<string, unknown> }
  dialog_state: { contexts: { SYS_REMEMBERED_SKILLS: string[] } }
}

export interface DialogueChoice {
  option: string
}

export interface DialogueAction {
  type: 'satisfy' | 'event' | 'clarify' | 'failure'
  /** The reply in words. */
  say: string
  /** JSON text with the function's code `func`. */
  custom_reply?: string
  refine_detail?: { option_list: DialogueChoice[] }
}

export interface DialogueResponse {
  /** The skill that answered. */
  origin: string
  schema: { intent: string; slots: { name: string; normalized_word: string }[] }
  action_list: DialogueAction[]
}

/** Only the first response and its first action count. */
export interface DialogueReply {
  result: { session_id: string; response_list: DialogueResponse[] }
}

/** A text to be spoken, by a token that runs out. */
export interface SpeechRequest {
  tex: string
  tok: string
  /** Speed, pitch, volume and voice. */
  spd: number
  pit: number
  vol: number
  per: number
}

/** `err_no` "502": the token no longer holds. */
export interface SpeechReply {
  err_no?: string
  /** Where the sound lies. */
  url?: string
}
