import { expectTypeOf, test } from 'vitest'
import { store } from './index'

test('wrong names and payloads do not compile', () => {
  const never = () => {
    // @ts-expect-error no such mutation
    store.commit('MASKK')
    // @ts-expect-error the payload is a flag
    store.commit('INPUT_FLAG', 'yes')
    // @ts-expect-error no such action
    store.dispatch('getHomeFirstt')
    // @ts-expect-error the payload is missing
    store.dispatch('system/getOrgPath')
  }
  expectTypeOf(never).toBeFunction()
  const settings = () => store.dispatch('getSettingApi')
  expectTypeOf(settings).returns.resolves.toHaveProperty('currentUser')
})
