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
  /** What the personal tab shows. */
  profileCenterDatas: MemberCenter | null
  /** The study row of what is studied without a network; the item itself where no study is kept. */
  curOffLineData: object | null
  /** What the member wrote as an expert, for code outside the client alone: its own list lies in `ask`. */
  expertDetailsList: AskMessage[]
  /** Title of the list of managed topics. */
  manageStatus: string
}

/** A phone number that is being bound, as its page starts. */
export const phoneBinding = () => ({
  profilePhone: '',
  /** A code was sent to the number. */
  profilePhoneMessageSended: false,
  /** Seconds until another one may be sent, and whether that is now. */
  profilePhoneMessageCountNumber: 0,
  profilePhoneMessageSenedOne: false,
})

/** Who the member is, and what they wrote. */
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
    /** Saves the portrait's file and the declaration. */
    setPersonMessage: (_, message: { headPortrait?: string; summary: string }): Promise<HttpResponse> =>
      postForm(profileAPI.personMessage, message),

    /** Binds WeChat by its code, or WeCom (type 2) for a company. */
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

/** Pages know one module: the state and names of all parts lie side by side in it. */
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
