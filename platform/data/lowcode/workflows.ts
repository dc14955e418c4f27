/** An export of a member's rows. */
export interface Export {
  id: string
  memberId: string
  name: string
  createTime: string
  fileId: string
}

export interface Workflow {
  id: string
  memberId: string
  processDefId: string
  formKey: string
  formVariables: Record<string, unknown>
}
