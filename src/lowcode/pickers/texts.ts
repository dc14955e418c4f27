/*
 * Keeps the fixed texts of the pickers in one table, each with its Chinese wording and its
 * translation key. `pickerText` looks a text up by name, has `getI18nText` choose the wording and
 * then fills in the value: `countLimit` with 5 reads `最多只能添加5项` in Chinese. The value is passed
 * through a function, so a `$` in it is inserted literally.
 */
import type { I18nText } from '../records/i18nText'
import { getI18nText } from '../texts'

const text = (zhCn: string, i18nKey: string): I18nText => ({ zhCn, i18nKey })

/**
 * The names are checked by the compiler, since `pickerText` accepts only keys of this table.
 */
export const pickerTexts = {
  selectApartment: text('选择机构部门', 'lkh.214287359158652928'),
  apartmentName: text('部门名称', 'lkh.214287441299902464'),
  apartmentCode: text('部门编码', 'lkh.214287486791323648'),
  selectPersonnel: text('选择人员', 'lkh.client.files.choosePeople'),
  fullName: text('姓名', 'lkh.105093'),
  account: text('账号', 'lkh.105099'),
  apartment: text('部门', 'lkh.organization.type.03'),
  search: text('查询', 'lkh.214287578650775552'),
  reset: text('重置', 'lkh.214287628386832384'),
  cancel: text('取消', 'lkh.213073033252966400'),
  ok: text('确定', 'lkh.214287726164447232'),
  select: text('选择', 'lkh.214287849309212672'),
  clear: text('清空', 'lkh.214287884482646016'),
  includeNode: text('含下级', 'lkh.client.files.withThoseBelow'),
  disabled: text('已停用', 'lkh.client.files.closed'),
  lackOfOrgId: text('查询部门数据时缺少根组织参数', 'lkh.1058487'),
  countLimit: text('最多只能添加{1}项', 'lkh.1058488'),
  previewIsForbidSelectData: text('预览端不支持选择数据', 'lkh.1058489'),
  required: text('必填项', 'lkh.1062219'),
}

/** One of these texts, with its placeholder filled. */
export const pickerText = (name: keyof typeof pickerTexts, value: string | number = '') =>
  getI18nText(pickerTexts[name]).replace('{1}', () => String(value))
