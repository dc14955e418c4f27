import type { DataFieldRecord, FileClass, StoredField } from '../../records/dataFields'
import type { FieldRule, RuleType } from '../../records/fieldRules'
import type { CompAttr } from '../../records/nodes'
import { readDataField } from '../../values/readDataField'
import { takeTitle } from './bindField'

/** Copies the settings of a data field to a component whose value is chosen or uploaded. */

const uploadRules = ['MAX_FILE_NUM_LIMIT', 'FILE_TYPE_ERROR', 'MAX_FILE_SIZE_LIMIT'] as const

function takeMessage(
  compAttr: CompAttr,
  key: string,
  rules: readonly FieldRule[],
  type: RuleType,
  usual = '',
) {
  const { message, messageI18n } = rules.find(rule => rule.type === type) ?? {}
  compAttr[key] = message || usual
  const i18nKey = (typeof messageI18n === 'object' ? messageI18n.i18nKey : messageI18n) ?? ''
  compAttr[`${key}I18n`] = { zhCn: compAttr[key], i18nKey }
}

function typeSettings({ dataType, settings }: DataFieldRecord): Partial<CompAttr> {
  if (dataType === 'PICTURE') {
    const { picNum, picFormat = [], picSize } = settings
    return {
      fileNum: picNum,
      type: Number(picNum) > 1 ? 1 : 0,
      ext: picFormat.map(format => format.toLowerCase()),
      fileSize: picSize,
    }
  }
  if (dataType === 'FILE') {
    const { fileNum, template: _, ...classes } = settings
    return { fileNum, fileFormat: classes as Record<string, FileClass> }
  }
  const { associatedType, associatedObjectId } = settings
  return dataType === 'ASSOCIATION' ? { associatedType, associatedObject: associatedObjectId } : {}
}

/** The default picture of the data field, if the component uses it. */
export const fieldPicture = ({ typeOfValue, fieldDetail }: CompAttr) =>
  typeOfValue === 'field' && fieldDetail?.defaultValue ? { id: fieldDetail.defaultValue } : undefined

/**
 * Updates a component after its data field has changed on the server. Whether the component is required, and the
 * message for that, stay unchanged.
 */
export function refreshChosen(compAttr: CompAttr, stored: StoredField) {
  const field = readDataField(stored)
  Object.assign(compAttr, { field: stored.code, fieldDetail: stored }, typeSettings(field))
  if (compAttr.typeOfValue === 'field') compAttr.avatar = fieldPicture(compAttr)
  if (field.dataType === 'PICTURE' || field.dataType === 'FILE')
    for (const type of uploadRules) takeMessage(compAttr, type, field.rules, type)
  return field
}

export function bindChosen(compAttr: CompAttr, stored: StoredField) {
  const { rules, required = 0, label } = refreshChosen(compAttr, stored)
  compAttr.required = required
  takeMessage(compAttr, 'REQUIRED_ERROR', rules, 'REQUIRED', '字段未填写')
  takeTitle(compAttr, label)
}
