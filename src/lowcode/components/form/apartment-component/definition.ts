/*
 * Describes the department field: its requests, events and texts, and the shape of the data that
 * references can use.
 */
import { calls, fieldsOf, oneRecord, severalRecords } from '../../chosenData'
import { chosenFieldFault, chosenTextPlaces, describeField } from '../../fieldDefinition'

const departmentFields = fieldsOf({
  code: '组织编码',
  companyId: '公司id',
  depth: ['depth', 'INTEGER'],
  id: '部门id',
  level: ['级别', 'INTEGER'],
  name: '部门名称',
  shortName: '部门简称',
  order: ['排序', 'INTEGER'],
  path: '部门路径',
  status: ['部门状态', 'INTEGER'],
})

/** Describes the field's data for references. */
export const definedSaaSData = {
  one: oneRecord('部门详情', departmentFields),
  several: severalRecords('部门', departmentFields),
}

export const apis = calls(
  'get',
  '/system/organization/granted-organization',
  '/system/paas/organization/find-by-ids',
  '/system/organization/max-grant-organization',
  'system/organization/find-children',
  '/system/organization/company-orgs',
)

/**
 * Texts and check are those for chosen values, because the message for an empty field is under
 * `REQUIRED_ERROR` here.
 */
export default describeField({
  title: '部门选择',
  icon: 'apartment',
  fresh: { limitCount: 10 },
  apis,
  events: ['change', 'apartmentRequestCallback'],
  // Numbers and numeric strings both work: 0 or '0' gives one record, '1' the list. A missing
  // `type` becomes NaN and also gives one record.
  data: ({ compAttr: { type } }) => (Number(type) ? definedSaaSData.several : definedSaaSData.one),
  texts: chosenTextPlaces,
  check: chosenFieldFault,
})
