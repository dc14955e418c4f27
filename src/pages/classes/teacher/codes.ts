import { rootVm } from '@/commons/rootView'
import { settings } from '@/commons/settings/settings'

/** The texts of a class's codes. Phones' cameras open them as addresses, the client's scanner reads their query. */

const organization = () => rootVm.global.currentUser!.rootOrganization.id

/** Sites that many companies share name the company, and have one type for both codes. */
const isSharedSite = () => window._domain_.includes('/saas/')
const sharedCode = (businessId: string) =>
  `${window._domain_.split('/app/')[0]}/app/wechat/#/qrScan?businessId=${businessId}&businessType=6&organization=${organization()}&company_id=${window.companyId}`

const code = (query: string) =>
  `${settings().global.backendUrl}/app/wechat/#/qrScan?${query}&organization=${organization()}`

/** Trainees note their arrival by it. */
export const classReportQrUrl = (classId: string) =>
  isSharedSite() ? `${sharedCode(classId)}&classId=${classId}` : code(`&businessId=${classId}&businessType=9`)

/** Trainees sign in by it, as long as its stamp counts. */
export const classSignQrUrl = (signId: string, classId: string, timeStamp: string) =>
  isSharedSite()
    ? `${sharedCode(signId)}&signId=${signId}&classId=${classId}&timeStamp=${timeStamp}`
    : code(`signId=${signId}&timeStamp=${timeStamp}&businessId=${classId}&businessType=8`)
