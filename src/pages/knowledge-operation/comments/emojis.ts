import { clientBase } from '@/commons/settings/clientBase'

const names =
  'smile laugh joy love wink tongue calm plain surprised sad tears tired thumb heart flower star'.split(' ')

/** Small pictures that are served with the client; comments keep their path on the site. */
export const emojis = names.map(name => ({ name, path: `${clientBase}emoji/${name}.svg` }))
