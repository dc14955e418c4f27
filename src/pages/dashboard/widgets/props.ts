import type { DashWidgetTemplate } from '@/api/dashboard'

/** What every widget is given: its template entry, and the value that its action stored, once it is there. */
export interface WidgetProps<T = unknown> {
  templateDatas: DashWidgetTemplate
  paramDatas?: T
}
