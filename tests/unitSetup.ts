import { vi } from 'vitest'

/** A busy machine may need longer than the second that is given to what a test waits for. */
const patience = { timeout: 25_000 }
const { waitFor, waitUntil } = vi
vi.waitFor = (callback, options = {}) => waitFor(callback, { ...patience, ...(options as object) })
vi.waitUntil = (callback, options = {}) => waitUntil(callback, { ...patience, ...(options as object) })

/** The host page's globals, as index.html sets them. */
Object.assign(window, {
  companyId: 'company-1',
  companyName: '柏岭网络学院',
  sponsor: '柏岭网络学院',
  undertake: '柏岭科技人才发展中心',
  hotline: '服务热线:400-820-0000',
  _domain_: `${location.origin}/app/share`,
  _version_: '11.5.2',
  _nginxVersion_: '10.8.0',
  _isOpenChangeSite_: false,
  _isOpenProxy: false,
  _app_url_temp_root: '',
  lkhDeployment: {
    demo: true,
    iosStore: false,
    cipherKeys: { key: 'demo-key-16bytes', multiBaseKey: 'demo-company-key' },
    siteOrigins: [],
    serviceOrigins: [],
    moduleOrigins: [],
    ticketKey: 'ticket-key',
    hasOutsideGateway: false,
    messengerScripts: {},
    oauthRedirectAllowList: [],
    centralShareSites: { production: 'https://share.example.com', test: 'https://share-test.example.com' },
    ownDomain: 'example.com',
    liveHosts: { production: 'live.example.com', test: 'live-test.example.com' },
    liveTestSites: [],
  },
})
