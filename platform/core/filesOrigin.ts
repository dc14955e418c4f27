interface Headers {
  host?: string
}

/**
 * The company's file server: the same one under another name, which browsers find without any setup. Its pages keep an
 * origin of their own in a frame of the client, and the sign-in cookie does not go there.
 */
export const filesOrigin = ({ host = '' }: Headers) => `http://files.localhost:${host.split(':').at(-1)}`

const cloudHost = 'cloud.localhost'
/** A cloud storage apart from the platform. */
export const cloudOrigin = ({ host = '' }: Headers) => `http://${cloudHost}:${host.split(':').at(-1)}`
export const isCloudHost = ({ host = '' }: Headers) => host.startsWith(cloudHost)
/** What lies there has paths of its own, which no other host serves. */
export const cloudRoot = 'cloud'
