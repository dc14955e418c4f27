/*
 * Serves the page that a shared link opens and the pages of the agreements. The share page does
 * its work in the browser, because the part of an address after `#` is never sent to the server:
 * `#/courseDetail?id=7` leads on to `study/course/detail/7`, and an address that matches nothing
 * leads to the client's start.
 */
import type { Platform } from '../types'
import { demoPage } from '../core/page'
import { agreements } from '../data/account/agreements'

/** Pages that lie beside the client on its site. */
export function sharePages({ get }: Platform) {
  // What was shared opens in the client; the number of a live tells whose it is.
  get('app/share', () =>
    demoPage(
      '柏岭网络学院',
      `<script>
  const shared = location.hash.match(/^#\\/(course|subject)Detail\\?id=([^&]+)/)
  const live = location.hash.match(/^#\\/liveDetail\\?id=([^&]+)&type=(\\d+)/)
  const written = location.hash.match(/(knowledgeDetail|knowledge-operation-share)\\?id=([^&]+)/)
  const asked = location.hash.match(/^#\\/(qDetails\\/[^?]+)/)
  const page = asked
    ? asked[1]
    : live
    ? 'activity/' + (live[2] === '12' ? 'live-introduce/' : 'gensee-share/') + live[1]
    : written
      ? (written[1] === 'knowledgeDetail' ? 'knowledge/detail/' : 'artical-detail/') + written[2]
      : shared
        ? 'study/' + shared[1] + '/detail/' + shared[2]
        : ''
  location.replace('/app/wechat/#/' + page)
</script>`,
    ),
  )
  for (const [code, documents] of Object.entries(agreements)) {
    for (const [name, { title, sections }] of Object.entries(documents)) {
      const body = sections.map(([heading, text]) => `<article><b>${heading}</b><br>${text}</article>`)
      // The part before the underscore goes along as the page's language, so `zh_cn` gives `zh`.
      const page = () => demoPage(title, body.join(''), code.split('_')[0])
      get(`default/${code}/${name}`, page)
      // The Chinese agreements can also be reached beside the share page, without a language in
      // the address.
      if (code === 'zh_cn') get(`app/share/${name}`, page)
    }
  }
}
