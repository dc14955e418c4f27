import type { ClassDraw, ClassDrawForm, ClassDrawPrize } from '@/api/classTeacher'
import type { Wrong } from '@/commons/feedback/wrongField'
import { t } from '@/commons/texts/i18n'

export interface PrizeDraft {
  name: string
  awardsName: string
  prizeTotalNum: number
  imgArr: { imgId: string; imgPath: string }[]
  /** Trainees know it already. */
  isGetData?: boolean
  /** So many were won. */
  isReceived?: number
}
export interface DrawDraft {
  businessId: string
  name: string
  /** Epoch milliseconds, 0 while there is none. */
  beginTime: number
  endTime: number
  descriptionText: string
  isLotteryAgain: '0' | '1'
  prizes: PrizeDraft[]
}

/** The board of a draw has so many fields. */
export const mostPrizes = 8

export const emptyPrize = (): PrizeDraft => ({ name: '', awardsName: '', prizeTotalNum: 0, imgArr: [] })
export const emptyDraw = (businessId: string): DrawDraft => ({
  businessId,
  name: '',
  beginTime: 0,
  endTime: 0,
  descriptionText: '',
  isLotteryAgain: '0',
  prizes: [emptyPrize()],
})

const prizeOf = ({ imgId, imgPath, ...prize }: ClassDrawPrize): PrizeDraft => ({
  ...prize,
  prizeTotalNum: prize.prizeTotalNum ?? 0,
  imgArr: imgId ? [{ imgId, imgPath: imgPath ?? '' }] : [],
  isGetData: true,
})
export const draftOf = (draw: ClassDraw): DrawDraft => ({
  businessId: draw.lotteryActivityModuleList[0]?.businessId ?? '',
  name: draw.name,
  beginTime: draw.beginTime,
  endTime: draw.endTime,
  descriptionText: draw.descriptionText ?? '',
  isLotteryAgain: Number(draw.isLotteryAgain) ? '1' : '0',
  prizes: draw.prizes.map(prizeOf),
})

/** What of a published draw stays as it is; its state is that of the draw list, and may be old. */
export function locksOf(status: unknown, { beginTime, endTime }: DrawDraft, now = Date.now()) {
  const isPublished = [1, 2].includes(Number(status))
  const isOver = isPublished && now > endTime
  return {
    /** Class, second wins, and the names and pictures of prizes. */
    known: isPublished,
    beginTime: isOver || (isPublished && now >= beginTime),
    /** With it the number of pieces, and new prizes. */
    endTime: isOver,
  }
}

/** The first thing that keeps a draw from being saved, and its field. */
export function wrongWith(draw: DrawDraft, now = Date.now()): Wrong | undefined {
  const { businessId, name, beginTime, endTime, prizes } = draw
  const checks: [isWrong: boolean, key: string, field: string][] = [
    [!businessId, 'lkh.102533', 'businessId'],
    [!name, 'lkh.102514', 'name'],
    [!beginTime, 'lkh.102534', 'beginTime'],
    [!endTime, 'lkh.102535', 'endTime'],
    [endTime <= now, 'lkh.102536', 'endTime'],
    [endTime <= beginTime, 'lkh.102537', 'endTime'],
    [!prizes.length, 'lkh.client.class.needsPrize', ''],
  ]
  const failed = checks.find(([isWrong]) => isWrong)
  if (failed) return { message: t(failed[1]), field: failed[2] }
  const names = prizes.map(prize => JSON.stringify([prize.awardsName, prize.name]))
  const place = prizes.findIndex(
    (prize, index) =>
      !prize.awardsName ||
      !prize.name ||
      !(prize.prizeTotalNum >= Math.max(1, prize.isReceived ?? 0)) ||
      names.indexOf(names[index]!) < index,
  )
  if (place < 0) return undefined
  const { awardsName, name: prizeName, prizeTotalNum, isReceived = 0 } = prizes[place]!
  if (!awardsName || !prizeName)
    return {
      message: t('lkh.client.class.prizeNames', [place + 1]),
      field: `${awardsName ? 'name' : 'award'}-${place}`,
    }
  if (prizeTotalNum >= Math.max(1, isReceived))
    return { message: t('lkh.client.class.prizeTwice', [place + 1]), field: `name-${place}` }
  return {
    message: t('lkh.client.class.prizeCount', [place + 1, Math.max(1, isReceived)]),
    field: `count-${place}`,
  }
}

/** `saved`: the id of the draw and the class that it was saved with. */
export function formOf(
  draw: DrawDraft,
  className: string,
  saved?: { id: string; businessId: string },
): ClassDrawForm {
  const { businessId, name, beginTime, endTime, descriptionText, isLotteryAgain, prizes } = draw
  return {
    ...(saved ? { ...saved, newBusinessId: businessId } : { businessId }),
    className,
    name,
    beginTime,
    endTime,
    descriptionText,
    moduleType: 2,
    operationType: 2,
    type: 1,
    accessType: 1,
    skinId: 'skin1',
    isLotteryAgain,
    prizeListJson: JSON.stringify(
      prizes.map(({ imgArr: [picture], ...prize }) => ({
        name: prize.name,
        awardsName: prize.awardsName,
        prizeTotalNum: prize.prizeTotalNum,
        imgId: picture?.imgId ?? '',
        imgPath: picture?.imgPath ?? '',
        type: 1,
      })),
    ),
  }
}
