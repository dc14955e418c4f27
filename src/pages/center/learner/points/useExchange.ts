/*
 * Holds the choice on an exchange page and trades points for it. Loading the rules may move the
 * choice to a type that is open, and then asks how many units are left; that amount is read from
 * the store. exchange checks the number against it, sends it, tells the caller and asks for the
 * amount anew.
 */
import { computed, reactive } from 'vue'
import type { ExchangeType } from '@/api/points'
import { isBusy, whileBusy } from '@/commons/feedback/busy'
import { showFailure } from '@/commons/feedback/failure'
import { toast } from '@/commons/feedback/toast'
import { digitsOf } from '@/commons/formats/typed'
import { captioned, t } from '@/commons/texts/i18n'
import { newestOnly } from '@/commons/utils/calls'
import { useRecord } from '@/components/record/useRecord'
import { useStore } from '@/store/useStore'

/** Points for credits (0) or class hours (1): what a unit costs, and how many are left in this period. */
export function useExchange(exchanged: () => void) {
  const { state, dispatch } = useStore()
  const chosen = reactive({ type: 0 as ExchangeType, number: 1 })
  const available = computed(() => state.profile.available)

  /** Only the newest answer counts: those for a type that was left are dropped. */
  const turns = newestOnly()
  async function load() {
    const isNewest = turns.begin()
    const rules = await dispatch('exchangeRule', chosen.type)
    // An outdated answer, or one without an open type, must not move the choice or ask for an
    // amount.
    if (!isNewest() || !rules.some(({ status }) => status === 1)) return rules
    // Rules stand in the order of the types, so an index is a type: with statuses 0 and 1, a
    // choice of 0 becomes 1. The check above makes sure that one is found.
    if (!rules[chosen.type]?.status)
      chosen.type = rules.findIndex(({ status }) => status === 1) as ExchangeType
    await dispatch('exchangeAvailable', chosen.type)
    return rules
  }
  const rules = useRecord(load)
  const isOpen = computed(() => Boolean(rules.value?.some(({ status }) => status === 1)))
  const price = computed(() => rules.value?.[chosen.type]?.integral ?? 0)

  function choose(type: ExchangeType) {
    if (type === chosen.type) return undefined
    // Changed before the reload, because load reads the type from here.
    Object.assign(chosen, { type, number: 1 })
    return rules.reload()
  }
  /** Takes what was typed, without all that is no digit. */
  const type = (text: string) => void (chosen.number = Number(digitsOf(text)))
  // Only on leaving does 0 become 1, so the field may be empty while someone types.
  const leaveField = () => void (chosen.number ||= 1)

  const units = [
    { text: 'lkh.103012', unit: 'lkh.105067' },
    { text: 'lkh.103013', unit: 'lkh.105073' },
  ]
  function more() {
    if (chosen.number < available.value) return void chosen.number++
    const { text, unit } = units[chosen.type]!
    return toast({ message: captioned(text, `${available.value} ${t(unit).trim()}`), duration: 1000 })
  }
  const less = () => void (chosen.number > 1 && chosen.number--)

  async function exchange() {
    if (isBusy()) return
    // The field may still be empty when the exchange starts, so 0 becomes 1 before it is compared
    // and sent.
    leaveField()
    if (chosen.number > available.value) return toast(`${t('lkh.103017')}!`)
    try {
      await whileBusy(() => dispatch('toChange', { type: chosen.type, num: chosen.number }))
    } catch (failure) {
      // After a failure the caller is not told of an exchange, and the number stays for another
      // try.
      return showFailure(failure, { always: t('lkh.103016') }, { duration: 1000 })
    }
    toast({ message: t('lkh.103015'), duration: 1000 })
    exchanged()
    await dispatch('exchangeAvailable', chosen.type)
  }

  return { chosen, available, rules, isOpen, price, units, choose, type, leaveField, more, less, exchange }
}
