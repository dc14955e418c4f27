import type { CourseTopic } from '@/api/courseStudy'
import { computed, onActivated, onBeforeMount, reactive, ref, shallowRef } from 'vue'
import { onBeforeRouteLeave, onBeforeRouteUpdate, useRoute, type LocationQuery } from 'vue-router'
import type { PriceInfo } from '@/api/payments'
import type { SubjectDetail, SubjectSection } from '@/api/subject'
import { getModuleCoverUrl } from '@/commons/addresses/files'
import { reasonOf, showFailure } from '@/commons/feedback/failure'
import { toast } from '@/commons/feedback/toast'
import { thisPage } from '@/commons/feedback/thisPage'
import { handedOver } from '@/commons/items/handOver'
import { rootVm } from '@/commons/rootView'
import { wechatConfig } from '@/commons/shell/weChatCard'
import { t } from '@/commons/texts/i18n'
import { usePrice } from '@/components/payments/usePrice'
import { statusOfFailure, type StatusWord } from '@/components/statusWords'
import { topicsOf } from '@/store/study/services'
import type { SubjectOpening } from '@/store/study/subject'
import { useStore } from '@/store/useStore'
import { handleSuperviseSubject } from '../course/supervision/handleSuperviseSubject'
import { subjectChildRoutes } from './childRoutes'
import { useSubjectSections, visitLink } from './useSubjectSections'

/** How a page shows subjects. */
export interface SubjectVariant {
  /** The parameter of the page's route that names the subject. */
  idParam?: string
  /** A subject of the resource platform: nothing of it is sold, and its attachments are for keeping. */
  isResource?: boolean
  /** Looked at before publication, by visitors too: for them nothing registers and nothing counts. */
  isPreview?: boolean
  /** A map of levels. */
  isLevelMap?: boolean
  /** See `useSubjectSections`. */
  showAttempts?: (exam: SubjectSection) => unknown
  /** The name under which the page is kept. */
  keptAs?: string
}

/** This page has led elsewhere, or is to show another subject by now. */
class LedElsewhere extends Error {}

/** What `SubjectFrame` shows. */
export type SubjectPage = ReturnType<typeof useSubjectPage>

