import type { AskMessage } from '@/api/askBar'
import { profileAPI, type MemberCenter, type MemberRecord } from '@/api/profile'
import { systemAPI, type MessengerConfig } from '@/api/system'
import { postForm, request } from '@/commons/http/client'
import type { HttpResponse } from '@/commons/http/response'
import { refuseDoubleNames } from '../createStore'
import { defineModule, type Callable, type Readable, type StoreModule } from '../types'
import activities from './activities'
import approvals from './approvals'
import { profileAskActions } from './ask'
import certificates from './certificates'
import collections from './collections'
import courses from './courses'
import documents from './documents'
import learning from './learning'
import points from './points'
import studyBill from './studyBill'
import teaching from './teaching'

interface OwnState extends ReturnType<typeof phoneBinding> {
  /** The personal data of the signed-in member. */
  profileMySelfMessage: MemberRecord | null
  /** The data of the personal tab. */
  profileCenterDatas: MemberCenter | null
  /** The offline study of the open item, or the item itself if its study is not counted. */
  curOffLineData: object | null
  /** Texts of the member as an expert. Only code outside the client uses this; the client has its own list in `ask`. */
  expertDetailsList: AskMessage[]
  /** Title of the list of managed topics. */
  manageStatus: string
}

/** The initial state of the page that binds a phone number. */
export const phoneBinding = () => ({
  profilePhone: '',
  /** Whether a code was sent to the number. */
  profilePhoneMessageSended: false,
  /** Seconds until another code can be sent, and whether it can be sent now. */
  profilePhoneMessageCountNumber: 0,
  profilePhoneMessageSenedOne: false,
})

/** The member's personal data and their texts. */
const own = defineModule({
  state: (): OwnState => ({
    profileMySelfMessage: null,
    profileCenterDatas: null,
    curOffLineData: null,
    expertDetailsList: [],
    manageStatus: '',
    ...phoneBinding(),
  }),
  mutations: {
    SET_MY_SELF_MESSAGE: (state, record: MemberRecord) => void (state.profileMySelfMessage = record),
    PROFILE_SET_PROFILE_CENTER: (state, center: MemberCenter) => void (state.profileCenterDatas = center),
    DEL_LIST_ITEM: (state, position: number) => void state.expertDetailsList.splice(position, 1),
    CUR_OFF_LINE_DATA: (state, studied: object | null) => void (state.curOffLineData = studied),
  },
  getters: {
    profileMySelfMessage: state => state.profileMySelfMessage,
    curOffLineData: state => state.curOffLineData,
  },
  actions: {
    ...profileAskActions,
    async getMySelfMessage({ commit }, id: string): Promise<MemberRecord> {
      const { body } = await request(profileAPI.selfMessage, { params: { id } })
      commit('SET_MY_SELF_MESSAGE', body)
      return body
    },
    async getMemberCenter({ commit }): Promise<MemberCenter> {
      const { body } = await request(profileAPI.center)
      commit('PROFILE_SET_PROFILE_CENTER', body)
      return body
    },
    /** Saves the portrait's file and the member's introduction. */
    setPersonMessage: (_, message: { headPortrait?: string; summary: string }): Promise<HttpResponse> =>
      postForm(profileAPI.personMessage, message),

    /** Binds a WeChat account by its code, or a company's WeCom account (type 2). */
    bindingWechatAction: (
      _,
      binding: { weChat_code: string } | { code: string; lkhLoginBy: 1; type: 2; companyId: string },
    ): Promise<HttpResponse> => postForm(profileAPI.bindMessenger, binding),
    weChatUntyingAction: (_, binding: { companyId: string; lkhLoginBy: 1 }): Promise<HttpResponse> =>
      postForm(profileAPI.untieMessenger, binding),
    async commonLoginConfig(_, { companyId }: { companyId: string }): Promise<MessengerConfig> {
      return (await request(systemAPI.checkUserLoginNew, { params: { companyId } })).body
    },
  },
})

/** Pages only see one module, which contains the state and names of all these parts. */
const parts = {
  own,
  activities,
  approvals,
  certificates,
  collections,
  courses,
  documents,
  learning,
  points,
  studyBill,
  teaching,
}
refuseDoubleNames(parts)

type StateOf<M extends StoreModule> = ReturnType<M['state']>
export interface ProfileState
  extends
    StateOf<typeof own>,
    StateOf<typeof activities>,
    StateOf<typeof approvals>,
    StateOf<typeof collections>,
    StateOf<typeof courses>,
    StateOf<typeof documents>,
    StateOf<typeof learning>,
    StateOf<typeof points>,
    StateOf<typeof studyBill> {}

const joined = (member: 'mutations' | 'actions' | 'getters') =>
  Object.assign({}, ...Object.values(parts).map(part => part[member]))

/** The member's own pages. */
export default {
  state: (): ProfileState => Object.assign({}, ...Object.values(parts).map(part => part.state())),
  mutations: joined('mutations'),
  actions: joined('actions'),
  getters: joined('getters'),
}

declare module '../types' {
  interface RootState {
    profile: ProfileState
  }
  interface Mutations extends Callable<typeof own.mutations> {}
  interface Actions extends Callable<typeof own.actions> {}
  interface Getters extends Readable<typeof own.getters> {}
}
