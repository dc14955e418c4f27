/*
 * Holds the built-in wording of form tables, such as button labels, placeholders and warnings.
 * Each entry is a translatable record, which callers turn into a shown text with getI18nText.
 */
import type { I18nText } from '../../../records/i18nText'

/**
 * Pairs the Chinese text with the key of its translation.
 */
const text = (zhCn: string, i18nKey: string): I18nText => ({ zhCn, i18nKey })

/** Texts of form tables. Other tables use some of them too. */
export const formTableTexts = {
  emptyI18n: text('暂无内容', 'lkh.203659'),
  newI18n: text('新增', 'lkh.1062222'),
  moreI18n: text('更多', 'lkh.1062223'),
  indexI18n: text('序号', 'lkh.203695'),
  operateI18n: text('操作', 'lkh.203657'),
  okI18n: text('确定', 'lkh.214287726164447232'),
  cancelI18n: text('取消', 'lkh.213073033252966400'),
  delI18n: text('删除', 'lkh.203658'),
  confirmI18n: text('确定要删除当前行吗?', 'lkh.1070524'),
  copyI18n: text('复制', 'lkh.1062225'),
  contentExitI18n: text('内容已存在，已自动过滤，请勿重复添加', 'lkh.1070523'),
  isRepeatI18n: text('【表单表格】该列存在重复项', 'lkh.1070525'),
  pleaseInput: text('请输入', 'lkh.1062224'),
  pleaseSelect: text('请选择', 'lkh.1062226'),
}
