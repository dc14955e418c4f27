import type { Platform } from '../../types'
import { loginAPI } from '../../../src/api/login'

/** What the client asks of its site before anyone is signed in: which site serves a company, the start picture. */
export function siteLookup({ get, data }: Platform) {
  get(loginAPI.siteAddress, ({ query, headers }) => {
    const name = query.companyName ?? ''
    if (!(name in data.sites)) return {}
    return {
      accessAddress: data.sites[name] || `http://${headers.host}/`,
      id: String(Object.keys(data.sites).indexOf(name) + 1),
    }
  })
  // Type 3 is the picture of the about page.
  get(loginAPI.imgConfig, ({ query }) => ({ id: query.type === '3' ? 'about' : 'start' }))
  get(loginAPI.advertisementConfigImage, ({ params }) => [
    { imagePath: `media/brand/${params.id === 'about' ? 'login' : 'start'}.webp` },
  ])
}