/** A page that shows one subject: which one, its price, and what the member does with it. */
export function useSubjectPage({
  idParam = 'id',
  isResource,
  isPreview,
  isLevelMap,
  showAttempts,
  keptAs = 'StudySubject',
}: SubjectVariant = {}) {
  const { state, commit, dispatch } = useStore()
  const route = useRoute()
  const subject = computed(() => state.study.subjectInfo)

  const status = ref<StatusWord | 'ready'>('loadingDetail')
  /** Why the subject does not show. */
  const reason = ref('')
  const subjectId = ref('')
  /** Until the subject has come, what its opener called it. */
  const title = computed(
    () =>
      (status.value === 'ready' ? subject.value.name : handedOver<{ title: string }>().title) ||
      t('lkh.105264'),
  )
  /** How the chapters stand. */
  const chapterStatus = reactive({ statusLoad: 'loadingDetail', statusShow: true })
  const isRegister = ref(false)
  const topics = shallowRef<CourseTopic[]>([])
  const isLearner = () => !isPreview || rootVm.isLogin
  /** Only the company's own subjects are sold and supervised, once they are published. */
  const isInForce = !isResource && !isPreview

  const price = shallowRef<PriceInfo>({ tipStatus: 1 })
  let priced: Promise<unknown> = Promise.resolve()
  const needPay = computed(() => price.value.tipStatus !== 1)
  const fee = usePrice({
    id: () => subjectId.value,
    price: () => price.value,
    changed: now => (price.value = now),
    unlocked: () => toast(t('lkh.client.study.unlocked')),
  })

  const typeOf = async (id: string, { subjectType }: LocationQuery) =>
    subjectType !== undefined && !isResource
      ? { subjectType: Number(subjectType), publishClient: 0 }
      : dispatch('getSubjectType', id).catch(() => ({ subjectType: 0, publishClient: 0 }))

  async function openLink({ id, url = '', name }: SubjectDetail) {
    const here = thisPage()
    if (!isResource && isLearner()) await dispatch('registerSubject', { subjectId: id })
    countVisit(id)
    here.mustBeOpen()
    // The link takes this page's place: the way back leads to where the subject was opened.
    if (!(await visitLink(id, url, name || t('lkh.105264'), true))) here.back()
    throw new LedElsewhere()
  }

  const countVisit = (id: string) =>
    commit('UPDATE_SUBJECT_LIST_ITEM', { id, next: row => (row.visits = (row.visits ?? 0) + 1) })

  /** Brings the subject into the store, unless it is one that has a page of another kind. */
  async function load(id: string, query: LocationQuery) {
    const here = thisPage()
    if (isLevelMap) {
      const reply = await dispatch('getSubjectInfoDetail', { subjectId: id, isLevelMap })
      if (reply === 'failed') throw new LedElsewhere()
      return
    }
    const { subjectType, publishClient } = await typeOf(id, query)
    if (isResource && publishClient === 1) {
      await here.replace({
        name: 'errorPage',
        query: { errorTitle: t('lkh.client.study.subjectComputerOnly') },
      })
      throw new LedElsewhere()
    }
    if (subjectType === 2) {
      await here.replace({ name: 'subject-detail-game', params: { id } })
      throw new LedElsewhere()
    }
    const reply = isPreview
      ? await dispatch('preview/getSubjectInfoDetail', { subjectId: id })
      : await dispatch('getSubjectInfoDetail', { subjectId: id, resourcesPlat: isResource })
    if (reply === 'failed') throw new LedElsewhere()
    here.mustBeOpen()
    if (reply.body.url) await openLink(reply.body)
  }

  async function register(): Promise<boolean> {
    if (!isLearner()) return true
    const { type, isRequired, sourceId } = handedOver<SubjectOpening>()
    const id = subjectId.value
    try {
      const isAccepted = await dispatch('newRegisterSubject', { subjectId: id, type, isRequired, sourceId })
      if (isPreview && isAccepted && !isRegister.value)
        rootVm.basePointNetRequest({ action_type: 'learning', business_type: 'subject', itemid: id })
      if (id === subjectId.value) isRegister.value = isAccepted
      return isAccepted || Boolean(isPreview)
    } catch (failure) {
      // Who previews a subject need not be one of its learners.
      if (isPreview) return true
      showFailure(failure)
      return false
    }
  }

  /** The stored subject is a new one here. */
  async function show(id: string) {
    subjectId.value = id
    status.value = 'ready'
    isRegister.value = false
    topics.value = []
    price.value = { tipStatus: 1 }
    countVisit(id)
    const { name, cover, studyProgress } = subject.value
    wechatConfig(window.wx, { imgUrl: getModuleCoverUrl(cover, 'subject', true), title: name })
    if (studyProgress?.id && isLearner()) void register()
    if (isInForce)
      priced = dispatch('getGoodsPriceInfo', { id }).then(
        found => id === subjectId.value && (price.value = found),
        // The server refuses what is not paid for.
        error => console.log('price:', error),
      )
    topicsOf(id).then(
      found => id === subjectId.value && (topics.value = found),
      error => console.log('topics:', error),
    )
    if (isSupervise() && !(await handleSuperviseSubject(id))) return undefined
    return loadChapters()
  }
  const isSupervise = () => isInForce && Boolean(subject.value.isSupervise)
  const loadChapters = () =>
    dispatch('getSubjectChapters', {
      subjectInfo: subject.value,
      subjectId: subjectId.value,
      vm: chapterStatus,
      isSupervise: isSupervise(),
    })

  const updateChapters = () =>
    dispatch('updateSubjectChapters', {
      subjectInfo: subject.value,
      subjectId: subjectId.value,
      isSupervise: isSupervise(),
    })

  async function enter(id = String(route.params[idParam]), query = route.query) {
    status.value = 'loadingDetail'
    try {
      await load(id, query)
    } catch (failure) {
      if (failure instanceof LedElsewhere) return
      reason.value = reasonOf(failure, t('lkh.client.status.loadError'))
      status.value = statusOfFailure(failure)
      return
    }
    await show(id)
  }

  onBeforeMount(() => enter())
  let isFirst = true
  onActivated(() => {
    if (isFirst) return void (isFirst = false)
    const id = String(route.params[idParam])
    const isShown = status.value === 'ready' && String(subject.value.id) === id && id === subjectId.value
    if (!isShown || !subject.value.subjectChapters) return void enter()
    return void updateChapters()
  })

  /** Another subject takes the page only when it has come. */
  onBeforeRouteUpdate(async to => {
    const id = String(to.params[idParam])
    if (id === subjectId.value) return true
    try {
      await load(id, to.query)
    } catch (failure) {
      if (!(failure instanceof LedElsewhere)) showFailure(failure, t('lkh.client.status.loadError'))
      return false
    }
    void show(id)
    return true
  })
  onBeforeRouteLeave(to => {
    if (!subjectChildRoutes.includes(String(to.name))) commit('DEL_KEEP_ROUTE', keptAs)
  })

  const sections = useSubjectSections({
    isRegister,
    needPay,
    priced: () => priced,
    register,
    pay: () => (fee.isOffered.value = true),
    isPreview,
    isOrdered: isLearner(),
    isSupervise,
    visited: updateChapters,
    showAttempts,
  })

  return {
    ...sections,
    subject,
    subjectId,
    title,
    status,
    reason,
    retry: () => enter(),
    chapterStatus,
    loadChapters,
    isRegister,
    topics,
    price,
    fee,
    isResource,
    isOrdered: isLearner(),
  }
}
