/**
 * Pairs the Chinese texts of the stage container with their translation keys.
 */
const text = (zhCn: string, i18nKey: string) => ({ zhCn, i18nKey })

/**
 * In stageName, '{1}' is replaced by the stage's number, unless the translated pattern contains
 * '阶段'.
 */
export const stageTexts = {
  addStage: text('添加阶段', 'lkh.203685'),
  moveUp: text('上移', 'lkh.1058492'),
  moveDown: text('下移', 'lkh.1058493'),
  fold: text('收起', 'lkh.1058494'),
  unfold: text('展开', 'lkh.1058495'),
  stageNameIsRequired: text('阶段名称不能为空', 'lkh.1058496'),
  confirmTheDeletion: text('删除之后，将无法恢复，确认删除么', 'lkh.1058497'),
  delete: text('删除', 'lkh.203658'),
  cancel: text('取消', 'lkh.213073033252966400'),
  stageName: text('阶段{1}', 'lkh.1074041'),
}
