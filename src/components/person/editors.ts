import {
  optionLists,
  personEditAPI,
  type OptionEntry,
  type PersonField,
  type PersonFields,
} from '@/api/personEdit'
import type { MemberRecord } from '@/api/profile'
import { read, request } from '@/commons/http/client'
import { t } from '@/commons/texts/i18n'
import { codeOf } from '@/commons/formats/typed'
import { validators } from '@/commons/formats/validators'

interface Editor {
  /** The field's name in the company's settings. */
  field: PersonField
  /** Key of the field's name. */
  title: string
  /** The value as the member reads it. */
  shown: (member: MemberRecord) => string | undefined
  /** The initial value of the editor, if it differs from the shown one. */
  start?: (member: MemberRecord) => string | undefined
}

/** One text. */
export interface TextEditor extends Editor {
  kind: 'text'
  placeholder?: string
  tip?: string
  maxlength?: number
  isLong?: boolean
  /** The text may not stay as it was. */
  mustDiffer?: boolean
  /** The value is partly hidden, so the member has to enter it again. */
  isMasked?: boolean
  /** What is wrong with a text. */
  problem?: (text: string, member: MemberRecord) => string | undefined
  fields: (text: string, member: MemberRecord) => PersonFields
}

/** A phone number or address that is confirmed by a code. */
export interface CodeEditor extends Editor {
  kind: 'code'
  placeholder: string
  inputType: 'tel' | 'email'
  isWellFormed: (text: string) => boolean
  /** Messages for an invalid value: when a code is requested, and when it is confirmed. */
  malformed: { code: string; confirm: string }
  /** The message if a code is requested for the current value. */
  unchanged?: string
  /** Rejects if no code was sent. */
  sendCode: (text: string) => Promise<void>
  /** Checks the code before the value is saved. */
  checkCode?: (code: string) => Promise<unknown>
  fields: (text: string, code: string) => PersonFields
}

/** One of a few. */
export interface ChoiceEditor extends Editor {
  kind: 'choice'
  options: () => Promise<OptionEntry[]>
  mustDiffer?: boolean
  fields: (id: string) => PersonFields
}

/** One of many, loaded in pages. */
export interface ListEditor extends Editor {
  kind: 'list'
  path: string
  fields: (id: string) => PersonFields
}

/** An organisation. */
export interface TreeEditor extends Editor {
  kind: 'tree'
  fields: (id: string) => PersonFields
}

export type PersonEditor = TextEditor | CodeEditor | ChoiceEditor | ListEditor | TreeEditor

export const optionsOf = (key: number) => read(personEditAPI.memberList, { key })

