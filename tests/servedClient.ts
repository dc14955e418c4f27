import { reactive } from 'vue'
import { servePlatform } from '../platform/serve'
import { createRootView } from '../src/app/rootView'
import { store } from '../src/store'

// What a first call would load: no test waits for it while its clock stands still.
import.meta.glob('../src/store/*/actions.ts', { eager: true })

/**
 * The client's store and root view, without pages, on a platform of its own. A member is signed in, and nobody has
 * studied anything yet.
 */
export async function serveClient(account = 'linxiao') {
  const platform = await servePlatform('')
  const member = platform.data.members.where({ name: account })[0]!
  const { registrations, progress, subjectRegistrations } = platform.data.study
  for (const table of [registrations, progress, subjectRegistrations]) table.clear()
  const { settings } = (window as any).happyDOM
  settings.fetch.disableSameOriginPolicy = true
  window._domain_ = `${platform.origin}/app/share`
  const pushed: unknown[] = []
  const router = { push: async (to: unknown) => void pushed.push(to), currentRoute: reactive({ value: {} }) }
  const view = createRootView(store, router as never)
  store.commit('USER_SIGNIN', {
    expire: 3600,
    tokenType: 'Bearer',
    accessToken: platform.data.sessions.open(member),
  })
  const organization = platform.data.organizations.require(member.organizationId)
  store.commit('SYSTEM_SET_SETTING_DATA', {
    currentUser: { id: member.id, name: member.name, organization, rootOrganization: organization } as never,
  })
  return { platform, member, store, view, pushed }
}
