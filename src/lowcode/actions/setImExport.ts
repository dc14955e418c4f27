import { toast } from '@/commons/feedback/toast'
import { t } from '@/commons/texts/i18n'
import { raise } from '../page/raised'
import type { InterfaceInfo } from '../records/params'
import { callInterface } from '../service/callInterface'
import { downloadFileById } from '../service/saveFile'
import { whileShown } from '../service/loader'
import type { ActionOf } from '../records/actions'
import type { EventManage } from './EventManage'
import type { Operation } from './operations'

async function exportRows(manage: EventManage, { params }: ActionOf<'setImExport'>) {
  if (!params.bindInfo) return
  const { saasData: SaaSData, partVariable: _, ...context } = manage.context()
  toast(t('lkh.client.lowcode.exporting'))
  const reply = await whileShown(
    true,
    () =>
      callInterface(
        {
          ...context,
          apiInfo: params.bindInfo as InterfaceInfo,
          paramsConfig: params.inputParams,
          SaaSData,
          outerPageId: manage.currentPageId,
        },
        { assignData: { handleType: '2' } },
      ),
    manage.page.here,
  )
  if (Number(reply.code) !== 0) return
  if (params.strategy === 1) await downloadFileById(reply.data?.id ?? reply.data)
  else toast(t('lkh.client.lowcode.exportStarted'))
}

/** Imports or exports rows by a scheme that administrators have configured. */
export default ((manage, action) => {
  if (action.subType === 'export') return exportRows(manage, action)
  const [dialog, record] =
    action.subType === 'import'
      ? ['openImportModal', { configData: action.params }]
      : ['openTaskListModal', action.params]
  raise(manage.page, dialog, record)
}) satisfies Operation<'setImExport'>
