import type { OperationArticle } from '@/api/knowledgeOperation'
import { rootVm } from '@/commons/rootView'
import { t } from '@/commons/texts/i18n'

/** What the page for rewards has to know: the company's amounts in coins or in points, and whom they go to. */
export function rewardQuery(article: OperationArticle, isCurrency: boolean) {
  const { rewardConfig, currencyNameConfig } = rootVm.$store.state.knowledgeOperation
  const kind = isCurrency ? 'currency' : 'integral'
  const rule = rewardConfig ?? {}
  return {
    isCurrency: String(isCurrency),
    currencyRewardText: rule[`${kind}RewardText`],
    currencyConfig: [rule[`${kind}Reward1`], rule[`${kind}Reward2`], rule[`${kind}Reward3`]].map(String),
    currencyRewardCustom: rule[`${kind}RewardCustom`],
    currencyName: isCurrency ? (currencyNameConfig?.currencyName ?? '') : t('lkh.105084').trim(),
    shareName: article.shareName,
    headPortrait: article.headPortrait,
    businessId: article.id,
    rewardnum: article.reward,
    shareSwitch: rule.shareSwitch,
  }
}
