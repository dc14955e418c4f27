import { h } from 'vue'
import { askExpertAPI, type PricedExpert } from '@/api/askBar'
import { encrypt } from '@/commons/cipher'
import { whileBusy } from '@/commons/feedback/busy'
import { ask, openBox, tell } from '@/commons/feedback/dialogs'
import { showFailure } from '@/commons/feedback/failure'
import { thisPage } from '@/commons/feedback/thisPage'
import { toast } from '@/commons/feedback/toast'
import { read } from '@/commons/http/client'
import { pathWith } from '@/commons/http/pathWith'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'
import { isListed } from '@/components/list/isListed'
import { subscribeOnce, type Subscriptions } from '@/components/useSubscribed'

/** The expert's page and a post that asks an expert each have their own words. */
const words = {
  expert: {
    prove: 'lkh.1065865',
    empty: 'lkh.1068220',
    wrong: 'lkh.1065866',
    price: 'lkh.1065864',
  },
  post: {
    prove: 'lkh.client.ask.proveFirst',
    empty: 'lkh.client.ask.noPassword',
    wrong: 'lkh.client.ask.wrongPassword',
    price: 'lkh.client.ask.price',
  },
}
type Words = (typeof words)[keyof typeof words]

async function askPassword(message: string) {
  let password = ''
  const field = {
    type: 'password',
    autocomplete: 'current-password',
    placeholder: t('lkh.104715'),
    onInput: ({ target }: Event) => (password = (target as HTMLInputElement).value),
  }
  const box = openBox({
    message: () => h('div', [h('p', message), h('label', { class: 'field-box' }, h('input', field))]),
    confirm: t('lkh.105044'),
    cancel: t('lkh.105041'),
  })
  return (await box.answer) ? password : undefined
}

/** Whoever spends points proves to be the member; a right password counts for some minutes. */
async function isProven({ prove, empty, wrong }: Words) {
  const { dispatch } = rootVm.$store
  if (await whileBusy(() => dispatch('getIdentityNeedCheck'))) return true
  const password = await askPassword(t(prove))
  if (password === undefined) return false
  const confirm = t('lkh.105044')
  if (!password) return tell({ message: t(empty), confirm }).then(() => false)
  const check = { accessSecret: encrypt(password), type: 1 as const }
  const { status } = await whileBusy(() => dispatch('postPswCheck', check))
  if (!status) await tell({ message: t(wrong), confirm })
  return status
}

/** Neither an expert's record nor a post tells whether the member subscribes: their list does. */
export const expertSubscriptions = (): Subscriptions => ({
  known: rootVm.$store.state.ask.subscriptions,
  isListed: expertId =>
    isListed(expertId, (page, pageSize) => rootVm.$store.dispatch('getMySubscribe', { page, pageSize })),
})

/** Subscribes to an expert for points, once the member has confirmed the price of now. True when it is done. */
export const subscribeTo = ({ id }: PricedExpert, place: keyof typeof words) =>
  subscribeOnce(expertSubscriptions(), id, async () => {
    const texts = words[place]
    if (!(await isProven(texts))) return false
    const { subscriptionIntegral = 0 } = await whileBusy(() => read(pathWith(askExpertAPI.details, { id })))
    const message = t(texts.price, ['', subscriptionIntegral])
    if (!(await ask({ message, confirm: t('lkh.105044') }))) return false
    await rootVm.$store.dispatch('postSubscribeSubmit', { expertId: id, clientVersion: 'app' })
    toast(t('lkh.104713'))
    return true
  })

/** Opens the company's notes on subscriptions, if there are any. */
export async function openNotes() {
  const here = thisPage()
  const { dispatch, state } = rootVm.$store
  const rootOrgId = state.sys.settingData.currentUser?.rootOrganization.id
  try {
    const { content, attachId } = await whileBusy(() =>
      dispatch('getSubscribeSummary', { type: 2, rootOrgId }),
    )
    if (content || attachId) await here.push('/subscribeSummary')
    else await tell({ message: t('lkh.104718'), confirm: t('lkh.105044') })
  } catch (failure) {
    showFailure(failure)
  }
}
