import type { GoodsType } from '@/api/payments'
import { callHandler } from '@/commons/bridge'
import { encrypt } from '@/commons/cipher'
import { rootVm } from '@/commons/rootView'
import { hasShell } from '@/commons/shell/host'
import { t } from '@/commons/texts/i18n'
import { getCloudToken, getPreOrderNo } from './requests'

interface HandOver {
  /** The page to return to after the payment. */
  referer?: string
  /** Called when the phone app has closed the payment page. */
  nativeCallback?: () => unknown
}

/** The start of the payment page, for a new order or an unpaid one. */
const pages = { order: '/lkh-cloud-pay/#/mobile-pay', pay: '/lkh-cloud-pay/#/mobile-payment' }

async function openCloudPayPage(
  page: keyof typeof pages,
  {
    token = '',
    orderId,
    payType = '',
    referer = location.href,
    nativeCallback,
  }: HandOver & { token?: string; orderId: string; payType?: number | '' },
) {
  const isApp = hasShell()
  const companyId = rootVm.global.currentUser?.rootOrganization?.id ?? ''
  const query = Object.entries({
    token,
    orderId,
    companyId,
    referer: encodeURIComponent(referer),
    isApp: isApp ? 1 : 0,
    payType,
  })
    .map(pair => pair.join('='))
    .join('&')
  const site = rootVm.$store.state.sys.settingData.cloudPaySite ?? ''
  const url = `${site}${pages[page]}?q=${encodeURIComponent(encrypt(query))}`
  if (!isApp) return location.replace(url)
  await callHandler('openWebView', { url, title: t('lkh.103494') })
  await nativeCallback?.()
}

/** Buys something: creates an order and opens the company's payment page. Rejects if there is no order. */
export async function payOrder({
  goodsId = '',
  goodsType,
  goodsNum = 1,
  ...handOver
}: HandOver & { goodsId?: string; goodsType: GoodsType; goodsNum?: number }): Promise<void> {
  const [{ token }, { orderNo }] = await Promise.all([
    getCloudToken(),
    getPreOrderNo(goodsId, goodsType, goodsNum),
  ])
  await openCloudPayPage('order', { token, orderId: orderNo, ...handOver })
}

/** Pays for an existing order. */
export async function payOrderWithOrderId(
  order: HandOver & { orderId: string; payType?: number | '' },
): Promise<void> {
  const { token } = await getCloudToken()
  await openCloudPayPage('pay', { token, ...order })
}
