/*
 * Describes the file upload field to the rest of the program: its title, the server calls it
 * lists, its event and the data that references can use.
 */
import { calls, fieldsOf, severalRecords } from '../../chosenData'
import { chosenFieldFault, describeField, uploadTextPlaces } from '../../fieldDefinition'

/** Describes the field's data for references. */
export const definedSaaSData = severalRecords(
  '文件',
  fieldsOf({
    id: '文件id',
    filename: '文件名称',
    extention: '文件后缀',
    path: '文件路径',
    size: ['文件大小', 'INTEGER'],
    contentType: '文件类型',
  }),
)

export const apis = [
  ...calls('post', '/human/file/find-by-ids', '/human/sharding-file/upload-parse-file'),
  ...calls('get', '/human/sharding-file/get-upload-files'),
  ...calls('post', '/system/file-cloud/check-file-key', '/system/file-cloud/upload'),
  ...calls('get', '/system/paas/file-cloud/preview', '/system/file-cloud/m3u8-token'),
]

export default describeField({
  title: '附件上传',
  icon: 'upload',
  apis,
  events: ['change'],
  // Ignores the node: unlike the picture field, this one describes a list of files whatever its
  // settings are.
  data: () => definedSaaSData,
  texts: uploadTextPlaces,
  check: chosenFieldFault,
})
