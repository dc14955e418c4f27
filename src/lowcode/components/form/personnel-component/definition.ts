/*
 * Describes the field for choosing people: the person data it offers for references, the service
 * paths it uses, its events and its texts. The same person fields serve both variants, and the
 * stored `type` decides between them.
 */
import { calls, fieldsOf, oneRecord, severalRecords } from '../../chosenData'
import { chosenFieldFault, chosenTextPlaces, describeField } from '../../fieldDefinition'

/**
 * An entry is either a title alone or a title with its data type, as for `sex` and `status`.
 */
const personFields = fieldsOf({
  id: '人员id',
  fullName: '姓名',
  name: '账号',
  enFullName: '英文名',
  companyId: '公司id',
  email: '邮箱',
  organizationId: '部门id',
  phoneNumber: '手机号',
  sex: ['性别', 'INTEGER'],
  status: ['状态', 'INTEGER'],
})

/** Describes the field's data for references. */
export const definedSaaSData = {
  one: oneRecord('人员详情', personFields),
  several: severalRecords('人员', personFields),
}

export const apis = calls(
  'get',
  '/system/organization/granted-organization',
  '/system/organization/company-orgs',
  '/system/organization/find-children',
  '/human/paas/member/find-by-ids',
  '/human/member/members',
  '/human/member/members-count',
  '/human/member/members-picker-for-train',
  '/human/member/members-count-picker-for-train',
)

export default describeField({
  title: '人员选择',
  icon: 'user',
  fresh: { limitCount: 10 },
  apis,
  events: ['change', 'personnelRequestCallback'],
  // `type` may be stored as text: both 0 and "0" give one person's details, 1 gives the list.
  data: ({ compAttr: { type } }) => (Number(type) ? definedSaaSData.several : definedSaaSData.one),
  texts: chosenTextPlaces,
  check: chosenFieldFault,
})
