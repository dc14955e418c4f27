import { serveHandlers } from '@/commons/bridge'
import { messengerHandlers } from '@/commons/bridge/messengers'
import { m3u8VideoBusiness } from '@/commons/plugin/nativeViews'
import { hasShell } from '@/commons/shell/host'
import { createDownloadTask } from '@/commons/shell/files'
import { getUserNotificationStatus, openNotificationSetting } from '@/commons/shell/notifications'
import { scanWithShell } from '@/commons/shell/scanner'
import { shareApi } from '@/commons/shell/sharing'

/** Bridge handlers that are implemented here, with the shell's plug-ins. */
export function serveScriptHandlers() {
  // Without a shell, it tells the member that there is no messenger.
  serveHandlers({ shareApi })
  if (hasShell())
    serveHandlers({
      m3u8VideoBusiness,
      createDownloadTask,
      getUserNotificationStatus,
      openNotificationSetting,
      scanCode: scanWithShell,
    })
  serveHandlers(messengerHandlers())
}
