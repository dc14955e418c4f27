import type { OperationArticle } from '@/api/knowledgeOperation'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'

/** Coins or points. */
type RewardKind = 'currency' | 'integral'

const rule = () => rootVm.$store.state.knowledgeOperation.rewardConfig ?? {}
/** The company may set fewer than three. */
const amountsOf = (kind: RewardKind) =>
  ([1, 2, 3] as const).map(place => rule()[`${kind}Reward${place}`]).filter(amount => Number(amount) > 0)

/** What rewards are given in: coins where things are paid with them and the company has set some, else points. */
export const rewardKindOf = (hasCoins: boolean): RewardKind | undefined =>
  (hasCoins ? (['currency', 'integral'] as const) : (['integral'] as const)).find(
    kind => amountsOf(kind).length || rule()[`${kind}RewardCustom`] === '1',
  )

/** What the page for rewards has to know: the company's amounts, and whom they go to. */
export function rewardQuery(article: OperationArticle, kind: RewardKind) {
  const isCurrency = kind === 'currency'
  const { currencyNameConfig } = rootVm.$store.state.knowledgeOperation
  return {
    isCurrency: String(isCurrency),
    currencyRewardText: rule()[`${kind}RewardText`],
    currencyConfig: amountsOf(kind).map(String),
    currencyRewardCustom: rule()[`${kind}RewardCustom`],
    currencyName: isCurrency ? (currencyNameConfig?.currencyName ?? '') : t('lkh.105084').trim(),
    shareName: article.shareName,
    headPortrait: article.headPortrait,
    businessId: article.id,
    rewardnum: article.reward,
    shareSwitch: rule().shareSwitch,
  }
}
