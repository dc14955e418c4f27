/*
 * Lets the page find messengers installed, share to them and sign in with WeChat. Each function
 * only names its call and picks a reply, and `call` sends both through `answer` and on to the
 * callbacks.
 */
import type { ShellPlugins } from '../../src/commons/shell/host'
import { answer } from './demo'

type Answer = (value?: any) => void

/** Each call is recorded and succeeds, unless a test answers it differently. */
const call = (name: string, args: unknown, reply: unknown, success: Answer, failure?: Answer) =>
  void answer('exec', name, args, () => reply).then(success, failure)

const messenger = (name: string) => ({
  isInstalled: (success: Answer, failure: Answer) =>
    call(`${name}.isInstalled`, undefined, true, success, failure),
  // The default reply is undefined, so `success` runs without a value.
  share: (message: unknown, success: Answer, failure: Answer) =>
    call(`${name}.share`, message, undefined, success, failure),
})

/** The messengers of the demo's phone. */
export const messengers: ShellPlugins = {
  weChat: {
    ...messenger('weChat'),
    auth: (scope, state, success, failure) =>
      call('weChat.auth', { scope, state }, { code: 'demo-wechat' }, success, failure),
  },
  qq: { isInstalled: messenger('qq').isInstalled, shareNews: messenger('qq').share },
  weibo: messenger('weibo'),
}
