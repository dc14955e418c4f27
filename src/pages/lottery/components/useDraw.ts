import { onScopeDispose, ref, shallowRef } from 'vue'
import { useRoute } from 'vue-router'
import type { LotteryDrawResult, LotteryInfo } from '@/api/lottery'
import { tell } from '@/commons/feedback/dialogs'
import { reasonOf } from '@/commons/feedback/failure'
import { toast } from '@/commons/feedback/toast'
import { forgetAnswered, sendKept, unanswered } from '@/commons/keeping/sendOnce'
import { onDevice } from '@/commons/keeping/useKeptText'
import { memberId } from '@/commons/member/signedIn'
import { t } from '@/commons/texts/i18n'
import { wantsLessMotion } from '@/commons/utils/env'
import { useStore } from '@/store/useStore'
import { loadLottery } from '../enterLottery'

/** Fields that the light passes before it slows down, and how long it stays on one. */
const rounds = 3
const quick = 70
const slow = 260

const costOf = ({ chances, costIntegral }: LotteryInfo) => (chances ? 0 : costIntegral)

/**
 * Draws once for each tap: a draw whose answer got lost is asked for again, and has the same prize. What was drawn is kept
 * until the member has seen it.
 */
export function useDraw(
  lottery: () => LotteryInfo,
  changed: (state: string) => void,
  /** A draw costs something else by now, which has to show first. */
  repriced: () => void,
) {
  const { dispatch } = useStore()
  const route = useRoute()
  const isDrawing = ref(false)
  /** The field that is lit. */
  const lit = ref(-1)
  const keptAt = `lottery-prize/${lottery().id}`
  const keep = (prize?: LotteryDrawResult) => onDevice.write(memberId(), keptAt, prize)
  const result = shallowRef<LotteryDrawResult | undefined>(onDevice.read(memberId(), keptAt))
  let timer = 0
  onScopeDispose(() => clearTimeout(timer))

  const pause = (milliseconds: number) =>
    new Promise(resolve => (timer = window.setTimeout(resolve, milliseconds)))

  async function runTo(target: number, fields: number) {
    if (wantsLessMotion()) return void (lit.value = target)
    const steps = rounds * fields + ((target - Math.max(0, lit.value) + fields) % fields)
    for (let step = 1; step <= steps; step++) {
      lit.value = (Math.max(0, lit.value) + 1) % fields
      await pause(steps - step < fields ? quick + ((slow - quick) * (fields - steps + step)) / fields : quick)
    }
  }

  async function draw() {
    if (isDrawing.value) return
    const { id: activityId, prizes } = lottery()
    isDrawing.value = true
    changed('drawing')
    try {
      const place = `lottery/${activityId}`
      if (!unanswered(place) && costOf(await loadLottery(route)) !== costOf(lottery())) {
        repriced()
        return toast(t('lkh.client.shop.changed'))
      }
      const drawn = await sendKept(place, { activityId }, async form => {
        const prize = await dispatch('getLottery', form)
        keep(prize)
        return prize
      })
      forgetAnswered()
      const field = prizes.findIndex(({ order }) => order === drawn.lotteryPrize?.order)
      if (field >= 0) await runTo(field, prizes.length)
      result.value = drawn
    } catch (failure) {
      void tell({ message: reasonOf(failure) })
    } finally {
      isDrawing.value = false
      changed('')
    }
  }

  function close() {
    result.value = undefined
    keep()
  }

  return { isDrawing, lit, result, draw, close }
}
