import { afterEach, expect, test } from 'vitest'
import { settings } from './settings'

afterEach(() => Object.assign(window, { _domain_: `${location.origin}/app/share`, _isOpenProxy: false }))

test('every address follows from the site address', () => {
  window._domain_ = 'https://learn.example.com/app/share'
  expect(settings().global).toMatchObject({
    hostName: 'https://learn.example.com',
    backendUrl: 'https://learn.example.com/',
    oauthUrl: 'https://learn.example.com/oauth',
    shareUrl: 'https://learn.example.com/app/share',
    appVersion: '',
  })
  window._isOpenProxy = true
  expect(settings().global).toMatchObject({
    backendUrl: 'https://learn.example.com//v1080',
    oauthUrl: 'https://learn.example.com/v1080/oauth/',
    appVersion: 'v1080',
  })
})
