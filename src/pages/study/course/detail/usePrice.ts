/*
 * Shows the price of the open course in a dialog and, once that closes, fetches the price anew. If
 * the course has become payable-free meanwhile, `tipStatus` turning 1, the caller's `unlocked`
 * runs.
 */
import { amountText } from '@/commons/formats/amounts'
import { tell } from '@/commons/feedback/dialogs'
import { t } from '@/commons/texts/i18n'
import { useStore } from '@/store/useStore'

/** Tells what the open course costs. `unlocked`: the member has paid meanwhile, and may study. */
export function usePrice(unlocked: () => void) {
  const { state, commit, dispatch, getters } = useStore()
  const businessId = () => state.study.courseInfo.id ?? ''

  /** The member may have paid elsewhere meanwhile. */
  async function refreshPriceInfo() {
    const id = businessId()
    const price = await dispatch('getGoodsPriceInfo', { id }).catch(() => undefined)
    // A failed request keeps the stored price, and an answer for a course left meanwhile is
    // dropped.
    if (!price || id !== businessId()) return
    // Read before the commit overwrites it: 2 then 1 unlocks, 1 then 1 does not.
    const wasLocked = state.study.priceInfo.tipStatus !== 1
    commit('SET_PRICE_INFO', price)
    if (wasLocked && price.tipStatus === 1) unlocked()
  }

  function priceText() {
    const { tipStatus, discountCoin } = state.study.priceInfo
    if (tipStatus === 2 || tipStatus === 3) return t('lkh.103488')
    const unit = tipStatus === 5 ? t('lkh.103266') : getters.currencyName || t('lkh.103501').trim()
    return `${t('lkh.105055')}${t('lkh.103491')} ${amountText(discountCoin)} ${unit}`
  }

  return async function showFeeModal() {
    await tell({ message: `${priceText()}\n${t('lkh.215387099568934912')}` })
    await refreshPriceInfo()
  }
}
