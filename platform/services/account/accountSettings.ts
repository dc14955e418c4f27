/*
 * Serves the fixed answers that settings and sign-in pages read, and keeps the messenger codes on
 * a member's record. Binding writes either weComId or weChatId, depending on the type in the form.
 */
import type { Platform } from '../../types'
import { profileAPI } from '../../../src/api/profile'
import { systemAPI, type Language } from '../../../src/api/system'
import { refuse } from '../../core/exchange'

/**
 * Ids count from 1 in list order, so 'zh_cn' is '1' and 'ar' is '6'; an entry put in between
 * shifts the ids after it.
 */
const languages = [
  ['zh_cn', '简体中文'],
  ['en', 'English'],
  ['fr', 'Français'],
  ['ru', 'Русский'],
  ['es', 'Español'],
  ['ar', 'العربية'],
].map(([code, name], index) => ({ id: String(index + 1), code: code as Language['code'], name }))

/** What the settings pages read, and the messengers that a member binds to the account. */
export function accountSettings({ get, post, data }: Platform) {
  get(systemAPI.languageList, () => languages)

  get(systemAPI.checkUserLoginNew, () => ({
    WECHAT_AUTH: { address: '/demo/portal' },
    WORK_WECHAT: { corpId: 'demo-corp', agentId: '1000002', schema: 'demo' },
  }))
  post(profileAPI.bindMessenger, ({ member, form }) => {
    const isWeCom = Number(form.type) === 2
    const code = isWeCom ? form.code : form.weChat_code
    if (!code) refuse(90130, 'No code of the messenger')
    // The member's own binding is no conflict, so sending the same code twice succeeds.
    const bound = data.members.where(isWeCom ? { weComId: code } : { weChatId: code })
    if (bound.some(({ id }) => id !== member.id)) refuse(90145, 'Bound to another member')
    Object.assign(member, isWeCom ? { weComId: code } : { weChatId: code })
    return {}
  })
  post(profileAPI.untieMessenger, ({ member }) => {
    member.weComId = undefined
    return {}
  })
}
