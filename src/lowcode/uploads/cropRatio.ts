import type { CompAttr } from '../records/nodes'

/** The ratios that a member can choose from. "custom" means any ratio. */
export const cropRatios = ['1:1', '3:2', '4:3', '16:9', 'custom'] as const

/** The pixels per unit of the ratio, depending on its larger number. */
const bases: readonly [upTo: number, base: number][] = [
  [5, 100],
  [10, 50],
  [25, 20],
  [50, 10],
]

/** The ratio as a number, and the size of the first crop box in pixels. */
export function cropSettings(ratio: string) {
  const isFree = ratio === 'custom'
  const [first = 1, second = 1] = isFree ? [1, 1] : ratio.split(':').map(Number)
  const largest = Math.max(first, second)
  const base = first === 1 && second === 1 ? 200 : (bases.find(([upTo]) => largest <= upTo)?.[1] ?? 5)
  return {
    ratio: isFree ? undefined : first / second,
    width: first * base,
    height: second * base,
  }
}

const isRatio = (text: string) =>
  /^\d+(\.\d+)?:\d+(\.\d+)?$/.test(text) && text.split(':').every(side => Number(side) > 0)

/** The error message for an invalid ratio. */
export const wrongRatio = (text = '1:1') => (isRatio(text) ? undefined : '裁剪比例不正确，例如：16:9')

/** The ratio that the field requires. Undefined if the member can choose. */
export function fixedRatioOf({ cropperRadioType, fixedCropperRadio, customCropperRadio }: Partial<CompAttr>) {
  const ratio: string = (cropperRadioType === 'fixed' ? fixedCropperRadio : customCropperRadio) ?? ''
  return isRatio(ratio) ? ratio : undefined
}
