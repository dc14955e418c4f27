import { homeAPI } from '@/api/home'
import { newsAPI, type Article } from '@/api/news'
import type { Page } from '@/api/records'
import type { ShareTemplate } from '@/api/share'
import { thisPage } from '@/commons/feedback/thisPage'
import { http, postForm, read, request } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import type { HttpResponse } from '@/commons/http/response'
import { t } from '@/commons/texts/i18n'
import { startPlugin } from '@/commons/plugin/plugins'
import { rootVm } from '@/commons/rootView'
import { showFailure } from '@/commons/feedback/failure'
import { toast } from '@/commons/feedback/toast'
import type { Context } from '../types'
import type { HomeState } from './state'

type HomeContext = Context<HomeState>

export type VoiceCommand = 'startWakeup' | 'stopWakeup' | 'startAsr' | 'stopAsr'

/** A result of the phone's speech recognition: text, or the wake word. */
export interface VoiceResult {
  type: 'asr' | 'wp'
  /** `code` "0" is the final text, "1" the text so far. */
  data: { code?: string | number; content: string }
}

/** Sends the member's feedback and closes the page, also after an error. */
async function feedBackResult({ commit }: HomeContext, form: object): Promise<unknown> {
  const here = thisPage()
  commit('MASK')
  try {
    const { body } = await postForm(homeAPI.homeSaveUserBackDatas, form)
    toast(t('lkh.105071'))
    return body
  } catch (failure) {
    showFailure(failure, { always: t('lkh.1067707') })
    throw failure
  } finally {
    commit('UNMASK')
    here.back()
  }
}

async function uploadImg(_: HomeContext, { formData }: { formData: FormData }): Promise<unknown> {
  try {
    return (await http.post(homeAPI.homeImgUpload_URL, formData)).body
  } catch (failure) {
    showFailure(failure, { always: t('lkh.client.home.avatarFailed') })
    throw failure
  }
}

async function getTopicListSync(
  { commit }: HomeContext,
  { group, page, pageSize }: { group: number; page: number; pageSize: number },
): Promise<Page<{ id: string; name: string }>> {
  commit('MASK')
  try {
    const params = { group, page, pageSize, recommend: 1, status: 1, deleteFlag: 0 }
    const { body } = await request(homeAPI.homeTopicList_URL, { params })
    commit('HOME_SET_TOPIC_LIST_DATAS', body)
    return body
  } finally {
    commit('UNMASK')
  }
}

/** The company's texts for shared items, by code. */
async function getShareTemplate({
  dispatch,
  rootState,
}: HomeContext): Promise<Record<string, ShareTemplate>> {
  const companyId = rootState.sys.settingData.currentUser?.rootOrganization.id
  try {
    const templates = await dispatch('componentsShareTempUrl', companyId)
    return Object.fromEntries(templates.map(template => [template.code, template]))
  } catch (failure) {
    return Promise.reject((failure as HttpResponse).body?.message ?? failure)
  }
}

/** Sets the title of the list behind a block's "more". */
const setHomeMoreTitle = ({ commit }: HomeContext, title: string): void =>
  commit('HOME_SET_MORE_TITLE', title)

/** Loads the article of an advert. */
async function getHomeAdvertDetails({ commit }: HomeContext, { id }: { id: string }): Promise<Article> {
  const article = await read(pathWith(newsAPI.advert, { id }))
  // The article does not contain its id.
  commit('HOME_SET_ARTICLE_TEMPLATE_DATAS', { ...article, id })
  return article
}

/** Opens the voice search. If it is open already, it starts again. */
function isjudge(_: HomeContext): void {
  const { currentRoute } = rootVm.$router
  const replace = currentRoute.value.name === 'fullSearch'
  rootVm.$router.push({ path: '/fullSearch/all', query: { id: '2', isAwaken: '1' }, replace })
}

/** Starts or stops the phone's speech recognition. Texts are passed to `resolve`; the wake word opens the voice search. */
function voiceAsBusiness(
  { dispatch }: HomeContext,
  { params, resolve }: { params: VoiceCommand; resolve?: (result: VoiceResult) => void },
): void {
  const heard = (text: string) => {
    const result = JSON.parse(text) as VoiceResult
    if (result.type === 'asr') resolve?.(result)
    else if (result.type === 'wp' && result.data.content) dispatch('isjudge')
  }
  startPlugin('voiceAs', { androidParams: [params], iosParams: [params], androidSuc: heard, iosSuc: heard })
}

export const serviceActions = {
  feedBackResult,
  uploadImg,
  getTopicListSync,
  getShareTemplate,
  setHomeMoreTitle,
  getHomeAdvertDetails,
  isjudge,
  voiceAsBusiness,
}
