/** A node of a flow: what follows it, and the branches beside that. */
export interface FlowNode {
  nodeType?: string
  child?: FlowNode
  conditionNode?: FlowNode[]
  masterObject?: unknown
  [key: string]: unknown
}

/** A variable of a flow. Those of the system carry a `globalId`. */
export interface FlowVariable {
  code: string
  label?: string
  globalId?: string
  children?: FlowVariable[]
  [key: string]: unknown
}

/** A service flow as the platform keeps it. */
export interface Flow {
  node?: FlowNode
  config?: Record<string, unknown>
  flowVars?: Partial<Record<'inputVars' | 'middleVars' | 'systemVars', FlowVariable[]>>
}

/** A process as the platform keeps it. Lists and records may be JSON text. */
export interface Definition {
  processRevisionId?: string
  procdefRevisionId?: string
  name?: string
  createTime?: string
  updateTime?: string
  content?: string | { node?: FlowNode; config?: Record<string, any> }
  instVariable?: string | object[]
  [key: string]: unknown
}

/** What a flow designer works on. */
export interface FlowDesign {
  designData: FlowNode | Record<string, unknown>
  globalData: Record<string, any>
  apiInitData: Record<string, any>
  userData: Record<string, unknown>
  navData: Record<string, unknown>
}

export interface FlowWish {
  id: string
  version?: string
  code?: string
  /** Stands for the tree of a flow that is only being made. */
  defaultDesignData?: FlowNode
}

const isOpen = { code: true, name: true, desc: true, dataType: true, 'actionBtn-del': true }
const child = (code: string, name: string, desc: string, key: string) => ({
  code,
  name: `流程对象-${name}`,
  desc: `流程参数-${desc}`,
  key,
  pcode: '_process',
  pathCode: `_process.${code}`,
  ctrlSelf: isOpen,
  isDefault: true,
  relus: [],
  attrVals: {},
  dataType: 'SHORT_TEXT',
  javaType: 'java.lang.String',
  sorted: 1,
})

/** The variable that every new process definition begins with. */
export const processObjectVariable = {
  name: '流程对象',
  code: '_process',
  dataType: 'OBJECT',
  javaType: 'java.util.Map',
  sorted: 1,
  desc: '流程对象',
  relus: [],
  pcode: '',
  pathCode: '_process',
  attrVals: '{}',
  ctrlSelf: isOpen,
  isDefault: true,
  key: '1624526607322',
  children: [
    child('_owner', '发起人', '发起人', '1624526407322'),
    child('_inst_id', '实例id', '流程实例id', '1623526407322'),
    child('_inst_name', '实例标题', '实例标题', '1524526407322'),
    child('_def_id', '模型id', '模型id', '1324526407322'),
    child('_def_name', '模型名称', '模型名称', '1624526317322'),
  ],
}
