/*
 * Describes the picture field to the rest of the program: title, server calls, events and the data
 * that references can use. That data is one record or a list, depending on the node's settings,
 * and the event data follows the same choice.
 */
import type { ComponentNode } from '../../../records/nodes'
import { cropRatios, wrongRatio } from '../../../uploads/cropRatio'
import { calls, fieldsOf, oneRecord, severalRecords } from '../../chosenData'
import { chosenFieldFault, describeField, uploadTextPlaces } from '../../fieldDefinition'
import { takesSeveral } from './takesSeveral'

const pictureFields = fieldsOf({
  id: '图片id',
  path: '图片路径',
  filename: '图片名称',
  extention: '图片后缀',
  size: ['图片大小', 'INTEGER'],
})

/** Describes the field's data for references. */
export const definedSaaSData = {
  one: oneRecord('图片详情', pictureFields),
  several: severalRecords('图片', pictureFields),
}

export const apis = [
  ...calls('post', '/human/file/find-by-ids', '/human/file/upload-parse-file', '/system/file-cloud/upload'),
  ...calls('get', '/system/paas/file-cloud/preview'),
]

/** The formats that administrators can choose from. */
export const pictureFormats = ['jpg', 'jpeg', 'png', 'gif', 'bmp', 'webp'] as const
/**
 * 'custom' is left out because it is not a ratio itself; `ratioKinds` offers it instead.
 */
export const fixedRatios = cropRatios.filter(ratio => ratio !== 'custom')
export const ratioKinds = [
  { value: 'fixed', label: '固定比例' },
  { value: 'custom', label: '自定义比例' },
] as const

const dataOf = ({ compAttr }: ComponentNode) =>
  takesSeveral(compAttr) ? definedSaaSData.several : definedSaaSData.one

export default describeField({
  title: '图片上传',
  icon: 'picture',
  fresh: { ext: pictureFormats.filter(format => format !== 'webp') },
  apis,
  events: ['change', 'afterUploadImg', 'afterDeleteImg'],
  data: dataOf,
  // A function of the node, so that the described event data has the same shape as the field's own
  // data.
  eventData: node => ({
    afterUploadImg: [{ code: 'uploadData', label: '上传的图片', dataType: 'OBJECT', children: dataOf(node) }],
    afterDeleteImg: [{ code: 'deleteData', label: '删除的图片', dataType: 'OBJECT', children: dataOf(node) }],
  }),
  texts: uploadTextPlaces,
  check(node) {
    const { openCropper, cropperRadioType, customCropperRadio } = node.compAttr
    // A typed ratio matters only while cropping is on and set to 'custom'. A wrong ratio left over
    // from a setting no longer in use raises no fault.
    const isTyped = openCropper && cropperRadioType === 'custom'
    return chosenFieldFault(node) ?? (isTyped ? wrongRatio(customCropperRadio) : undefined)
  },
})
