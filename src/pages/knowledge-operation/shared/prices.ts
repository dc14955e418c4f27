import { amount, amountText } from '@/commons/formats/amounts'
import { storedLanguage, t } from '@/commons/texts/i18n'
import { rootVm } from '@/commons/rootView'

let isAsking = false

/** What the company calls its coins. Prices follow when the name arrives. */
function coins(): string {
  const { state, dispatch } = rootVm.$store
  const config = state.knowledgeOperation.currencyNameConfig
  if (!config && !isAsking) {
    isAsking = true
    dispatch('knowledgeOperation/getCurrencyConfigName')
      .catch(error => console.log('coins:', error))
      .finally(() => (isAsking = false))
  }
  return config?.currencyName ?? ''
}

/** What a column costs a year, as its cards say it: "1,234.56 coins / year". */
export function columnPrice(price?: number | string): string {
  if (price !== undefined && Number(price) === 0) return t('lkh.105123')
  const number = amount(price).toLocaleString(storedLanguage().replace('_', '-'))
  return `${number}${coins()}/${t('lkh.105087').trim()}`
}

/** The same on the button that takes it: "9.9 coins · Subscribe". */
export const subscribeText = (price?: number) =>
  `${price === 0 ? t('lkh.105123') : amountText(price) + coins()}${t('lkh.104567')}`
