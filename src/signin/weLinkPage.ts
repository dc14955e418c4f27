import { weLinkCode } from './messengers'
import { again, say } from './shell'

/** Gets a code from WeLink and goes on to the page for tickets and codes. */
export async function weLinkPage() {
  try {
    const answer = await weLinkCode()
    if (!answer) return say('请在 WeLink 中打开此页面')
    const query = `${location.search.slice(1)}&code=${encodeURIComponent(answer.code)}`
    location.replace(`${location.origin}/app/wechat/common-auth.html?${query}`)
  } catch (error) {
    console.log('获取免登权限码异常', error)
    say('获取免登权限码异常', again())
  }
}
