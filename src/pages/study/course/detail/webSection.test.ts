/*
 * Fills the token placeholder of a section's address for four origins and checks which of them get
 * the member's token.
 */
import { expect, it } from 'vitest'
import { setVm } from '@/commons/rootView'
import { deployment } from '@/commons/settings/deployment'
import { sectionAddress } from './webSection'

it('hands the token to the own site and the listed services alone', () => {
  setVm({
    $store: { getters: {}, state: { system: {}, login: { authorization: 'Bearer__secret' } } },
  } as never)
  deployment.serviceOrigins.push('https://resources.example')
  const filled = (origin: string) =>
    sectionAddress({ url: `${origin}/visit?token={token}` }, 10).includes('token=secret')
  // The third origin begins with the text of a listed one, so a comparison by prefix would give it
  // the token.
  expect(
    [
      location.origin,
      'https://resources.example',
      'https://resources.example.evil.example',
      'https://a.example',
    ].map(filled),
  ).toEqual([true, true, false, false])
})
