export interface Workflow {
  id: string
  memberId: string
  processDefId: string
  formKey: string
  formVariables: Record<string, unknown>
}