/** Letters, digits and marks, full-width ones too; no spaces and no at sign. */
const accountText = /^[A-Za-z0-9~!#$%^&*()_+{}:?><,./;'[\]=\-|\\"`！￥…（）—【】“”：？》《·，。、；‘’]+$/
const accountMarks = '(~!#$%^&*()_+,./;[]/*-)'

/** Only identity cards have numbers that can be checked. A partly hidden one can be saved unchanged. */
const identityCard = '身份证'
const isCard = ({ memberDetail }: MemberRecord) => memberDetail.credentialTypeName === identityCard
const identityNumber = /^(\d{15}|\d{17}[\dXx]|\d{2}\*{10}\d{3}|\d{2}\*{13}\d{2}[\dXx])$/

const sexes = ['lkh.105194', 'lkh.105196'] as const

const clientType = 2

async function sendCode(path: typeof personEditAPI.phoneCaptcha, receiver: object) {
  const { body } = await request(path, { params: { clientType, ...receiver } })
  if (body.key !== 1) throw new Error('No code was sent')
}
/** Rejects if no code was sent. */
export const sendPhoneCode = (phoneNumber: string) => sendCode(personEditAPI.phoneCaptcha, { phoneNumber })

/** Every field that a member may change, by the key that opens its editor. */
const personEditors = {
  editName: {
    kind: 'text',
    field: 'name',
    title: 'lkh.215019679427727360',
    shown: member => member.fullName,
    placeholder: 'lkh.215019861255000064',
    maxlength: 45,
    fields: name => ({ name }),
  },
  editAccount: {
    kind: 'text',
    field: 'account',
    title: 'lkh.215030265335123968',
    shown: member => member.name,
    placeholder: 'lkh.215030377943797760',
    tip: 'lkh.215030566578425856',
    maxlength: 20,
    mustDiffer: true,
    problem(text) {
      if (!text) return t('lkh.215030710669545472')
      return accountText.test(text) ? undefined : t('lkh.215030919252283392') + accountMarks
    },
    fields: account => ({ account }),
  },
  editGender: {
    kind: 'choice',
    field: 'sex',
    title: 'lkh.215020863743987712',
    shown: ({ sex }) => (sex === undefined ? '' : t(sexes[sex])),
    start: ({ sex }) => String(sex ?? ''),
    options: async () => sexes.map((key, sex) => ({ id: String(sex), value: t(key) })),
    fields: sex => ({ sex: Number(sex) as 0 | 1 }),
  },
  editPhone: {
    kind: 'code',
    field: 'phoneNumber',
    title: 'lkh.215024111032864768',
    shown: member => member.phoneNumber,
    placeholder: 'lkh.client.account.newPhone',
    inputType: 'tel',
    isWellFormed: validators.phone.test,
    malformed: { code: 'lkh.214890200579575808', confirm: 'lkh.214889668498558976' },
    unchanged: 'lkh.214890246817583104',
    sendCode: sendPhoneCode,
    fields: (phoneNumber, phoneCaptcha) => ({ phoneNumber, phoneCaptcha }),
  },
  editMail: {
    kind: 'code',
    field: 'email',
    title: 'lkh.215026338787102720',
    shown: member => member.email,
    placeholder: 'lkh.client.account.newEmail',
    inputType: 'email',
    isWellFormed: text => /^.+@.+\..+$/.test(text),
    malformed: { code: 'lkh.214889220240707584', confirm: 'lkh.214889220240707584' },
    sendCode: email => sendCode(personEditAPI.emailCaptcha, { email }),
    checkCode: passCaptcha => request(personEditAPI.validateEmail, { params: { passCaptcha } }),
    fields: newEmail => ({ newEmail }),
  },
  editRoot: {
    kind: 'tree',
    field: 'organization',
    title: 'lkh.215021572124184576',
    shown: member => member.organization?.name,
    start: member => member.organization?.id,
    fields: organizationId => ({ organizationId }),
  },
  editMajoyPosition: {
    kind: 'list',
    field: 'majoyPosition',
    title: 'lkh.215022999835906048',
    shown: member => member.majoyPosition?.name,
    start: member => member.majoyPosition?.id,
    path: personEditAPI.positions,
    fields: majorPositionId => ({ majorPositionId }),
  },
  editjob: {
    kind: 'list',
    field: 'job',
    title: 'lkh.215023836507279360',
    shown: member => member.job?.name,
    start: member => member.job?.id,
    path: personEditAPI.jobs,
    fields: jobId => ({ jobId }),
  },
  editCertificate: {
    kind: 'choice',
    field: 'politicalization',
    title: 'lkh.215027873579405312',
    shown: ({ memberDetail }) => memberDetail.politicalizationName,
    start: ({ memberDetail }) => memberDetail.politicalizationId,
    options: () => optionsOf(optionLists.political),
    fields: politicalizationId => ({ politicalizationId }),
  },
  credentials: {
    kind: 'choice',
    field: 'credentials',
    title: 'lkh.215028640616943616',
    shown: ({ memberDetail }) => memberDetail.credentialTypeName,
    start: ({ memberDetail }) => memberDetail.credentialType,
    options: () => optionsOf(optionLists.credentials),
    mustDiffer: true,
    // The number belonged to the previous type.
    fields: credentialType => ({ credentialType, credentialValue: '' }),
  },
  editCredentialsNumber: {
    kind: 'text',
    field: 'credentialsNumber',
    title: 'lkh.215029044742328320',
    shown: ({ memberDetail }) => memberDetail.credentialValue,
    placeholder: 'lkh.215029178133778432',
    isMasked: true,
    problem(text, member) {
      if (!text) return t('lkh.215029178133778432')
      return isCard(member) && !identityNumber.test(codeOf(text)) ? t('lkh.215029485202968576') : undefined
    },
    fields: (text, member) => ({
      credentialValue: isCard(member) ? codeOf(text) : text,
      credentialType: member.memberDetail.credentialType,
    }),
  },
  editChangeSummary: {
    kind: 'text',
    field: 'summary',
    title: 'lkh.215029771887841280',
    shown: ({ memberDetail }) => memberDetail.summary,
    placeholder: 'lkh.215029960958676992',
    maxlength: 200,
    isLong: true,
    fields: summary => ({ summary }),
  },
} satisfies Record<string, PersonEditor>

export type EditorKey = keyof typeof personEditors

export const editorOf = (key: EditorKey): PersonEditor => personEditors[key]

/** The value that an editor starts with. */
export const textValOf = ({ start, shown }: Editor, member: MemberRecord) => (start ?? shown)(member) ?? ''

/** What an editor of any kind offers to the panel around it. */
export interface EditorBody {
  /** The confirm button is drawn active. */
  isReady: boolean
  /** The fields to save; `undefined` if the input is not valid. */
  confirm(): PersonFields | undefined | Promise<PersonFields | undefined>
  /** Called when the platform has saved them. */
  accepted?: () => void
}
