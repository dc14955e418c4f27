import { showFailure } from '../feedback/failure'
import { toast } from '../feedback/toast'
import { openByType, scanLinkItems, scanRecordItems } from '../items/businessTypes'
import { openFromHome } from '../items/itemAddress'
import { rootVm } from '../rootView'
import { t } from '../texts/i18n'
import { reportArrival, signInToClass, takeLottery } from './codes'
import { readPcCode } from './pcSignIn'
import type { BusinessCode } from './qrCode'

/** Handles one of the platform's codes: most open an item. */
export function scanParams({ businessType, businessId = '', classId, timeStamp }: BusinessCode) {
  const type = Number(businessType)
  if (type === 7) return takeLottery(businessId)
  if (type === 6)
    return classId ? signInToClass({ signId: businessId, classId, timeStamp }) : reportArrival(businessId)
  return openByType(scanRecordItems, type, { id: businessId })
}

/** The parameters after the last "?", as codes of classes contain further addresses before it. */
export function linkValues(text: string): Record<string, string> {
  const pairs = text.slice(text.lastIndexOf('?') + 1).split('&')
  return Object.fromEntries(pairs.map(pair => pair.split('=', 2) as [string, string]))
}

const typeOf = (businessType = '') => parseInt(businessType, 10)

/** Signs in to a class or reports an arrival; `undefined` for any other code. */
export function classCode(text: string) {
  const { businessType, businessId = '', signId = '', classId, timeStamp } = linkValues(text)
  const type = typeOf(businessType)
  // Sites that several companies share use a common type for both. These codes have a `classId`.
  if (classId) return signId ? signInToClass({ signId, classId, timeStamp }) : reportArrival(classId)
  if (type === 8) return signInToClass({ signId, classId: businessId, timeStamp })
  return type === 9 ? reportArrival(businessId) : undefined
}

export function scanUrl(text: string) {
  const { businessType, businessId = '', parentId } = linkValues(text)
  const type = typeOf(businessType)
  const heard = classCode(text)
  if (heard) return heard
  if (type === 7 || type === 10) return takeLottery(businessId)
  if (!(type in scanLinkItems)) return invalid()
  return openFromHome(() => openByType(scanLinkItems, type, { id: businessId, parentId }))
}

const invalid = () => toast(t('lkh.client.home.invalidCode'))

async function exchangeCoins(text: string) {
  try {
    await rootVm.$store.dispatch('exchangeCoin', JSON.parse(text).accessSecret)
    toast(t('lkh.client.home.exchanged'))
  } catch (failure) {
    showFailure(failure)
  }
}

/** For a sign-in on the website: opens the page that confirms it. */
function pcLogin(text: string) {
  const { key: id, organizationId } = readPcCode(text)!
  if (organizationId !== rootVm.global.currentUser?.rootOrganization.id)
    return toast({ message: t('lkh.1065719'), position: 'bottom' })
  return rootVm.$router.push({ path: '/pclogin', query: { id } })
}

/** A code without a type is not the platform's. A missing type would count as 0, which is a course. */
const hasType = (code: BusinessCode) => /^\d+$/.test(String(code.businessType))

/** Handles a scanned code. The order of the checks matters. */
export function scanSuc(scanned: string | BusinessCode) {
  if (typeof scanned === 'object') return hasType(scanned) ? scanParams(scanned) : invalid()
  if (scanned.includes('qrScan')) return scanUrl(scanned)
  if (scanned.includes('loginUUid')) return pcLogin(scanned)
  if (scanned.includes('accessSecret')) return exchangeCoins(scanned)
  return businessCode(scanned)
}

/** The platform's own codes are JSON text. */
function businessCode(text: string) {
  try {
    const code = JSON.parse(text) as BusinessCode
    if (hasType(code)) return scanParams(code)
  } catch {
    // Not JSON, so not one of ours.
  }
  return invalid()
}
