import type { Choice } from './formItems'

/** The access rights of pages, as the server defines them. */
export const saasAuthorityType: readonly Choice[] = [
  { label: '无', value: 0 },
  { label: '新增', value: 1 },
  { label: '编辑', value: 2 },
  { label: '删除', value: 3 },
  { label: '导入', value: 4 },
  { label: '导出', value: 5 },
]
