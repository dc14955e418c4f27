import type { CompAttr } from '../../../../records/nodes'
import type { ParamRow } from '../../../../records/params'
import { oneRecord, severalRecords } from '../../../chosenData'
import type { DataRow } from '../../../definition'

/** What the page that is opened for a choice gives back. Records of it can be kept. */
export function dataTemplates({ bindingInfo }: CompAttr): ParamRow[] {
  const params: ParamRow[] = bindingInfo?.[0]?.actions?.[0]?.params?.targetPage?.returnParams ?? []
  return params.filter(({ dataType }) => dataType === 'OBJECT' || dataType === 'ARRAY')
}

type Field = Pick<DataRow, 'label' | 'code' | 'dataType'>
/** A list describes its records by one of them; a record may have its fields by itself. */
function fieldsOf({ dataType: kind, children = [] }: Partial<ParamRow> = {}): Field[] | undefined {
  const fields = children[0]?.children ?? (kind === 'OBJECT' && children.length ? children : undefined)
  return (fields as (Field & { name?: string })[] | undefined)?.map(({ label, name, code, dataType }) => ({
    label: label ?? name ?? code,
    code,
    dataType,
  }))
}

/** The template with this id, as the field offers its data. Without such a one the field has none. */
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
