/** A watermark record with every part switched off. */
const text = '示例水印'
const file = '/media/brand/logo.svg'

/**
 * The parts keep their texts, pictures and opacities while their flags are false, so trying one
 * out takes just a change of its flag. Opacities are strings.
 */
export const sampleWatermark = {
  influence: [],
  appscreen: false,
  video: {
    open: false,
    barrage: { preType: '1', text, select: true },
    horseRaceLamp: { preType: '0', text, select: true },
    imageWatermark: { file, opacity: '70', select: true },
  },
  fileBookImag: { open: false, type: '1', file, preType: '3', text, opacityText: '70', opacityImg: '50' },
  examPaper: { open: false, type: '1', file, preType: '0', text, opacityText: '20', opacityImg: '20' },
}
