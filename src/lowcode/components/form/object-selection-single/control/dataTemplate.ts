import type { CompAttr } from '../../../../records/nodes'
import type { ParamRow } from '../../../../records/params'
import { oneRecord, severalRecords } from '../../../chosenData'
import type { DataRow } from '../../../definition'

/**
 * The return values of the page on which members choose. Only records and lists of records can be used as the field's
 * value.
 */
export function dataTemplates({ bindingInfo }: CompAttr): ParamRow[] {
  const params: ParamRow[] = bindingInfo?.[0]?.actions?.[0]?.params?.targetPage?.returnParams ?? []
  return params.filter(({ dataType }) => dataType === 'OBJECT' || dataType === 'ARRAY')
}

type Field = Pick<DataRow, 'label' | 'code' | 'dataType'>
/** The fields of a list are those of its first child. A record may list its fields directly. */
function fieldsOf({ dataType: kind, children = [] }: Partial<ParamRow> = {}): Field[] | undefined {
  const fields = children[0]?.children ?? (kind === 'OBJECT' && children.length ? children : undefined)
  return (fields as (Field & { name?: string })[] | undefined)?.map(({ label, name, code, dataType }) => ({
    label: label ?? name ?? code,
    code,
    dataType,
  }))
}

/** Describes the field's data by the chosen template, or clears the description if the template no longer exists. */
export function describeTemplate(compAttr: CompAttr, isSeveral: boolean) {
  const chosen = dataTemplates(compAttr).find(({ id }) => id && id === compAttr.dataFormat)
  const fields = fieldsOf(chosen)
  if (!fields) {
    Object.assign(compAttr, {
      dataFormat: undefined,
      showField: undefined,
      definedSaaSData: [],
      fieldsList: [],
    })
    return
  }
  compAttr.definedSaaSData = (
    isSeveral ? severalRecords('对象', fields) : oneRecord('对象详情', fields)
  ) as never
  compAttr.fieldsList = fields.map(({ label, code }) => ({ label, value: code }))
}
